/*
 * Keeps secrets in the browser's cache storage, one cache for each service and one entry for each
 * key, or fails on opening as the setting demands.
 */
import type { SecureStorageFacility } from '#src/platform/phone-shell';
import type { PhoneSettings } from './settings';

/** Kept apart from web storage, like a keychain, and beyond a restart of the app. */
export function createSecureStorage(state: PhoneSettings['secureStorage']): SecureStorageFacility {
  return {
    async open(serviceName) {
      // This promise never settles, so that the caller waits for good.
      if (state === 'silent') await new Promise(() => {});
      if (state === 'locked') throw new Error('The phone has no screen lock');
      const keychain = await caches.open(`keychain of ${serviceName}`);
      // Encoding keeps a key within one path segment: "a/b" becomes "/a%2Fb".
      const addressOf = (key: string) => `/${encodeURIComponent(key)}`;
      return {
        async get(key) {
          const entry = await keychain.match(addressOf(key));
          if (!entry) throw new Error(`Nothing is stored under "${key}"`);
          return entry.text();
        },
        set: (key, value) => keychain.put(addressOf(key), new Response(value)),
        async remove(key) {
          await keychain.delete(addressOf(key));
        },
      };
    },
  };
}
