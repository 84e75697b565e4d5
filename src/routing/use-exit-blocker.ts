import { useEffect, useRef } from 'react';
import { useEventCallback } from '../shared/use-event-callback';
import { getHistory } from './hash-history';

interface ExitBlockerOptions {
  /** There is something to lose. */
  when: boolean;
  /** Lets navigation inside the program pass; only reloading and closing the page are still asked about. */
  allowNavigation?: boolean;
  /** What browsers that still show it add to their own question. */
  reloadText?: string;
  /** A navigation was held back. */
  onHeld: () => void;
}

/**
 * Guards unsaved edits against leaving the page. `proceed` goes where the last held navigation wanted to, to
 * the bare path without its query.
 */
export function useExitBlocker(options: ExitBlockerOptions) {
  const { when, allowNavigation = false, reloadText = '' } = options;
  const onHeld = useEventCallback(options.onHeld);
  const heldPath = useRef('/');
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
    if (!when || allowNavigation) return;
    unblock.current = getHistory().block(({ pathname }) => {
      heldPath.current = pathname;
      onHeld();
    });
    return () => unblock.current();
  }, [when, allowNavigation, onHeld]);

  return {
    proceed() {
      unblock.current();
      getHistory().replace(heldPath.current);
    },
  };
}
