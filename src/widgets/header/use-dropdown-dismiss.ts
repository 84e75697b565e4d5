import { useEffect } from 'react';
import { useEventCallback } from '../../shared/use-event-callback';

/** Lets the escape key close what hangs open from the header. */
export function useDropdownDismiss(isOpen: boolean, close: () => void) {
  const handleKey = useEventCallback(({ key }: KeyboardEvent) => {
    if (key === 'Escape') close();
  });
  useEffect(() => {
    if (!isOpen) return;
    // Before a dialog above it takes the key: once that has closed, the same press would pass for a second one.
    document.addEventListener('keydown', handleKey, true);
    return () => document.removeEventListener('keydown', handleKey, true);
  }, [isOpen, handleKey]);
}
