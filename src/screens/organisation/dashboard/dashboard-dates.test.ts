import { expect, test } from 'vitest';
import { toDashboardDateRange } from './dashboard-dates';

test.each([
  [new Date(2025, 2, 1), /^(?!.*2025)/],
  [new Date(2024, 11, 20), /2024/],
])('a range from %s names its first year only when the last is another', (from, expected) => {
  const { fromDate, toDate } = toDashboardDateRange(from.getTime(), new Date(2025, 2, 29).getTime());
  expect(fromDate).toMatch(expected);
  expect(toDate).toContain('2025');
});
