/*
 * Checks reading, writing and week codes of dates; expected values are built in local time or name
 * their time zone, so the machine's own zone doesn't matter.
 */
import { expect, test } from 'vitest';
import { formatLocalDate, formatLocalDateTime, toDate, weekCodeToDateText } from './dates';

test('a date is read from parts, numbers and texts alike', () => {
  const date = toDate({ year: 2024, monthIndex: 1, day: 29, hours: 13 });
  expect([date.getMonth(), date.getDate(), date.getHours(), date.getMinutes()]).toEqual([1, 29, 13, 0]);
  expect(toDate(date.getTime())).toEqual(date);
  expect(toDate(date.toISOString())).toEqual(date);
});

test('dates are written in the asked language, time zone and parts', () => {
  // In Tokyo, nine hours ahead, this is already 08:05 on 1 March.
  const date = new Date('2024-02-29T23:05:00Z');
  expect(
    formatLocalDate(date, { language: 'de', timezone: 'Asia/Tokyo', day: 'numeric', month: 'long' }),
  ).toBe('1. März');
  expect(
    formatLocalDateTime(date, { language: 'fr', timezone: 'UTC', hour: 'numeric', minute: '2-digit' }),
  ).toBe('23:05');
});

// One year for each weekday that 1 January can fall on, from Sunday on.
test.each([
  [2523, new Date(2023, 5, 19)],
  [118, new Date(2018, 0, 1)],
  [119, new Date(2018, 11, 31)],
  [120, new Date(2019, 11, 30)],
  [115, new Date(2014, 11, 29)],
  [5321, new Date(2022, 0, 3)],
  [122, new Date(2022, 0, 3)],
])('week code %i begins on its ISO Monday', (code, monday) => {
  // For 2523, 4 January 2023 is a Wednesday, so the day is 4 - 2 + 7 * 24 = 170 of January, which
  // Date carries over to 19 June.
  expect(weekCodeToDateText(code)).toBe(formatLocalDate(monday));
});
