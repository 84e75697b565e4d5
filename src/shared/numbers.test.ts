import { expect, test } from 'vitest';
import { formatByteSize, toDecimals } from './numbers';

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

test.each([
  [-0.04, '0.0'],
  [-0.06, '-0.1'],
  [-10, '-10.0'],
])('%s with one decimal is %s', (value, text) => {
  expect(toDecimals(value, 1)).toBe(text);
});
