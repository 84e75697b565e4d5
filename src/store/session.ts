import { createAction, isAnyOf, type Middleware } from '@reduxjs/toolkit';
import { signOut } from './slices/identity';
import { updateUserConfig } from './slices/user-config';

let session = 0;

/**
 * Names the session that runs now. A sign-out or a switch of project begins another one: whoever waits for
 * something notes the session first and drops what comes after its end.
 */
export function currentSession(): number {
  return session;
}

/** Another tab has signed in or out: the slices that it saved take the place of all that this one holds. */
export const adoptSession = createAction<object>('session/adopt');

export const endsSession = isAnyOf(signOut, updateUserConfig, adoptSession);

export const countSessions: Middleware = () => (next) => (action) => {
  if (endsSession(action)) session += 1;
  return next(action);
};
