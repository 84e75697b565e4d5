import { type KeyboardEvent as ReactKeyboardEvent, useEffect, useRef } from 'react';
import { KeyCodes } from '#src/kit/core/events/keys';
import { useEventCallback } from '#src/shared/use-event-callback';

/**
 * Hears Escape anywhere on the page: who only points at a chart has the focus elsewhere. `afterClosing` hands the
 * focus back once a pinned popover has let go of it.
 */
export function usePopoverClosing(isOpen: () => boolean, onEscape: () => void) {
  const timer = useRef<number>(undefined);
  const onKeyDown = useEventCallback(({ keyCode }: KeyboardEvent) => {
    if (keyCode === KeyCodes.escape) onEscape();
  });

  useEffect(() => {
    document.addEventListener('keydown', onKeyDown);
    return () => {
      document.removeEventListener('keydown', onKeyDown);
      clearTimeout(timer.current);
    };
  }, [onKeyDown]);

  return {
    afterClosing(refocus: () => void) {
      timer.current = window.setTimeout(refocus, 0);
    },
    /** For the keys in the plot. */
    closeOnEscape(event: ReactKeyboardEvent) {
      if (event.keyCode !== KeyCodes.escape || !isOpen()) return;
      // Else a dialog around the chart would close with the popover.
      event.stopPropagation();
      onEscape();
    },
  };
}
