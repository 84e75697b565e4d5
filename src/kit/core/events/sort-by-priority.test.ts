/*
 * Each row sorts a few entries and compares their ids, joined into one string.
 */
import { expect, test } from 'vitest';
import { sortByPriority } from './sort-by-priority';

// In the first row b has no priority and d has 0: both rank as 0, so the stable sort leaves b
// before d.
test.each([
  ['higher priorities first', [['a', 2], ['b'], ['c', 5], ['d', 0]], 'c a b d'],
  ['equal ones by id', [['b', 1], ['a', 1], ['d'], ['c']], 'a b c d'],
  ['none and 0 as they came', [['b', 0], ['a']], 'b a'],
  ['those below 0 last', [['a', -1], ['b']], 'b a'],
] as const)('sorts %s', (_, entries, expected) => {
  const sorted = sortByPriority(entries.map(([id, orderPriority]) => ({ id, orderPriority })));
  expect(sorted.map(({ id }) => id).join(' ')).toBe(expected);
});
