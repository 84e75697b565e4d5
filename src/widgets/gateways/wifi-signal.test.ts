/*
 * Tries both sides of each border between the levels: a limit belongs to the weaker level, so -80
 * is weak and -79 is fair.
 */
import { expect, test } from 'vitest';
import { wifiIconFor, wifiStrengthKey } from './wifi-signal';

test.each([
  [-80, 1, 'weak'],
  [-79, 2, 'fair'],
  [-70, 2, 'fair'],
  [-69, 3, 'good'],
  [-60, 3, 'good'],
  [-59, 4, 'strong'],
  [5, 4, 'strong'],
])('%i dBm is level %i, %s', (signal, level, word) => {
  expect(wifiIconFor(3, signal)).toEqual({ level, isLocked: true });
  expect(wifiStrengthKey(signal)).toBe(`gateway.network_wifi_status.${word}`);
});
