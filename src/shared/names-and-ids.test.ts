/*
 * Checks the spread of random identifiers and the limits of a valid name.
 */
import { expect, test } from 'vitest';
import { isValidName60, randomId } from './names-and-ids';

test('a random identifier uses every character of its alphabet, and no other, equally often', () => {
  const counts = new Map<string, number>();
  for (const character of randomId(30_000)) counts.set(character, (counts.get(character) ?? 0) + 1);
  // The standard deviation is the root of 30000 * 1/30 * 29/30, about 31.
  expect([...counts.keys()].sort().join('')).toBe('0123456789bcdfghjklmnpqrstvwxz');
  // 1000 of each are expected; seven standard deviations leave no room for chance.
  for (const count of counts.values()) expect(Math.abs(count - 1000)).toBeLessThan(220);
});

// Length counts code points: each "𝒜" takes two UTF-16 units, yet 60 of them pass.
test.each([
  ['Pumpe 3 – Lager, ½ "links"', true],
  ['𝒜'.repeat(60), true],
  ['x'.repeat(61), false],
  ['', false],
  [' \u00a0', false],
  ['A+B', false],
  ['two\nlines', false],
  ['one line\n', false],
])('%j as a name: %s', (name, isValid) => {
  expect(isValidName60(name)).toBe(isValid);
});
