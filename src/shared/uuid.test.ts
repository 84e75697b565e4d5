/*
 * Hides `randomUUID` behind a stubbed `crypto`, which leaves `createUuid` to build its identifiers
 * from random bytes; `getRandomValues` is bound because it throws on a foreign `this`.
 */
import { expect, test, vi } from 'vitest';
import { createUuid } from './uuid';

test('identifiers are made without the platform’s own function too', () => {
  vi.stubGlobal('crypto', { getRandomValues: crypto.getRandomValues.bind(crypto) });
  const ids = new Set(Array.from({ length: 200 }, createUuid));
  vi.unstubAllGlobals();
  expect(ids.size).toBe(200);
  for (const id of ids)
    expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
});
