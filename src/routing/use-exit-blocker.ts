import { useEffect, useRef } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import { getHistory, type Location } from './hash-history';
import { topRoutes } from './routes';

interface ExitBlockerOptions {
  /** There is something to lose. */
  when: boolean;
  /** For edits in a dialog above the page: only a way out of the signed-in program is asked about. */
  allowNavigation?: boolean;
  /** What browsers that still show it add to their own question. */
  reloadText?: string;
  /** A navigation was held back. */
  onHeld: () => void;
}

/**
 * Guards unsaved edits against leaving the page. `proceed` goes where the last held navigation wanted to, to
 * the bare path without its query; after `forget` it goes nowhere.
 */
export function useExitBlocker(options: ExitBlockerOptions) {
  const { when, allowNavigation = false, reloadText = '' } = options;
  const onHeld = useEventCallback(options.onHeld);
  const heldPath = useRef<string>(undefined);
  const unblock = useRef(() => {});

  useEffect(() => {
    if (!when) return;
    const ask = (event: BeforeUnloadEvent) => {
      event.preventDefault();
      event.returnValue = reloadText;
    };
    window.addEventListener('beforeunload', ask);
    return () => window.removeEventListener('beforeunload', ask);
  }, [when, reloadText]);

  useEffect(() => {
    if (!when) return;
    unblock.current = getHistory().block(
      ({ pathname }) => {
        heldPath.current = pathname;
        onHeld();
      },
      allowNavigation ? isTopRoute : isWayOut,
    );
    return () => unblock.current();
  }, [when, allowNavigation, onHeld]);

  return {
    proceed() {
      unblock.current();
      if (heldPath.current) getHistory().replace(heldPath.current);
    },
    forget() {
      heldPath.current = undefined;
    },
  };
}

/** Opening a dialog counts as one. Closing it doesn't, nor does Back to a dialog that was open on the page before. */
function isWayOut({ pathname, hash }: Location, isStep: boolean): boolean {
  const isOnPage = pathname === getHistory().location.pathname;
  return !isOnPage || (!isStep && hash !== '');
}

function isTopRoute({ pathname }: Location): boolean {
  return Object.values(topRoutes).some(({ match }) => match(pathname));
}
