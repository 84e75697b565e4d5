/*
 * Checks which axis labels remain when they would overlap or stick out of the range from 0 to 140.
 */
import { expect, test } from 'vitest';
import { getVisibleTicks } from './tick-labels';

const everyTwenty = [20, 40, 60, 80, 100, 120];

// A label of 30 beside one of 10 needs (30 + 10) / 2 + 4 = 24 pixels, more than the 20 between
// ticks.
test.each([
  ['labels with room stay', everyTwenty, [16, 16, 16, 16, 16, 16], true, everyTwenty],
  ['one wide label thins all evenly', everyTwenty, [10, 10, 30, 10, 10, 10], true, [20, 60, 100]],
  ['or only its neighbours', everyTwenty, [10, 10, 30, 10, 10, 10], false, [20, 40, 80, 100, 120]],
  ['right to left alike', [120, 100, 80, 60], [30, 30, 30, 30], true, [120, 80]],
  ['what would stick out or has no place is dropped', [4, 60, Number.NaN, 138], [10, 10, 10, 10], true, [60]],
])('%s', (_, positions, spaces, balanced, visible) => {
  const ticks = positions.map((position, index) => ({ position, space: spaces[index] ?? 0, lines: [] }));
  expect(getVisibleTicks(ticks, 0, 140, balanced).map(({ position }) => position)).toEqual(visible);
});
