/*
 * Checks old paths against the addresses that replace them, and that unknown forms give undefined.
 * The table also covers an escaped "@", a trailing slash, a missing site and an asset path one
 * segment too deep.
 */
import { expect, test } from 'vitest';
import { currentAddressOf } from './legacy-addresses';

test.each([
  ['/plant/hall-1/@support', '/support'],
  ['/plant/@assets/pump-7/@details', '/assets//plant/@asset//pump-7'],
  ['/plant/hall-1/@assets/pump-7/shaft/@details', '/positions//plant/hall-1/@asset/pump-7//shaft'],
  ['/plant/hall-1/line-2/@assets', '/assets?location-id=/plant/hall-1//line-2'],
  ['/plant/%40gateways/', '/gateways?location-id=//plant'],
  ['/plant/hall-1/@users', '/users?location-id=/plant//hall-1'],
  ['/plant/@sites', '/sites'],
  ['/plant/@legal', '/legal'],
  ['/plant/@settings', '/settings'],
  ['/plant/line/@sites', undefined],
  ['/@assets', undefined],
  ['/plant/@assets/a/b/c/@details', undefined],
])('%s is now %s', (path, expected) => {
  const address = currentAddressOf(path);
  // The expected addresses are written unescaped, so the result is decoded first; undefined skips
  // the decoding, which would turn it into a string.
  expect(address && decodeURIComponent(address)).toBe(expected);
});
