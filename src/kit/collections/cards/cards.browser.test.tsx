/*
 * Tests Cards in a real browser, since clicks, focus and scroll positions are what counts here;
 * one table checks getCardsPerRow without rendering. A wrapper holds the selected items in state,
 * as a caller would, and passes each change on to the test's spy. Expectations through
 * expect.element and expect.poll retry until they hold, while a spy's calls are read once, right
 * after the awaited step.
 */
import { useState } from 'react';
import { afterAll, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { CollectionHandle } from '../collection-functions/collection-state';
import { type Machine, machineLabels, makeMachines } from '../fixture-machines';
import { Cards, type CardsProps } from './cards';
import { getCardsPerRow } from './cards-per-row';

// The viewport outlives a test, and the last one shrinks it to 800 by 400.
afterAll(() => page.viewport(1280, 800));

const machines = makeMachines(12);

function SelectableCards({ onSelectionChange, ...props }: Partial<CardsProps<Machine>>) {
  const [selectedItems, setSelectedItems] = useState<Machine[]>([]);
  return (
    <Cards
      items={machines}
      cardDefinition={{
        header: ({ name }) => name,
        sections: [{ id: 'hall', content: ({ hall }) => hall }, { content: ({ speed }) => `${speed} rpm` }],
      }}
      selectionType="multi"
      trackBy="id"
      ariaLabels={machineLabels}
      selectedItems={selectedItems}
      onSelectionChange={(event) => {
        // Without this the cards would be drawn with the old selection, and none would turn out
        // checked.
        setSelectedItems(event.detail.selectedItems);
        onSelectionChange?.(event);
      }}
      {...props}
    />
  );
}

const checkbox = (name: string) => page.getByRole('checkbox', { name: `Select ${name}` });

test.each([
  [1000, [], 3],
  [700, [], 1],
  [320, [{ cards: 2 }], 2],
  [900, [{ cards: 1 }, { cards: 3, minWidth: 600 }, { cards: 4, minWidth: 1000 }], 3],
  [300, [{ cards: 3, minWidth: 600 }], 1],
])('%i px with the breakpoints %j hold %i cards in a row', (width, breakpoints, expected) => {
  // At 900 px the breakpoints for 0 and 600 fit and the one for 1000 does not, so the wider of the
  // two gives 3. At 300 px none fits, and the answer is 1.
  expect(getCardsPerRow(width, breakpoints)).toBe(expected);
});

test('one click is one change, wherever on the card it is', async () => {
  const onSelectionChange = vi.fn();
  await render(<SelectableCards entireCardClickable onSelectionChange={onSelectionChange} />);
  await page.getByText('1337 rpm').click();
  await expect.element(checkbox('Fan 2')).toBeChecked();
  await expect.element(checkbox('Fan 2')).toHaveFocus();

  await page.getByTitle('Select Gearbox 4').click({ position: { x: 3, y: 3 }, modifiers: ['Shift'] });
  // The range runs from Fan 2 to Gearbox 4, which is three cards, and comes as a single change.
  expect(onSelectionChange.mock.lastCall?.[0].detail.selectedItems).toHaveLength(3);
  await page.getByText('885 rpm').first().click();
  expect(onSelectionChange).toHaveBeenCalledTimes(3);
  // The shift key is up again, so this is no range.
  await page.getByText('Pump 6').click();
  expect(onSelectionChange).toHaveBeenCalledTimes(4);
  expect(onSelectionChange.mock.lastCall?.[0].detail.selectedItems).toHaveLength(3);
});

test('a click on a field in a card is meant for the field', async () => {
  const onSelectionChange = vi.fn();
  const note = { content: ({ name }: Machine) => <input aria-label={`Note on ${name}`} /> };
  await render(
    <SelectableCards
      entireCardClickable
      cardDefinition={{ sections: [note] }}
      onSelectionChange={onSelectionChange}
    />,
  );
  const field = page.getByRole('textbox', { name: 'Note on Fan 2' });
  await field.click();
  // Waiting for the focus first makes sure that the click has been handled before the missing call
  // is checked.
  await expect.element(field).toHaveFocus();
  expect(onSelectionChange).not.toHaveBeenCalled();
});

test('shows only the named sections, and why there are no cards', async () => {
  const { rerender } = await render(
    <SelectableCards visibleSections={['hall']} items={machines.slice(0, 1)} />,
  );
  // With a selection the list element has the role group, so no list is found.
  await expect.element(page.getByRole('list')).not.toBeInTheDocument();
  // The speed section has no id and is therefore left out.
  await expect.element(page.getByRole('group')).toHaveTextContent(/^Pump 1\sHall C$/);
  await rerender(<SelectableCards loading loadingText="One moment" />);
  await expect.element(page.getByRole('group')).not.toBeInTheDocument();
  await expect.element(page.getByText('One moment').first()).toBeVisible();
  await rerender(<SelectableCards items={[]} empty="None yet" />);
  await expect.element(page.getByText('None yet')).toBeVisible();
});

test('no focused card lies under the sticky header', async () => {
  await page.viewport(800, 400);
  const handle: { current: CollectionHandle | null } = { current: null };
  await render(<SelectableCards ref={handle} header="Machines" stickyHeader />);
  await checkbox('Fan 12').click();
  // Nine steps up from the twelfth card end at the third.
  await userEvent.keyboard('{ArrowUp}'.repeat(9));
  await expect.element(checkbox('Motor 3')).toHaveFocus();
  const getTop = (text: string) =>
    page.getByText(text, { exact: true }).element().getBoundingClientRect().top;
  await expect.poll(() => getTop('Motor 3')).toBeGreaterThan(getTop('Machines') + 20);
  // The title is still in view, so the header did stick and has not scrolled away.
  expect(getTop('Machines')).toBeGreaterThanOrEqual(0);

  handle.current?.scrollToTop();
  await expect.poll(() => getTop('Pump 1')).toBeGreaterThan(getTop('Machines') + 20);
});
