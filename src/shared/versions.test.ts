/*
 * Pins down how both comparisons treat numeric parts, ignored fourth parts and versions of unequal
 * length.
 */
import { expect, test } from 'vitest';
import { compareVersions, isVersionGreater } from './versions';

// As numbers 9999 comes before 10000; compared as text it would come after.
test.each([
  ['1.0.10000', '1.0.9999', 1],
  ['1.0.9999', '1.0.10000.7', -1],
  ['1.0.6168.1', '1.0.6168.2', 0],
  ['1.1', '1.1.5', 0],
])('version %s against %s gives %i', (a, b, result) => {
  expect(compareVersions(a, b)).toBe(result);
});

test.each([
  [[1, 10], [1, 9, 9], true],
  [[1, 2, 0], [1, 3], false],
  [[1, 2], [1, 2, 3], false],
  [[1, 2, 3], [1, 2], false],
])('%j is greater than %j: %s', (a, b, result) => {
  expect(isVersionGreater(a, b)).toBe(result);
});
