/*
 * Checks in a browser when the prompt field asks its question, when it submits the form around it,
 * and how its height follows the text. Most tests use an owner component that keeps the text,
 * since the field reports the `value` it was given and not what the element holds. Forms in these
 * tests prevent their own submission, as the page would otherwise be left.
 */
import { type FormEvent, useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { PromptInput, type PromptInputProps } from './prompt-input';

function Owner(props: PromptInputProps) {
  const [value, setValue] = useState(props.value ?? '');
  return (
    <PromptInput
      ariaLabel="Question"
      {...props}
      value={value}
      onChange={({ detail }) => setValue(detail.value)}
    />
  );
}

const textbox = () => page.getByRole('textbox').element() as HTMLTextAreaElement;
/**
 * A line is 22 px high. Rounding down drops the spacing that is part of the height: 76 px, for
 * instance, counts as 3 lines.
 */
const countShownLines = () => Math.floor(textbox().clientHeight / 22);

test.each<[string, PromptInputProps, string, { text: string; asked: string[]; submitted: number }]>([
  ['asks', {}, '{Enter}', { text: 'Hot?', asked: ['Hot?'], submitted: 1 }],
  [
    'begins a new line with shift',
    {},
    '{Shift>}{Enter}{/Shift}',
    { text: 'Hot?\n', asked: [], submitted: 0 },
  ],
  [
    'asks without its form when the owner prevents that',
    { onKeyDown: (event) => event.preventDefault() },
    '{Enter}',
    { text: 'Hot?', asked: ['Hot?'], submitted: 0 },
  ],
])('the enter key %s', async (_, props, keys, expected) => {
  const asked: string[] = [];
  const onSubmit = vi.fn((event: FormEvent) => event.preventDefault());
  await render(
    <form onSubmit={onSubmit}>
      <Owner {...props} value="Hot?" onAction={({ detail }) => asked.push(detail.value)} />
    </form>,
  );
  textbox().focus();
  // Puts the caret behind the four characters of "Hot?", so a new line lands at the end and gives
  // "Hot?\n".
  textbox().setSelectionRange(4, 4);
  await userEvent.keyboard(keys);
  expect({ text: textbox().value, asked, submitted: onSubmit.mock.calls.length }).toEqual(expected);
});

test('the button asks and sends the form, which the enter key in another field does without a question', async () => {
  const [onAction, onSubmit] = [vi.fn(), vi.fn((event: FormEvent) => event.preventDefault())];
  await render(
    <form onSubmit={onSubmit}>
      <Owner value="Hot?" actionButtonIconName="send" actionButtonAriaLabel="Ask" onAction={onAction} />
      <input aria-label="Machine" />
      <button type="submit">Save</button>
    </form>,
  );
  await page.getByLabelText('Machine').click();
  // The enter key presses the first submit button of a form. The action button stands before
  // "Save", so if it were a submit button it would be pressed here and ask the question.
  await userEvent.keyboard('{Enter}');
  expect(onSubmit).toHaveBeenCalledOnce();
  expect(onAction).not.toHaveBeenCalled();
  await page.getByRole('button', { name: 'Ask' }).click();
  // One submission came from the enter key above and one from the action button.
  expect(onSubmit).toHaveBeenCalledTimes(2);
  expect(onAction).toHaveBeenCalledOnce();
});

test('the enter key that accepts a composed character asks nothing yet', async () => {
  const onAction = vi.fn();
  await render(<Owner value="ポンプ" onAction={onAction} />);
  // The events are built by hand, which allows the key code and the composing flag to be set
  // separately.
  const press = (keyCode: number, isComposing = false) =>
    textbox().dispatchEvent(
      new KeyboardEvent('keydown', { key: 'Enter', keyCode, isComposing, bubbles: true }),
    );
  // Browsers report 229 for a key that an input method is still handling; 13 is the plain enter
  // key.
  press(229, true);
  // In Safari the composition has ended before.
  press(229);
  expect(onAction).not.toHaveBeenCalled();
  press(13);
  expect(onAction).toHaveBeenCalledOnce();
});

// A limit of 0 counts like a missing one and falls back to 3 lines.
test.each<[number | undefined, number]>([
  [undefined, 3],
  [0, 3],
  [5, 5],
])('with maxRows %j it grows with its text up to %d lines', async (maxRows, lines) => {
  await render(<Owner maxRows={maxRows} />);
  expect(countShownLines()).toBe(1);
  textbox().focus();
  await userEvent.keyboard('{Shift>}{Enter}{/Shift}');
  expect(countShownLines()).toBe(2);
  // Six more line breaks make eight lines in all, which is beyond both limits, so the height must
  // stop at the limit.
  await userEvent.keyboard('{Shift>}{Enter}{Enter}{Enter}{Enter}{Enter}{Enter}{/Shift}');
  expect(countShownLines()).toBe(lines);
});

test('a window of another size changes nothing about the lines that it may take now', async () => {
  // Nine line breaks make ten lines, more than either limit below, so the shown height depends on
  // the limit alone.
  const value = 'Hot?\n'.repeat(9);
  const { rerender } = await render(<PromptInput value={value} />);
  // The limit goes from the default of 3 to 5. A resize handler that still held the first render's
  // limit would shrink the field to 3 lines again.
  await rerender(<PromptInput value={value} maxRows={5} />);
  window.dispatchEvent(new Event('resize'));
  expect(countShownLines()).toBe(5);
});
