/*
 * Checks the mask rules on plain strings, without a field: typing, erasing, pasting and
 * completing. Each edit takes a text and a selection and gives a new text and caret, so a test can
 * feed one result into the next.
 */
import { expect, test } from 'vitest';
import { type MaskEdit, MaskFormat } from './mask-format';
import { getDateMask, getTimeMask } from './masks';

const masks = {
  date: new MaskFormat(getDateMask('day')),
  time: new MaskFormat(getTimeMask('hh:mm:ss', true)),
  twelve: new MaskFormat(getTimeMask('hh:mm', false)),
};

// In 2024215 the 2 after the year can't begin a two-digit month, so it becomes 02 and a slash
// follows. In 2024133 the month 13 is cut to 12, and the last 3 begins the day.
test.each([
  ['date', '20240215', '2024/02/15', '2024/02/15'],
  ['date', '2024215', '2024/02/15', '2024/02/15'],
  ['date', '20241', '2024/1', '2024/01/01'],
  ['date', '1', '1', '2001/01/01'],
  ['date', '24.', '2024/', '2024/01/01'],
  ['date', '2024133', '2024/12/3', '2024/12/03'],
  ['date', '2024-2-', '2024/02/', '2024/02/01'],
  ['date', '20230229', '2023/02/28', '2023/02/28'],
  ['date', '20240230', '2024/02/03', '2024/02/03'],
  ['time', '3', '03:', '03:00:00'],
  ['time', '245', '23:5', '23:05:00'],
  ['time', '99', '09:09:', '09:09:00'],
  ['time', '235960', '23:59:06', '23:59:06'],
  ['twelve', '00', '01:', '01:00'],
  ['twelve', '13', '12:', '12:00'],
] as const)('the %s typed as %s reads %s and is completed to %s', (name, keys, shown, completed) => {
  let edit: MaskEdit = { value: '', position: 0 };
  for (const key of keys) edit = masks[name].type(edit.value, key, edit.position, edit.position);
  expect([edit.value, masks[name].autoComplete(edit.value)]).toEqual([shown, completed]);
});

// A bar is the caret, two bars enclose a selection.
test.each([
  ['202|4/02/15', '3', '2023/|02/15'],
  ['2024|/02/15', '1', '2024/|02/15'],
  ['2024/|02/15|', '3', '2024/03/|'],
  ['2024/02/15|', 'Backspace', '2024/02/1|'],
  ['2024/02/|', 'Backspace', '2024/0|'],
  ['2024/02/|15', 'Backspace', '2024/0|1/15'],
  ['2|02|4/02/15', 'Backspace', '2|000/02/15'],
  ['2024|/12/1|5', 'Backspace', '2024/|01/05'],
  ['|2024/02/15', 'Backspace', '|2024/02/15'],
  ['12|:', 'Backspace', '1|'],
  ['1|2:30:', 'Backspace', '|02:30:'],
])('%s with %s becomes %s', (before, key, after) => {
  const mask = before.includes(':') ? masks.time : masks.date;
  const text = before.replaceAll('|', '');
  const start = before.indexOf('|');
  // Taking out the first bar moves the second one back by one. In 2024/|02/15| the bars are at 5
  // and 11, so the selection runs from 5 to 10. With a single bar, start wins and the selection is
  // empty.
  const end = Math.max(start, before.lastIndexOf('|') - 1);
  const { value, position } =
    key === 'Backspace' ? mask.erase(text, start, end) : mask.type(text, key, start, end);
  expect(`${value.slice(0, position)}|${value.slice(position)}`).toBe(after);
});

// In 15/02/2024 the first slash completes 15 to the year 2015, then 02 is the month and 20 fills
// the day. The T of a timestamp does no harm, as reading stops once the mask is full, but the a in
// 20ab refuses the whole text.
test.each([
  [' 2024.02.15 ', '2024/02/15'],
  ['2024-02-15T10:00', '2024/02/15'],
  ['2024-13-40', '2024/12/04'],
  ['15/02/2024', '2015/02/20'],
  ['20ab', ''],
])('the date pasted as "%s" reads "%s"', (pasted, shown) => {
  expect(masks.date.formatPastedText(pasted, '', 0, 0)).toBe(shown);
});
