import { isRecord } from '../shared/is-record';
import { type RootState, rootReducer } from './root-reducer';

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

export function readPersistedState(): Json {
  return { ...readStorageJson('state'), ...readStorageJson('cache') };
}

/** Keeps the persisted slices of what was stored. A slice that isn't there starts from its initial value. */
export function pickPersistedState(stored: Json): Partial<RootState> {
  const initialState = rootReducer(undefined, { type: 'restore' });
  const state: Partial<RootState> = Object.fromEntries(
    (['identity', ...deviceSlices, ...projectDataSlices] as const)
      .filter((name) => name in stored)
      .map((name) => [name, fitShape(stored[name], initialState[name])]),
  );
  // The dialogs that were open when the app was closed are not any more.
  if (state.view) state.view = { ...state.view, fullscreenModals: 0 };
  return state;
}

/** Wherever a stored value is damaged or comes from another version, the initial one takes its place. */
function fitShape(stored: unknown, initial: unknown): unknown {
  if (typeof initial !== 'object') return typeof stored === typeof initial ? stored : initial;
  if (Array.isArray(initial)) return Array.isArray(stored) ? stored : initial;
  if (!isRecord(stored)) return initial;
  const members = Object.entries(initial ?? {}).map(([name, value]) => [name, fitShape(stored[name], value)]);
  return { ...stored, ...Object.fromEntries(members) };
}

function readStorageJson(key: string): Json {
  try {
    const value: unknown = JSON.parse(localStorage.getItem(key) ?? '{}');
    return isRecord(value) ? value : {};
  } catch (error) {
    // Only the error's name: its message quotes the stored text, which may hold a session token.
    console.error(`Stored "${key}" can't be read: ${error instanceof Error ? error.name : 'unknown error'}`);
    return {};
  }
}
