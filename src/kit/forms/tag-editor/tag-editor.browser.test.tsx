/*
 * Tries the tag editor in a real browser, mostly through an owner that keeps the tags in state and
 * records what it is told. The tests follow the focus through adding, removing and restoring, then
 * turn to empty keys, suggestions and loading. Where the timing matters, a test plays the owner or
 * the server itself, by drawing anew or by holding the resolvers of promises.
 */
import { useRef, useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { tagTexts } from './fixture-tag-texts';
import { TagEditor, type TagEditorProps } from './tag-editor';
import type { Tag } from './validate-tags';

const onChange = vi.fn();
const changes = () => onChange.mock.calls.map(([{ detail }]) => detail);
beforeEach(() => void vi.clearAllMocks());

/**
 * Answers a change at once, as a form that keeps the tags would. The other props come last, so a
 * test can replace what is set here.
 */
function Owner({ tags: initial = [], ...props }: TagEditorProps) {
  const [tags, setTags] = useState(initial);
  const editor = useRef<{ focus(): void }>(null);
  return (
    <form>
      <TagEditor
        ref={editor}
        tags={tags}
        i18nStrings={tagTexts}
        onChange={(event) => {
          onChange(event);
          setTags(event.detail.tags);
        }}
        {...props}
      />
      <button type="button" onClick={() => editor.current?.focus()}>
        Check
      </button>
    </form>
  );
}

const stored = (key: string, value = ''): Tag => ({ key, value, existing: true });
const fresh = (key: string, value = ''): Tag => ({ key, value, existing: false });
const button = (name: string) => page.getByRole('button', { name, exact: true });
const fields = (label: string) => page.getByRole('combobox', { name: label }).elements();
const suggestions = () =>
  page
    .getByRole('option')
    .elements()
    .map((option) => option.textContent);

test('tags are added, removed and restored by keyboard, and the focus goes along', async () => {
  await render(<Owner tags={[stored('hall', 'north'), stored('line')]} tagLimit={3} />);
  await userEvent.keyboard('{Tab}{Tab}{Tab}{Tab}{Tab}{Tab}{Tab}{Tab}');
  await expect.element(button('Add tag')).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  expect(document.activeElement).toBe(fields('Key')[2]);
  await expect.element(button('Add tag')).toBeDisabled();

  await userEvent.keyboard('owner{Escape}{Tab}{Tab}{Tab}');
  await expect.element(button('Remove owner')).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  // The last row is gone, so the focus goes to the one before. Its tag is stored and its key
  // fixed, so that means its value, at place 1.
  expect(document.activeElement).toBe(fields('Value')[1]);

  await userEvent.keyboard('{Tab}{Enter}');
  await expect.element(button('Undo')).toHaveFocus();
  expect(changes().at(-1)).toEqual({
    tags: [stored('hall', 'north'), { ...stored('line'), markedForRemoval: true }],
    valid: true,
  });
  // The undo link has the role of a button, so the space key has to work on it too.
  await userEvent.keyboard(' ');
  await expect.element(button('Remove line')).toHaveFocus();
  expect(changes().at(-1).tags[1].markedForRemoval).toBe(false);
});

test('the focus goes along also with an owner who answers late, unless the user has gone on', async () => {
  // There is no onChange here: the test decides when the owner answers, by drawing with other
  // tags.
  const show = (tags: readonly Tag[]) => (
    <>
      <TagEditor tags={tags} i18nStrings={tagTexts} />
      <input aria-label="Note" />
    </>
  );
  const tag = stored('hall', 'north');
  const { rerender } = await render(show([tag]));
  await button('Remove hall').click();
  // An equal copy of the tag draws the editor before the undo link exists; the wait for the link
  // has to outlast that.
  await rerender(show([{ ...tag }]));
  await rerender(show([{ ...tag, markedForRemoval: true }]));
  await expect.element(button('Undo')).toHaveFocus();

  await button('Add tag').click();
  await page.getByLabelText('Note').click();
  await rerender(show([tag, fresh('')]));
  await expect.element(page.getByLabelText('Note')).toHaveFocus();
});

test('when the only place is freed, the button that fills it again takes the focus', async () => {
  await render(<Owner tags={[fresh('hall')]} tagLimit={1} />);
  await button('Remove hall').click();
  await expect.element(button('Add tag')).toHaveFocus();
  await expect.element(page.getByText('This machine has no tags.')).toBeVisible();
});

test('a key is missed once its field was left, and what the user has left goes with its row', async () => {
  await render(<Owner tags={[fresh(''), fresh('')]} />);
  const missing = page.getByText('A tag needs a key.');
  await userEvent.keyboard('{Tab}');
  expect(missing.elements()).toHaveLength(0);
  await userEvent.keyboard('{Tab}');
  await expect.element(missing.first()).toBeVisible();
  // Leaving the key is reported as a change although the tags are the same, because their validity
  // has changed.
  expect(changes()).toEqual([{ tags: [fresh(''), fresh('')], valid: false }]);

  await button('Check').click();
  expect(document.activeElement).toBe(fields('Key')[0]);
  // Row 0 was touched and row 1 wasn't. The mark goes with its row, so [true, false] becomes
  // [false], and the empty key that is left isn't an error yet.
  await button('Remove').first().click();
  expect(changes().at(-1)).toEqual({ tags: [fresh('')], valid: true });
});

test('suggestions are asked for once, and a late answer never replaces a newer one', async () => {
  const answers = new Map<string, (values: string[]) => void>();
  const valuesRequest = vi.fn(
    (key: string, text: string) => new Promise<string[]>((resolve) => answers.set(`${key}:${text}`, resolve)),
  );
  await render(<Owner tags={[stored('hall')]} valuesRequest={valuesRequest} />);
  const value = page.getByLabelText('Value');
  await value.click();
  await value.fill('n');
  await expect
    .poll(() => valuesRequest.mock.calls)
    .toEqual([
      ['hall', ''],
      ['hall', 'n'],
    ]);
  answers.get('hall:n')?.(['north', 'new']);
  await expect.poll(suggestions).toEqual(['Use "n"', 'north', 'new']);
  // The answer to the empty text comes after the one to 'n' and has to be dropped.
  answers.get('hall:')?.(['never']);
  // Nothing is expected to happen, so there is nothing to poll for; the pause gives a wrong answer
  // time to show.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(suggestions()).toEqual(['Use "n"', 'north', 'new']);
});

// 200 keys are exactly the limit, where a hint already replaces the list; 199 would still be
// shown.
test.each([
  ['too many to show', async () => Array.from({ length: 200 }, (_, index) => `k${index}`), 'More keys'],
  ['none, as the request failed', () => Promise.reject(new Error('offline')), 'could not be loaded'],
])('a field with %s says so', async (_, keysRequest, text) => {
  await render(<Owner tags={[fresh('')]} keysRequest={keysRequest} />);
  await userEvent.keyboard('{Tab}');
  await expect.element(page.getByRole('listbox')).toHaveAccessibleDescription(new RegExp(text));
  expect(suggestions()).toEqual([]);
});

test('while the tags load, nothing else is shown', async () => {
  await render(<Owner tags={[stored('hall')]} loading />);
  // With no fields drawn, focus() finds nothing to go to and leaves the focus on the button.
  await button('Check').click();
  await expect.element(button('Check')).toHaveFocus();
  expect(page.getByRole('textbox').elements()).toHaveLength(0);
  await expect.element(page.getByText('Loading tags').first()).toBeVisible();
});
