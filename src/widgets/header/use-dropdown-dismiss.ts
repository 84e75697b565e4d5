import { useEffect } from 'react';
import { useEventCallback } from '../../shared/use-event-callback';

/** Lets the escape key close what hangs open from the header. */
export function useDropdownDismiss(isOpen: boolean, close: () => void) {
  const handleKey = useEventCallback(({ key }: KeyboardEvent) => {
    if (key === 'Escape') close();
  });
  useEffect(() => {
    if (!isOpen) return;
    document.addEventListener('keydown', handleKey);
    return () => document.removeEventListener('keydown', handleKey);
  }, [isOpen, handleKey]);
}
