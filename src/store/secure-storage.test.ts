/*
 * Checks the secure storage, and the sign-out that clears it, against a fake phone whose secrets
 * lie in a map. The storage keeps its open store in a module variable, so the modules are reset
 * before each test and imported inside it: otherwise a store opened by one test would still be
 * open in the next.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

const entries = new Map<string, string>();

beforeEach(() => {
  vi.resetModules();
  entries.clear();
  entries.set('credentials', '"old"');
  const store = {
    // Rejects for a missing key, as remove does below, so that the storage has failures to absorb.
    get: async (key: string) => entries.get(key) ?? Promise.reject(new Error('missing')),
    set: async (key: string, value: string) => void entries.set(key, value),
    remove: async (key: string) => (entries.delete(key) ? undefined : Promise.reject(new Error('missing'))),
  };
  vi.stubGlobal('phoneShell', { platformId: 'android', secureStorage: { open: async () => store } });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('keeps values, and answers with nothing where there is none', async () => {
  const { secureStorage } = await import('./secure-storage');
  // Before init, writing fails loudly while reading answers with nothing, although the map holds
  // credentials.
  await expect(secureStorage.set('key', 1)).rejects.toThrow('SecureStorage is not initialized');
  await expect(secureStorage.get('credentials')).resolves.toBeUndefined();
  await secureStorage.init();
  await secureStorage.set('key', { list: [1] });
  entries.set('damaged', '{');
  // The method is passed without its object, which works because it doesn't use this.
  const values = await Promise.all(['key', 'missing', 'damaged'].map(secureStorage.get));
  expect(values).toEqual([{ list: [1] }, undefined, undefined]);
  await expect(secureStorage.remove('missing')).resolves.toBeUndefined();
});

it.each([true, false])('leads to the sign-out page, where secure storage is open: %s', async (isOpen) => {
  const { secureStorage } = await import('./secure-storage');
  const { signOutAndRedirect } = await import('./sign-out-and-redirect');
  if (isOpen) await secureStorage.init();
  const push = vi.fn();
  await signOutAndRedirect({ history: { push } });
  expect(push).toHaveBeenCalledWith('/signout');
  // With the storage closed the removal is skipped: the old entry stays, and the redirect comes
  // nonetheless.
  expect(entries.has('credentials')).toBe(!isOpen);
});

it('leads there also when the phone answers no more', async () => {
  vi.useFakeTimers();
  const silence = () => new Promise(() => {});
  const store = { set: async () => {}, remove: silence };
  vi.stubGlobal('phoneShell', { platformId: 'android', secureStorage: { open: async () => store } });
  const { secureStorage } = await import('./secure-storage');
  const { signOutAndRedirect } = await import('./sign-out-and-redirect');
  await secureStorage.init();
  const push = vi.fn();
  // Not awaited, since it can't finish before the faked clock moves on.
  void signOutAndRedirect({ history: { push } });
  // Goes past the 3000 ms of secretAnswerLimit, after which remove stops waiting.
  await vi.advanceTimersByTimeAsync(5000);
  expect(push).toHaveBeenCalledWith('/signout');
});
