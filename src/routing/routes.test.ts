/*
 * Checks the route table from both sides: which routes claim a path, and whether what `url` writes
 * is read back by `parsePath`. The last test goes below the routes, to the query reader they
 * share.
 */
import { expect, test } from 'vitest';
import { readPathParameters } from './path-segments';
import { routes } from './routes';

/**
 * The slashes, spaces and bare "%" would split or garble the path if they weren't encoded.
 */
const assetId = '/plant one//hall/@asset//pump 7%';

test.each([
  ['/assets', ['assetList']],
  ['#/assets/?location-id=%2Fplant', ['assetList']],
  ['/assets#deleteAsset', ['assetList']],
  ['/assets/pump', ['assetDetails']],
  ['/positions/bearing', ['positionDetails']],
  ['/assets/pump/bearing', []],
  ['/assets//', []],
  ['/Assets', []],
  ['assets', []],
  ['/', []],
])('%s belongs to %j', (path, names) => {
  // Filtering the whole table also catches a path that two routes claim.
  const matching = Object.entries(routes).filter(([, route]) => route.match(path));
  expect(matching.map(([name]) => name)).toEqual(names);
});

test('an identifier travels as one segment and comes back unchanged', () => {
  const path = routes.assetDetails.url({ AssetId: assetId });
  expect(path.split('/')).toHaveLength(3);
  expect(routes.assetDetails.match(path)).toBe(true);
  expect(routes.assetDetails.parsePath(path)).toEqual({ AssetId: assetId });
  // "50%" has a broken escape, so it comes back undecoded.
  expect(routes.assetDetails.parsePath('/assets/50%')).toEqual({ AssetId: '50%' });
});

test('a list page reads its location only from one value', () => {
  const path = routes.gatewayList.url({ LocationId: assetId });
  expect(routes.gatewayList.parsePath(path)).toEqual({ LocationId: assetId });
  expect(routes.gatewayList.url({})).toBe('/gateways');
  for (const query of ['', '?location-id', '?location-id=', '?location-id=a&location-id=b']) {
    expect(routes.gatewayList.parsePath(`/gateways${query}`)).toEqual({ LocationId: undefined });
  }
});

test('a query key of any name is only a key', () => {
  // On an ordinary object, assigning a text to `__proto__` would be ignored and the key lost.
  const { query } = readPathParameters('/assets?__proto__=a&tag=b+c&tag=d#x?y=z');
  expect(Object.entries(query)).toEqual([
    ['__proto__', 'a'],
    ['tag', ['b c', 'd']],
  ]);
  expect(query.constructor).toBeUndefined();
});
