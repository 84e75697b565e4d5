import { isAnyOf, type Middleware } from '@reduxjs/toolkit';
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

const endsSession = isAnyOf(signOut, updateUserConfig);

export const countSessions: Middleware = () => (next) => (action) => {
  if (endsSession(action)) session += 1;
  return next(action);
};
