/*
 * Pins down how many columns stand side by side, both by a measured width and by a named
 * breakpoint.
 */
import { expect, test } from 'vitest';
import { getFlexibleColumnCount, getGridColumnCount } from './column-count';

// 460 / 150 fits 3, which is odd and fewer than 4, so 2 remain. At 200 the single fitting column
// would drop to 0 but is kept at 1. At 1400 all 3 fit, so the odd number stands. Null means not
// measured yet.
test.each([
  [4, 150, 460, 2],
  [4, 150, 200, 1],
  [3, 450, 1400, 3],
  [3, 450, 1000, 2],
  [3, 450, 400, 1],
  [3, 450, null, 3],
])('of %d columns of at least %d px, a width of %j shows %d', (columns, minColumnWidth, width, count) => {
  expect(getFlexibleColumnCount(columns, minColumnWidth, width)).toBe(count);
});

// Two columns at "xxs" are a cap, so a single column stays at 1. Five are beyond the grid's range
// and give undefined at every breakpoint.
test.each([
  [1, 1, 1, 1],
  [3, 1, 2, 3],
  [4, 1, 2, 4],
  [5, undefined, undefined, undefined],
])('%d columns stand beside one another as %j, %j and %j by the width', (columns, ...counts) => {
  const breakpoints = ['default', 'xxs', 'xs'] as const;
  expect(breakpoints.map((breakpoint) => getGridColumnCount(columns, breakpoint))).toEqual(counts);
});
