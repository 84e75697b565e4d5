import { useEffect, useSyncExternalStore } from 'react';
import { useLocation } from '../routing/use-location';

/** One for each caller on screen. */
const votes = new Set<{ enabled: boolean }>();
const listeners = new Set<() => void>();

/**
 * Called by a page that a prompt to update may interrupt. A part of such a page passes false while the user is
 * busy in it, and outweighs the page.
 */
export function useAllowInAppUpdate(enabled = true): void {
  useEffect(() => {
    const vote = { enabled };
    votes.add(vote);
    announce();
    return () => {
      votes.delete(vote);
      announce();
    };
  }, [enabled]);
}

/** Whether a prompt to update may appear now; never over a dialog that the address names. */
export function useIsInAppUpdateAllowed(): boolean {
  const { hash } = useLocation();
  const isAgreed = useSyncExternalStore(
    listen,
    () => votes.size > 0 && [...votes].every(({ enabled }) => enabled),
  );
  return isAgreed && !hash;
}

function listen(listener: () => void) {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

function announce() {
  for (const listener of listeners) listener();
}
