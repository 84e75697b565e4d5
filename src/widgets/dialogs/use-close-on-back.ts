import { useEffect } from 'react';
import { getHistory } from '#src/routing/hash-history';
import { useLocation } from '#src/routing/use-location';
import { useEventCallback } from '#src/shared/use-event-callback';

/**
 * Lets the Back button close a dialog that isn't in the address, and leave what is beneath as it is. A dialog
 * that is in the address counts as above it and goes first, unless the caller knows better (`isOnTop`).
 */
export function useCloseOnBack(close: () => void, isOnTop?: boolean) {
  const onBack = useEventCallback(close);
  const isAlone = useLocation().hash === '';
  const holdsBack = isOnTop ?? isAlone;
  useEffect(() => {
    if (holdsBack) return getHistory().blockSteps(onBack);
  }, [holdsBack, onBack]);
}
