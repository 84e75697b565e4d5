import { useEffect } from 'react';
import { getHistory } from '#src/routing/hash-history';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useIsMobile } from '#src/store/use-is-mobile';
import { useCloseOnBack } from '../dialogs/use-close-on-back';

/**
 * Lets the escape key and the Back button close what hangs open: a drop-down, or what covers a phone's page. That
 * also goes when a tapped push or link leads to another page.
 */
export function useDropdownDismiss(isOpen: boolean, close: () => void) {
  const isMobile = useIsMobile();
  const handleKey = useEventCallback(({ key }: KeyboardEvent) => {
    if (key === 'Escape') close();
  });
  const dismiss = useEventCallback(() => close());
  // A phone's Back takes away what is on top, and nothing that was typed beneath it.
  useCloseOnBack(close, isOpen && isMobile);
  useEffect(() => {
    if (!isOpen) return;
    // Before a dialog above it takes the key: once that has closed, the same press would pass for a second one.
    document.addEventListener('keydown', handleKey, true);
    if (!isMobile) window.addEventListener('popstate', dismiss);
    const { pathname } = getHistory().location;
    const stopListening = getHistory().listen(() => {
      if (isMobile && getHistory().location.pathname !== pathname) dismiss();
    });
    return () => {
      stopListening();
      document.removeEventListener('keydown', handleKey, true);
      window.removeEventListener('popstate', dismiss);
    };
  }, [isOpen, isMobile, handleKey, dismiss]);
}
