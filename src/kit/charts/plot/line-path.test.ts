/*
 * Checks that thinning out a line's vertices keeps all that can be seen: gaps, lone values and
 * extremes.
 */
import { expect, test } from 'vitest';
import { linePath, reduceToPixelColumns, type Vertex } from './line-path';

test('a missing value breaks the line, and a value between two gaps is still seen', () => {
  // The value at 3 stands between two gaps, so it becomes "M3,5Z", a closed path without length.
  const values = [1, 2, Number.NaN, 5, Number.NaN, 3, 4];
  expect(
    linePath(
      values.map((value, x) => [x, value]),
      false,
    ),
  ).toBe('M0,1L1,2M3,5ZM5,3L6,4');
});

test('reducing many values to pixels loses no peak, no dip and no gap', () => {
  // The 10,000 vertices fill 100 columns of 100 each. A run gives at most four picks, and the gap
  // at 7777 splits column 77 into three runs, so the result stays under 420.
  const special: Record<number, number> = { 4321: 99, 4325: -99, 7777: Number.NaN };
  const vertices = Array.from(
    { length: 10_000 },
    (_, index): Vertex => [index / 100, special[index] ?? index % 7],
  );
  const values = reduceToPixelColumns(vertices).map(([, value]) => value);
  expect(values.length).toBeLessThan(420);
  expect(values).toEqual(expect.arrayContaining(Object.values(special)));
});
