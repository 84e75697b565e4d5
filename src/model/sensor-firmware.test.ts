/*
 * Pins the 1.6.0 limit: parts compare as numbers, so 1.10.0 passes, and a missing part gives
 * false.
 */
import { expect, test } from 'vitest';
import { supportsBatteryLevel } from './sensor-firmware';

test.each([
  ['1', '10', '0', true],
  [1, 6, 0, true],
  ['1', '5', '9', false],
  ['2', undefined, '0', false],
])('firmware %s.%s.%s reports the battery: %s', (major, minor, build, result) => {
  expect(supportsBatteryLevel(major, minor, build)).toBe(result);
});
