import { createAction, isAnyOf, type Middleware } from '@reduxjs/toolkit';
import { type Identity, signOut, updateAuthIdentity } from './slices/identity';
import { updateUserConfig } from './slices/user-config';

let session = 0;
let isSigningIn = false;

/**
 * Names the session that runs now. A sign-out or a switch of project begins another one: whoever waits for
 * something notes the session first and drops what comes after its end.
 */
export function currentSession(): number {
  return session;
}

/**
 * True from the first step of a sign-in until the service has told who has signed in. Meanwhile this tab stands
 * apart: it leaves alone what the other tabs share, and they can't end or replace what it has begun.
 */
export function isTabSigningIn(): boolean {
  return isSigningIn;
}

/** This tab sets out to sign somebody in. */
export const beginSignIn = createAction('session/begin');

/** What happens in this tab concerns all others, whether or not it is known who has signed in here. */
export const speakForAllTabs = createAction('session/speakForAll');

/** Another tab has signed in or out: the slices that it saved take the place of all that this one holds. */
export const adoptSession = createAction<object>('session/adopt');

export const endsSession = isAnyOf(signOut, updateUserConfig, adoptSession);

export const startsSignIn = isAnyOf(beginSignIn, updateUserConfig);

const endsSignIn = isAnyOf(speakForAllTabs, adoptSession);

export const watchSession: Middleware<object, { identity: Identity }> = ({ getState }) => {
  const { sessionToken, user } = getState().identity;
  // The page was loaded again before the service had told.
  isSigningIn = Boolean(sessionToken && !user);
  return (next) => (action) => {
    if (endsSession(action)) session += 1;
    if (startsSignIn(action)) isSigningIn = true;
    if (endsSignIn(action) || (updateAuthIdentity.match(action) && action.payload.user)) isSigningIn = false;
    return next(action);
  };
};
