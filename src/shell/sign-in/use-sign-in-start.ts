import { useEffect } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import type { SsoFederation } from './use-sso-federation';

/** Starts a sign-in whenever nobody is signed in and none is under way. */
export function useSignInStart(
  { isAuthenticated, federationState, failToStart }: SsoFederation,
  start: () => Promise<void>,
  isHeldBack: boolean,
) {
  const startLatest = useEventCallback(() => {
    // What follows the first request may fail too: a storage is full, or a browser doesn't open.
    start().catch(failToStart);
  });
  const isDue = !isHeldBack && !isAuthenticated && federationState === 'Initial';
  useEffect(() => {
    if (!isDue) return;
    // A tick later: the link that opened the program may set it up for another project first.
    const timer = setTimeout(startLatest);
    return () => clearTimeout(timer);
  }, [isDue, startLatest]);
}
