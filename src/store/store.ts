import { configureStore, Tuple } from '@reduxjs/toolkit';
import { useDispatch, useSelector } from 'react-redux';
import { buildSettings } from '#src/model/build-settings';
import { isRecord } from '#src/shared/is-record';
import { followOtherTabs } from './other-tabs';
import { pickPersistedState, readPersistedState, resumeSession } from './persisted-state';
import { createPersistence, type SecureWriter } from './persistence';
import { type RootState, rootReducer } from './root-reducer';
import { secureStorage } from './secure-storage';
import { watchSession } from './session';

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
    return createPersistedStore(resumeSession(pickPersistedState(saved)));
  }
  console.info('SecureStorage initialized');
  // Only a run while it was locked leaves an identity outside, and that is newer: whoever signed in or out then
  // must not meet the session of another person or project.
  const secret = isRecord(saved.identity) ? {} : await secureStorage.get('state');
  return createPersistedStore(pickPersistedState({ ...saved, ...Object(secret) }), (value) =>
    secureStorage.set('state', value),
  );
}

/** With a writer for the phone's secure storage the identity is kept there and nowhere else. */
export function createPersistedStore(savedState: Partial<RootState>, writeSecure?: SecureWriter) {
  const created = configureStore({
    reducer: rootReducer,
    preloadedState: savedState,
    middleware: () => new Tuple(...(writeSecure ? [] : [followOtherTabs]), watchSession),
    // The tools show the whole state, the session token included.
    devTools: buildSettings.hasDeveloperTools,
  });
  const persistState = createPersistence(writeSecure);
  created.subscribe(() => persistState(created.getState()));
  return created;
}
