/*
 * Pins down how a date range shares its year between two texts, and how gaps between report days
 * are filled.
 */
import { expect, test } from 'vitest';
import { toDashboardDateRange, withMissingDays } from './dashboard-dates';

test.each([
  [new Date(2025, 2, 1), 'en-US', 'March 1', 'March 29, 2025'],
  [new Date(2024, 11, 20), 'en-US', 'December 20, 2024', 'March 29, 2025'],
  [new Date(2025, 2, 1), 'ja', '2025年3月1日', '3月29日'],
  [new Date(2024, 11, 20), 'ko', '2024년 12월 20일', '2025년 3월 29일'],
])('a range from %s names its year once where it can, in %s at the outer end', (from, language, ...texts) => {
  const range = toDashboardDateRange(from.getTime(), new Date(2025, 2, 29).getTime(), language);
  expect([range.fromDate, range.toDate]).toEqual(texts);
});

test('days without a report keep their place, a week of them at most', () => {
  // The hours fall from day to day: 22:00 on the 1st to 21:00 on the 2nd is under 24 hours, yet
  // counts as one calendar day.
  const times = [1, 2, 5, 30].map((day) => new Date(2025, 0, day, 23 - (day % 7)).getTime());
  const days = withMissingDays(times);
  expect(days.map((day) => day.getDate())).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 30]);
  expect(days.map(Number)).toEqual(expect.arrayContaining(times));
});
