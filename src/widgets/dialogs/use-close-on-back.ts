import { useEffect } from 'react';
import { getHistory } from '#src/routing/hash-history';
import { useLocation } from '#src/routing/use-location';
import { useEventCallback } from '#src/shared/use-event-callback';

/** Lets the Back button close a dialog that isn't in the address, and leave the page beneath as it is. */
export function useCloseOnBack(close: () => void) {
  const onBack = useEventCallback(close);
  // A dialog above it that is in the address goes first.
  const isOnTop = useLocation().hash === '';
  useEffect(() => {
    if (isOnTop) return getHistory().block(onBack, (_, isStep) => isStep);
  }, [isOnTop, onBack]);
}
