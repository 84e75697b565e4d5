import { expect, test } from 'vitest';
import { toDashboardDateRange, withMissingDays } from './dashboard-dates';

test.each([
  [new Date(2025, 2, 1), /^(?!.*2025)/],
  [new Date(2024, 11, 20), /2024/],
])('a range from %s names its first year only when the last is another', (from, expected) => {
  const { fromDate, toDate } = toDashboardDateRange(from.getTime(), new Date(2025, 2, 29).getTime());
  expect(fromDate).toMatch(expected);
  expect(toDate).toContain('2025');
});

test('days without a report keep their place, a week of them at most', () => {
  const times = [1, 2, 5, 30].map((day) => new Date(2025, 0, day, 23 - (day % 7)).getTime());
  const days = withMissingDays(times);
  expect(days.map((day) => day.getDate())).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 30]);
  expect(days.map(Number)).toEqual(expect.arrayContaining(times));
});
