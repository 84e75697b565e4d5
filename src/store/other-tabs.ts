import { createAction, type Dispatch, type Middleware } from '@reduxjs/toolkit';
import { isSameUserConfig } from '#src/model/project-identity';
import { readStoredRecord } from '#src/shared/web-storage';
import { isOnlyTab } from './open-tabs';
import { pickPersistedState, readPersistedState } from './persisted-state';
import type { RootState } from './root-reducer';
import { selectPerson } from './selectors';
import {
  adoptSession,
  beginSignIn,
  currentSession,
  endsSession,
  isTabSigningIn,
  speakForAllTabs,
  startsSignIn,
} from './session';
import { updateAuthIdentity } from './slices/identity';

/** Changes nothing itself, but has the store look at what other tabs have saved. */
export const checkOtherTabs = createAction('session/check');

/** Looks at what other tabs have saved, and tells whether they have put an end to the session that ran here. */
export function hasEndedElsewhere(dispatch: Dispatch): boolean {
  const session = currentSession();
  dispatch(checkOtherTabs());
  return session !== currentSession();
}

/** Called when another tab's sign-in or sign-out has taken hold in this one. */
export const adoptionListeners = new Set<(isSignedIn: boolean, isOtherProject: boolean) => void>();

/**
 * Ends the saved session if its last tab was closed without a sign-out: whoever is signing in here would find
 * themselves in it after a refusal or a reload.
 */
export async function endAbandonedSession(dispatch: Dispatch): Promise<void> {
  if (!(await isOnlyTab()) || !isTabSigningIn()) return;
  dispatch(speakForAllTabs());
  dispatch(beginSignIn());
}

/** Gives up the sign-in in this tab, and joins the session of the others. Without one everything is signed out. */
export async function rejoinOtherTabs(dispatch: Dispatch): Promise<void> {
  const isAlone = await isOnlyTab();
  const saved = pickPersistedState(readPersistedState());
  if (isAlone || selectPerson(saved) === undefined) {
    dispatch(speakForAllTabs());
    return;
  }
  dispatch(adoptSession(saved));
  for (const listener of adoptionListeners) listener(true, true);
}

type Session = Partial<Pick<RootState, 'identity' | 'userConfig'>>;

/**
 * What one tab signs out or signs in holds for all, but for one that is signing somebody in itself. The storage is
 * asked before every action, not only when the browser reports a change: a tab that slept has missed those reports,
 * and would write its old session back.
 */
export const followOtherTabs: Middleware<object, RootState> = ({ getState }) => {
  let knownText = readSavedText();
  let knownSession = describe(getState());
  /** Above 0 while an action is under way, whose listeners may dispatch others. */
  let depth = 0;

  /** The saved session, if it is another than this tab saw there last. */
  function readNews(): Session | undefined {
    const text = readSavedText();
    if (!text || text === knownText) return undefined;
    knownText = text;
    const { identity, userConfig } = readStoredRecord('localStorage', 'state');
    const saved = pickPersistedState({ identity, userConfig });
    if (describe(saved) === knownSession) return undefined;
    knownSession = describe(saved);
    return saved;
  }

  return (next) => {
    /** Saving follows every action: what it changes in the storage is no news. */
    function pass(action: unknown) {
      const before = readSavedText();
      depth += 1;
      try {
        return next(action);
      } finally {
        depth -= 1;
        const after = readSavedText();
        if (after !== before) [knownText, knownSession] = [after, describe(getState())];
      }
    }

    return (action) => {
      const isApart = isTabSigningIn() || startsSignIn(action);
      const saved = depth > 0 || isApart ? undefined : readNews();
      if (!saved) return pass(action);
      if (isSameUser(saved, getState())) {
        pass(updateAuthIdentity(saved.identity ?? {}));
        return pass(action);
      }
      const isSignedIn = selectPerson(saved) !== undefined;
      const isOtherProject = !isSameUserConfig(saved.userConfig ?? {}, getState().userConfig);
      const adopted = pickPersistedState(readPersistedState());
      // Whoever signs out can sign back in to the same project, even if another tab is on its way to a different one.
      const { userConfig, projectConfig } = getState();
      pass(adoptSession(isSignedIn ? adopted : { ...adopted, identity: {}, userConfig, projectConfig }));
      // Any other action was meant for the session that has just ended.
      if (endsSession(action)) return pass(action);
      for (const listener of adoptionListeners) listener(isSignedIn, isOtherProject);
      return action;
    };
  };
};

/** A session is nobody's, and so none for other tabs, until the service has told who has signed in. */
function describe(session: Session): string | undefined {
  return selectPerson(session) && JSON.stringify([session.identity?.sessionToken, session.userConfig]);
}

/** Whether both sessions are of one user in one project, who has a new token or has signed in once more. */
function isSameUser(saved: Session, own: Session): boolean {
  const person = selectPerson(saved);
  return person !== undefined && person === selectPerson(own);
}

function readSavedText(): string | null {
  try {
    return localStorage.getItem('state');
  } catch {
    return null;
  }
}
