/*
 * Tries the attribute editor in a real browser with an owner that keeps the items in state, as a
 * program would. The tests cover the names of rows, announcements, the layout on both sides of the
 * breakpoint, and above all where the focus goes after a removal. Props given to the owner come
 * after its own, so a test can replace a handler, for instance by one that ignores the removal.
 */
import { useRef, useState } from 'react';
import { afterAll, expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Input } from '../text/input/input';
import { AttributeEditor, type AttributeEditorProps, type AttributeEditorRef } from './attribute-editor';

interface Spare {
  part: string;
  note?: string;
}

/**
 * Made once outside the component, so it stays the same object and doesn't cause rows to be drawn
 * again.
 */
const definition: AttributeEditorProps<Spare>['definition'] = [
  { label: 'Part', control: ({ part }) => <Input value={part} /> },
  {
    label: 'Note',
    control: ({ note = '' }) => <Input value={note} />,
    // Gives false unless the note is x. The index counts from zero, so "Row 1" is the second row.
    errorText: ({ note }, index) => note === 'x' && `Row ${index} says nothing.`,
  },
];

function Owner({ initial, ...props }: AttributeEditorProps<Spare> & { initial: Spare[] }) {
  // Read on the first render only; rendering again with the same parts keeps what has been added
  // since.
  const [items, setItems] = useState(initial);
  const editor = useRef<AttributeEditorRef>(null);
  return (
    <>
      <AttributeEditor
        ref={editor}
        items={items}
        definition={definition}
        empty="No spare parts"
        addButtonText="Add part"
        removeButtonText="Remove"
        i18nStrings={{
          removeButtonAriaLabel: ({ part }) => `Remove ${part}`,
          itemRemovedAriaLive: 'Part removed',
        }}
        onAddButtonClick={() => setItems([...items, { part: 'new' }])}
        onRemoveButtonClick={({ detail }) => setItems(items.filter((_, index) => index !== detail.itemIndex))}
        {...props}
      />
      <button type="button" onClick={() => editor.current?.focusRemoveButton(1)}>
        To the second
      </button>
    </>
  );
}

const row = (name: string) => page.getByRole('group', { name });
/**
 * A name matches in part as well, so "Remove" finds the buttons of all rows.
 */
const button = (name: string) => page.getByRole('button', { name });
const announcement = () => page.getByTestId('removal-announcement').element().textContent;
const top = (element: Element) => Math.round(element.getBoundingClientRect().top);
// The viewport outlives a test, so its size is set again for whatever runs next in the same page.
afterAll(() => page.viewport(1280, 800));

test('rows are named by their first field, and a removal is said, but not an addition', async () => {
  await render(<Owner initial={[{ part: 'bearing' }, { part: 'belt', note: 'x' }]} />);
  await expect
    .element(row('Part belt').getByLabelText('Note'))
    .toHaveAccessibleDescription('Row 1 says nothing.');
  await button('Add part').click();
  expect(announcement()).toBe('');
  await button('Remove bearing').click();
  // The announcement comes with a delay, hence the poll. The number of rows went from two to three
  // and back to two.
  await expect.poll(announcement).toContain('Part removed');
  expect(page.getByRole('group').elements()).toHaveLength(2);
});

test('a row that can’t be removed has no button, and none takes the focus there', async () => {
  await render(
    <Owner
      initial={[{ part: 'bearing' }, { part: 'belt' }]}
      isItemRemovable={({ part }) => part !== 'belt'}
    />,
  );
  expect(button('Remove').elements()).toHaveLength(1);
  // The second row has no button to remember, so the call does nothing and the focus stays on the
  // button just pressed.
  await button('To the second').click();
  await expect.element(button('To the second')).toHaveFocus();
});

// One pixel apart, the two widths lie on either side of the breakpoint. The last two values say
// whether the button is below the control, and how many of the two Note labels are seen: one for
// all rows when wide, one for each when narrow.
test.each([
  ['beside them where there is room', 689, 0, 1],
  ['below them where there is none', 688, 1, 2],
])('the button to remove is on the line of the controls, or %s', async (_, inlineSize, isBelow, labels) => {
  await page.viewport(1280, 800);
  await render(
    <div style={{ inlineSize }}>
      <Owner initial={[{ part: 'bearing' }, { part: 'belt' }]} />
    </div>,
  );
  for (const part of ['bearing', 'belt']) {
    const control = row(`Part ${part}`).getByLabelText('Part').element();
    // Beside the control, the two tops are level or the button's is higher, which gives 0.
    expect(top(button(`Remove ${part}`).element()) - top(control) > 0 ? 1 : 0).toBe(isBelow);
  }
  const shown = page
    .getByText('Note')
    .elements()
    .filter((label) => top(label) > 0);
  // A label that isn't shown has no top above zero and so isn't counted.
  expect(shown).toHaveLength(labels);
});

test('who removes all rows by keyboard keeps the focus, and is left with the empty text', async () => {
  await render(<Owner initial={[{ part: 'belt' }, { part: 'bearing' }]} />);
  // Starts with the last row: no row follows it, so the focus goes back to the one before. When
  // that is gone too, only the button to add is left.
  button('Remove bearing').element().focus();
  await userEvent.keyboard('{Enter}');
  await expect.element(button('Remove belt')).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(button('Add part')).toHaveFocus();
  await expect.element(page.getByText('No spare parts')).toBeVisible();
});

test('a click that gives its button no focus, as in Safari, leads to the next row once the owner has removed it', async () => {
  // Calling click from a script doesn't move the focus, unlike a press by the test's pointer.
  const click = (name: string) => (button(name).element() as HTMLElement).click();
  const parts = ['belt', 'bearing', 'seal'].map((part) => ({ part }));
  // This owner ignores the removal, so the request stays open while the next click adds a row.
  const { rerender } = await render(<Owner initial={parts} onRemoveButtonClick={() => {}} />);
  click('Remove belt');
  click('Add part');
  await expect.element(button('Remove new')).toBeVisible();
  // More rows are no answer to a removal, so the focus stays where it was.
  expect(document.activeElement).toBe(document.body);
  // Without the empty handler the owner removes rows again. Its state still holds the four parts.
  await rerender(<Owner initial={parts} />);
  click('Remove belt');
  await expect.element(button('Remove bearing')).toHaveFocus();
});
