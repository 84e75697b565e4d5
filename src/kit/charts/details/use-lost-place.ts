import { useEffect } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';

/**
 * Closes a popover when new data has no place for it. Left open, it would keep the pointer out, come back with its
 * place, and take the focus then.
 */
export function useLostPlace(isLost: boolean, close: () => void) {
  const onLost = useEventCallback(close);
  useEffect(() => {
    if (isLost) onLost();
  });
}
