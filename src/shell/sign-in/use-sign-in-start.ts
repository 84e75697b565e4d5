import { useEffect } from 'react';
import { useEventCallback } from '../../shared/use-event-callback';
import type { SsoFederation } from './use-sso-federation';

/** Starts a sign-in whenever nobody is signed in and none is under way. */
export function useSignInStart(
  { isAuthenticated, federationState }: SsoFederation,
  start: () => void,
  isHeldBack: boolean,
) {
  const startLatest = useEventCallback(start);
  const isDue = !isHeldBack && !isAuthenticated && federationState === 'Initial';
  useEffect(() => {
    if (!isDue) return;
    // A tick later: the link that opened the program may set it up for another project first.
    const timer = setTimeout(startLatest);
    return () => clearTimeout(timer);
  }, [isDue, startLatest]);
}
