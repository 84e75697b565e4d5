/*
 * Checks the rounding, units and separators of displayed numbers.
 */
import { expect, test } from 'vitest';
import { formatByteSize, formatDecimals } from './numbers';

// The unit is chosen before rounding, hence "1024.0 KB" one byte below a megabyte; beyond TB the
// number just grows.
test.each([
  [undefined, '0 B'],
  ['', '0 B'],
  ['none', '0 B'],
  [1023, '1023 B'],
  ['1536', '1.5 KB'],
  [1024 ** 2 - 1, '1024.0 KB'],
  [1024 ** 2, '1.00 MB'],
  [1024 ** 3, '1.00 GB'],
  [5 * 1024 ** 5, '5120.00 TB'],
])('%s bytes are shown as %s', (size, text) => {
  expect(formatByteSize(size)).toBe(text);
});

// -0.04 rounds to zero and loses its sign, -0.06 keeps it.
test.each([
  [-0.04, 1, 'en', '0.0'],
  [-0.06, 1, 'en', '-0.1'],
  [18.7831, 3, 'en', '18.783'],
  // With a point this would be eighteen thousand.
  [18.7831, 3, 'de', '18,783'],
  [1234.5, 1, 'it', '1234,5'],
])('%s with %s decimals in %s is %s', (value, decimals, language, text) => {
  expect(formatDecimals(value, decimals, language)).toBe(text);
});
