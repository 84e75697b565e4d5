import { useEffect } from 'react';
import { useLocation } from '#src/routing/use-location';
import { createSharedState } from '#src/shared/shared-state';

/** One for each caller on screen. */
const votes = createSharedState<{ enabled: boolean }[]>([]);

/**
 * Called by a page that a prompt to update may interrupt. A part of such a page passes false while the user is
 * busy in it, and outweighs the page.
 */
export function useAllowInAppUpdate(enabled = true): void {
  useEffect(() => {
    const vote = { enabled };
    votes.set([...votes.get(), vote]);
    return () => votes.set(votes.get().filter((other) => other !== vote));
  }, [enabled]);
}

/** Whether a prompt to update may appear now; never over a dialog that the address names. */
export function useIsInAppUpdateAllowed(): boolean {
  const { hash } = useLocation();
  const cast = votes.useValue();
  return !hash && cast.length > 0 && cast.every(({ enabled }) => enabled);
}
