import { isRecord } from '#src/shared/is-record';
import { readStoredRecord } from '#src/shared/web-storage';
import { type RootState, rootReducer } from './root-reducer';
import { savedShapes } from './saved-shapes';
import { signOut } from './slices/identity';

/** What the device keeps for the next start, in the order in which it is written. */
export const deviceSlices = [
  'locations',
  'userConfig',
  'userSettings',
  'projectConfig',
  'projects',
  'view',
  'featureFlags',
] as const satisfies (keyof RootState)[];

/** What is known of the project: it can be had from the service again. */
export const projectDataSlices = [
  'accessRights',
  'assetClasses',
  'assetClassAssociations',
  'notifications',
  'policies',
  'users',
  'project',
  'roles',
] as const satisfies (keyof RootState)[];

type Json = Record<string, unknown>;

const unfinishedKey = 'unfinishedSession';

export function readPersistedState(): Json {
  return { ...readStoredRecord('localStorage', 'state'), ...readStoredRecord('localStorage', 'cache') };
}

/**
 * Keeps the session of a tab that stands apart, for a reload of its page: the place that all tabs share may hold that
 * of another one. Without a state, or with nobody in it, there is none to keep.
 */
export function keepUnfinishedSession(state: RootState | undefined) {
  try {
    if (state?.identity.sessionToken) {
      const { identity, userConfig, projectConfig, userSettings } = state;
      const session = { identity, userConfig, projectConfig, userSettings };
      sessionStorage.setItem(unfinishedKey, JSON.stringify(session));
    } else sessionStorage.removeItem(unfinishedKey);
  } catch {
    // A storage that is full or closed costs no more than the sign-in, and only at a reload.
  }
}

/** What a page starts with: the saved session, unless this tab has another one of its own. */
export function resumeSession(saved: Partial<RootState>): Partial<RootState> {
  const unfinished = pickPersistedState(readStoredRecord('sessionStorage', unfinishedKey));
  const token = unfinished.identity?.sessionToken;
  if (!token || token === saved.identity?.sessionToken) return saved;
  return { ...rootReducer(saved, signOut()), ...unfinished };
}

/** Keeps the persisted slices of what was stored. A slice that isn't there starts from its initial value. */
export function pickPersistedState(stored: Json): Partial<RootState> {
  const initialState = rootReducer(undefined, { type: 'restore' });
  const state: Partial<RootState> = Object.fromEntries(
    (['identity', ...deviceSlices, ...projectDataSlices] as const)
      .filter((name) => name in stored)
      .map((name) => [name, withInitial(savedShapes[name](stored[name]), initialState[name])]),
  );
  // The dialogs that were open when the app was closed are not any more.
  if (state.view) state.view = { ...state.view, fullscreenModals: 0, openDialogs: 0 };
  return state;
}

/** The members that a slice always has are there even where the stored one lacks them. */
function withInitial(usable: unknown, initial: unknown): unknown {
  return isRecord(usable) && isRecord(initial) ? { ...initial, ...usable } : (usable ?? initial);
}
