import { answerInTime } from '#src/platform/answer-in-time';
import { getPhoneShell, type SecureStore } from '#src/platform/phone-shell';

/** Milliseconds after which who signs out, or has to, waits no longer for the phone. */
export const secretAnswerLimit = 3000;

let openStore: SecureStore | undefined;

/** The phone's place for secrets. Holds any JSON value. */
export const secureStorage = {
  async init(): Promise<void> {
    const facility = getPhoneShell()?.secureStorage;
    if (!facility) throw new Error('SecureStorage is not available');
    const store = await facility.open('quessel');
    // Some phones open a store that can't be written.
    await store.set('SecureStorageTestKey', JSON.stringify('SecureStorageTestValue'));
    openStore = store;
  },

  /** Nothing where nothing can be read, for whatever reason. */
  async get(key: string): Promise<unknown> {
    try {
      return openStore && JSON.parse(await openStore.get(key));
    } catch {
      return undefined;
    }
  },

  async set(key: string, value: unknown): Promise<void> {
    await requireStore().set(key, JSON.stringify(value));
  },

  async remove(key: string): Promise<void> {
    await answerInTime(requireStore().remove(key), secretAnswerLimit).catch(() => {});
  },

  isInitialized: () => openStore !== undefined,
};

function requireStore(): SecureStore {
  if (!openStore) throw new Error('SecureStorage is not initialized');
  return openStore;
}
