/*
 * Checks what choosing March 10 makes of a pending range, each row giving both ends before and
 * after.
 */
import { expect, test } from 'vitest';
import { splitDateTime } from '../texts/iso-texts';
import { pickRangeDay } from './pick-range-day';

/**
 * An end that is missing stays empty and gets no month put before it.
 */
const range = (start: string, end: string) => ({
  start: splitDateTime(start && `2024-03-${start}`),
  end: splitDateTime(end && `2024-03-${end}`),
});

test.each([
  ['', '', '10T00:00:00', ''],
  ['01T06:00', '20T14:00', '10T00:00:00', ''],
  ['10T06:00', '', '10T06:00', '10T23:59:59'],
  ['15T06:00', '', '10T00:00:00', '15T23:59:59'],
  ['', '10T14:00', '10T00:00:00', '10T14:00'],
  ['', '05T14:00', '05T00:00:00', '10T23:59:59'],
])('choosing the 10th turns "%s" to "%s" into "%s" to "%s"', (start, end, nextStart, nextEnd) => {
  // Date counts months from zero, so 2 is March.
  expect(pickRangeDay(range(start, end), new Date(2024, 2, 10)).range).toEqual(range(nextStart, nextEnd));
});
