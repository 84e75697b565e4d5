import { useEffect } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';

/** Lets the escape key and the Back button close what hangs open from the header. */
export function useDropdownDismiss(isOpen: boolean, close: () => void) {
  const handleKey = useEventCallback(({ key }: KeyboardEvent) => {
    if (key === 'Escape') close();
  });
  const handleBack = useEventCallback(() => close());
  useEffect(() => {
    if (!isOpen) return;
    // Before a dialog above it takes the key: once that has closed, the same press would pass for a second one.
    document.addEventListener('keydown', handleKey, true);
    // On a phone it would go on covering the page that Back has led to.
    window.addEventListener('popstate', handleBack);
    return () => {
      document.removeEventListener('keydown', handleKey, true);
      window.removeEventListener('popstate', handleBack);
    };
  }, [isOpen, handleKey, handleBack]);
}
