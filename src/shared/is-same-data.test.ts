/*
 * Checks which values count as the same data, including records that form a circle.
 */
import { expect, test } from 'vitest';
import { isSameData } from './is-same-data';

// The two objects with undefined members have equally many keys and read alike; only the `in`
// check tells them apart.
test.each([
  [
    { list: [1, { at: new Date(5) }], value: Number.NaN },
    { value: Number.NaN, list: [1, { at: new Date(5) }] },
    true,
  ],
  [{ at: new Date(5) }, { at: new Date(6) }, false],
  [{ a: undefined }, { b: undefined }, false],
  [{ a: 1 }, { a: 1, b: 2 }, false],
  [[], {}, false],
  [new Map([[1, 1]]), new Map([[1, 2]]), false],
])('%o and %o: %s', (a, b, isSame) => {
  expect(isSameData(a, b)).toBe(isSame);
});

test('records that refer to each other are compared by all the rest', () => {
  const makeAsset = (name: string) => {
    const site = { assets: [] as unknown[] };
    const asset = { name, site };
    site.assets.push(asset);
    return asset;
  };
  // Asset and site lead back to each other, so a comparison without a memory of its pairs would
  // never end.
  expect(isSameData(makeAsset('Pump'), makeAsset('Pump'))).toBe(true);
  expect(isSameData(makeAsset('Pump'), makeAsset('Fan'))).toBe(false);
});
