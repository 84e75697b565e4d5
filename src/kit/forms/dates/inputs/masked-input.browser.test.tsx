/*
 * Types, pastes and erases in real masked fields, to check how the mask rules work once browser
 * events drive them. Field keeps the value in state and repeats it in an output element, so a test
 * can compare the text shown, with slashes, to the value reported, with dashes.
 */
import { useState } from 'react';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FormField } from '../../field/form-field';
import { DateInput, type DateInputProps } from './date-input';
import { TimeInput } from './time-input';

function Field({ value: initial = '', ...props }: DateInputProps) {
  const [value, setValue] = useState(initial);
  return (
    <FormField label="Day">
      <DateInput
        {...props}
        value={value}
        placeholder="YYYY/MM/DD"
        onChange={({ detail }) => setValue(detail.value)}
      />
      <output>{value}</output>
      <button type="button">Next</button>
    </FormField>
  );
}

const input = page.getByRole('textbox', { name: 'Day' });
/**
 * Polls, because the output changes only after React has rendered the new value.
 */
const expectReported = (value: string) =>
  expect.poll(() => page.getByRole('status').element().textContent).toBe(value);

test.each(['{Tab}', '{Enter}'])('a half-typed date shows what it lacks, and %s completes it', async (key) => {
  await render(<Field />);
  // The x is dropped. The 1 stays open, as it may still become 10, 11 or 12.
  await userEvent.keyboard('{Tab}20x241');
  await expect.element(input).toHaveValue('2024/1');
  await expect.element(page.getByText('M/DD')).toBeVisible();
  await userEvent.keyboard(key);
  await expectReported('2024-01-01');
});

test('digits typed in the middle follow each other, and the day keeps within its month', async () => {
  await render(<Field value="2024-01-31" />);
  // The caret starts before the last digit of the year. The 3 makes it 2023, the caret steps over
  // the slash, and 02 overwrites the month. That February has 28 days, so the 31 is lowered.
  await userEvent.keyboard('{Tab}{Home}{ArrowRight>3/}302');
  await expectReported('2023-02-28');
});

test('a keyboard that names no keys types through the mask and erases past a separator', async () => {
  await render(<Field value="2024-" />);
  await input.fill('2024/5');
  await expect.element(input).toHaveValue('2024/05/');
  // This is the text with only its last slash removed. The digit before the slash goes with it, or
  // the slash would come straight back.
  await input.fill('2024/05');
  await expect.element(input).toHaveValue('2024/0');
});

test.each([
  ['insertText', 3, '2023-02-15', 5],
  ['insertText', 8, '2024-02-29', 10],
  ['delete', 9, '2024-02-05', 8],
  ['delete', 5, '2020-02-15', 3],
])('such a keyboard corrects the middle too: %s at %i gives %s', async (command, at, value, caret) => {
  await render(<Field value="2024-02-15" />);
  await userEvent.keyboard(`{Tab}{Home}{ArrowRight>${at}/}`);
  // Edits the text as an input method would, with no key press to handle. A 3 at the start of the
  // day 15 would make 35, so the day becomes 29, the last of February 2024.
  document.execCommand(command, false, '3');
  await expectReported(value);
  expect((input.element() as HTMLInputElement).selectionStart).toBe(caret);
});

// The pasted 2023.3.4 gets its zeros because neither 3 as a month nor 4 as a day can begin a
// two-digit number. A read-only field keeps 2024-1 even when it is left, where another would
// complete it.
test.each([
  [false, '2023-03-04'],
  [true, '2024-1'],
])('with readOnly %s, erasing, pasting and leaving give %s', async (readOnly, value) => {
  await render(<Field value="2024-1" readOnly={readOnly} />);
  await userEvent.keyboard('{Tab}{Backspace}');
  const clipboardData = new DataTransfer();
  clipboardData.setData('text', '2023.3.4');
  input.element().dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true }));
  await userEvent.keyboard('{Tab}');
  await expectReported(value);
});

test('of a time that is none, only what is valid is shown', async () => {
  await render(<TimeInput value="25:00:00" />);
  // 25 is past the last hour, so the text is cut from its end until the rest can begin a time.
  await expect.element(page.getByRole('textbox')).toHaveValue('2');
});
