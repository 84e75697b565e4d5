import { configureStore, Tuple } from '@reduxjs/toolkit';
import { useDispatch, useSelector } from 'react-redux';
import { buildSettings } from '#src/model/build-settings';
import { followOtherTabs } from './other-tabs';
import { pickPersistedState, readPersistedState } from './persisted-state';
import { createPersistence, type SecureWriter } from './persistence';
import { type RootState, rootReducer } from './root-reducer';
import { secureStorage } from './secure-storage';
import { countSessions } from './session';
import type { Identity } from './slices/identity';

export type AppStore = ReturnType<typeof createPersistedStore>;

let store: Promise<AppStore> | undefined;

/** The program's one store, restored from what the last run saved. */
export function getStore(): Promise<AppStore> {
  store ??= restoreStore();
  return store;
}

export const useAppSelector = useSelector.withTypes<RootState>();
export const useAppDispatch = useDispatch.withTypes<AppStore['dispatch']>();

async function restoreStore(): Promise<AppStore> {
  const saved = readPersistedState();
  try {
    await secureStorage.init();
  } catch {
    console.info('SecureStorage not available');
    return createPersistedStore(pickPersistedState(saved));
  }
  console.info('SecureStorage initialized');
  const secret = pickPersistedState(Object(await secureStorage.get('state')));
  const restored = pickPersistedState(saved);
  return createPersistedStore(
    { ...restored, ...(isOutdated(secret.identity, restored.identity) ? {} : secret) },
    (value) => secureStorage.set('state', value),
  );
}

/**
 * Whether somebody has signed out, or somebody else in, while the secure storage was locked: the session that it
 * still holds must not come back in their place.
 */
function isOutdated(secret?: Identity, saved?: Identity): boolean {
  return Boolean(saved && (!saved.sessionToken || saved.user?.Name !== secret?.user?.Name));
}

/** With a writer for the phone's secure storage the identity is kept there and nowhere else. */
export function createPersistedStore(savedState: Partial<RootState>, writeSecure?: SecureWriter) {
  const created = configureStore({
    reducer: rootReducer,
    preloadedState: savedState,
    middleware: () => new Tuple(...(writeSecure ? [] : [followOtherTabs]), countSessions),
    // The tools show the whole state, the session token included.
    devTools: buildSettings.hasDeveloperTools,
  });
  const persistState = createPersistence(writeSecure);
  created.subscribe(() => persistState(created.getState()));
  return created;
}
