import { useEffect } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';

/**
 * Makes a group of tooltips of which the page shows one at a time. Each member calls the hook: opening one closes
 * the one before, and Escape closes it wherever the focus is.
 */
export function createExclusiveTooltipHook() {
  const open = new Set<() => void>();
  const closeAll = () => {
    for (const close of [...open]) close();
  };
  const closeOnEscape = ({ key }: KeyboardEvent) => {
    if (key === 'Escape') closeAll();
  };

  // biome-ignore lint/correctness/noComponentHookFactories: made once for each group.
  return function useExclusiveTooltip(isOpen: boolean, onClose: () => void) {
    const close = useEventCallback(onClose);
    useEffect(() => {
      if (!isOpen) return;
      closeAll();
      open.add(close);
      document.addEventListener('keydown', closeOnEscape);
      return () => {
        open.delete(close);
        if (open.size === 0) document.removeEventListener('keydown', closeOnEscape);
      };
    }, [isOpen, close]);
  };
}
