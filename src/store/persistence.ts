import { buildSettings } from '#src/model/build-settings';
import { isQuotaExceeded, readStoredRecord } from '#src/shared/web-storage';
import { mergeSaved } from './merge-saved';
import {
  deviceSlices,
  keepUnfinishedSession,
  pickPersistedState,
  projectDataSlices,
} from './persisted-state';
import type { RootState } from './root-reducer';
import { selectPerson } from './selectors';
import { isTabSigningIn } from './session';
import type { Identity } from './slices/identity';

export type SecureWriter = (value: { identity: Identity }) => Promise<void>;

/**
 * Returns the function that stores the persisted slices, to be called after every action. What can't be
 * stored now is tried again with the next action.
 */
export function createPersistence(writeSecure?: SecureWriter): (state: RootState) => void {
  const writeProjectData = createSliceWriter('cache', projectDataSlices);
  const writeDeviceState = createSliceWriter(
    'state',
    writeSecure ? deviceSlices : ['identity', ...deviceSlices],
    mergeSaved,
  );
  const writeIdentity = writeSecure && createIdentityWriter(writeSecure);
  let cacheDisabledByQuota = false;
  /** Unlike any other value at first, so that what the last run has left goes. */
  let keptUnfinished: Identity | null | undefined = null;

  function write(writeSlices: SliceWriter, state: RootState, reasons?: SliceName[]): void {
    try {
      writeSlices(state, reasons);
    } catch (error) {
      if (cacheDisabledByQuota || !isQuotaExceeded(error)) return;
      console.warn('Quota exceeded while attempting to sync state to localstorage. Disabling cache.');
      cacheDisabledByQuota = true;
      localStorage.removeItem('cache');
      if (writeSlices === writeDeviceState) write(writeSlices, state);
    }
  }

  return function persistState(state) {
    const isApart = isTabSigningIn() && !writeSecure;
    const others = isApart ? readSessionOfOthers() : undefined;
    const unfinished = isApart ? state.identity : undefined;
    if (unfinished !== keptUnfinished) keepUnfinishedSession(isApart ? state : undefined);
    keptUnfinished = unfinished;
    if (others) {
      // A browser shows a tab what another one saves a moment late: whoever has just signed in there would be undone.
      write(writeDeviceState, { ...state, ...others, projects: state.projects }, ['projects']);
    } else {
      if (!buildSettings.isCacheDisabled && !cacheDisabledByQuota) write(writeProjectData, state);
      write(writeDeviceState, state);
    }
    writeIdentity?.(state.identity);
  };
}

/** What other tabs work with, and a sign-in that isn't finished must not touch. */
function readSessionOfOthers(): Partial<RootState> | undefined {
  const saved = pickPersistedState(readStoredRecord('localStorage', 'state'));
  return selectPerson(saved) === undefined ? undefined : saved;
}

type SliceName = keyof RootState;
type SliceWriter = (state: RootState, reasons?: readonly SliceName[]) => void;

/** Writes some slices as one JSON object, whenever one of them (or of the `reasons`) has changed since the last time. */
function createSliceWriter(key: string, names: readonly SliceName[], merge?: typeof mergeSaved): SliceWriter {
  let written: Partial<RootState> = {};
  /** What the storage holds: more than `written`, where another tab has saved something. */
  let saved = written;
  let savedText: string | null = null;
  return (state, reasons = names) => {
    if (reasons.every((name) => state[name] === written[name])) return;
    if (merge && localStorage.getItem(key) !== savedText) {
      saved = pickPersistedState(readStoredRecord('localStorage', key));
    }
    saved = merge ? merge(state, written, saved) : state;
    const kept = names.filter((name) => saved[name] !== undefined);
    savedText = `{${kept.map((name) => `"${name}":${toJsonText(saved[name])}`).join()}}`;
    localStorage.setItem(key, savedText);
    written = Object.fromEntries(names.map((name) => [name, state[name]]));
  };
}

const jsonTexts = new WeakMap<object, string>();

/** A slice's value never changes in place, so its text is made once. */
function toJsonText(slice: unknown): string {
  if (typeof slice !== 'object' || slice === null) return JSON.stringify(slice);
  const text = jsonTexts.get(slice) ?? JSON.stringify(slice);
  jsonTexts.set(slice, text);
  return text;
}

/** One write after the other, so that the last identity is the one that stays. */
function createIdentityWriter(writeSecure: SecureWriter): (identity: Identity) => void {
  let written: Identity | undefined;
  let writes = Promise.resolve();
  return (identity) => {
    if (identity === written) return;
    written = identity;
    writes = writes
      .then(() => writeSecure({ identity }))
      .catch(() => {
        if (written === identity) written = undefined;
      });
  };
}
