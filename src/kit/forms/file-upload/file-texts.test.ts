/*
 * Pins down the default size and date texts, above all at the borders between units.
 */
import { expect, test } from 'vitest';
import { formatFileDate, formatFileSize } from './file-texts';

// The unit is chosen before rounding: 999,999 bytes are still below a million, so they read
// 1000.00 KB and not 1.00 MB.
test.each([
  [500, '0.50 KB'],
  [999_999, '1000.00 KB'],
  [1_000_000, '1.00 MB'],
  [2_345_000_000, '2.35 GB'],
  [1e15, '1000.00 TB'],
])('%d bytes read %s', (size, text) => {
  expect(formatFileSize(size)).toBe(text);
});

// Months count from 0 in this constructor, so 1 is February.
test('a date is that of the device', () => {
  expect(formatFileDate(new Date(2024, 1, 3, 4, 5, 6))).toBe('2024-02-03T04:05:06');
});
