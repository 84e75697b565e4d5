/*
 * Checks that plain http is chosen only where the whole host names this machine; merely beginning
 * with "localhost" or "127." is not enough.
 */
import { expect, test } from 'vitest';
import { webAddressOfHost } from './build-settings';

test.each([
  ['plant.example', 'https://plant.example/'],
  ['localhost.plant.example', 'https://localhost.plant.example/'],
  ['127.plant.example:8443', 'https://127.plant.example:8443/'],
  ['localhost:4173', 'http://localhost:4173/'],
  ['phone.localhost:4173', 'http://phone.localhost:4173/'],
  ['127.0.0.1:4173', 'http://127.0.0.1:4173/'],
])('the host %s is reached at %s', (host, address) => {
  expect(webAddressOfHost(host)).toBe(address);
});
