/*
 * Checks that the service's paths and the program's single-text ids convert into each other
 * without loss, and how parent paths and policy ids are formed.
 */
import { expect, test } from 'vitest';
import { parentPath, parseAssetId, toAssetId, toLocationId, toPolicyId, toSitePath } from './identifiers';

test.each([
  ['/r', '//r'],
  ['/r/s', '/r//s'],
  ['/r/s/t', '/r/s//t'],
])('the location %s is known as %s', (sitePath, locationId) => {
  expect(toLocationId(sitePath)).toBe(locationId);
  expect(toSitePath(locationId)).toBe(sitePath);
});

test.each([
  [{ SitePath: '/r', AssetPath: '/a' }, '/r/@asset//a'],
  [{ SitePath: '/r/s', AssetPath: '/a' }, '/r/s/@asset//a'],
  [{ SitePath: '/r/s', AssetPath: '/a/p' }, '/r/s/@asset/a//p'],
])('%o is known as %s', (paths, id) => {
  // Only the last slash of the asset path is doubled; the site path before the mark stays as it
  // is.
  expect(toAssetId(paths)).toBe(id);
  expect(parseAssetId(id)).toEqual(paths);
});

test.each([undefined, '', '/r//s', '/r/@asset//a/@asset//b'])('%s names no asset', (id) => {
  // An id must hold the mark exactly once: the first three have none, the last has two.
  expect(parseAssetId(id)).toBeUndefined();
});

test('a position lies under its asset, an asset under nothing', () => {
  expect(parentPath('/a/p')).toBe('/a');
  expect(parentPath('/a')).toBe('');
});

test('a policy is named by location, role and user', () => {
  expect(toPolicyId('viewer', 'jane', '//r')).toBe('//r/viewer/jane');
});
