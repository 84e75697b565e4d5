import { type RefObject, useLayoutEffect } from 'react';

/** The dialogs that are shown, the latest last. */
const shown = new Set<HTMLElement>();

/** Tells each dialog's styles how many were shown after it, as these lie above it wherever they stand in the page. */
export function useStacking(dialog: RefObject<HTMLElement | null>, isShown: boolean) {
  useLayoutEffect(() => {
    const element = dialog.current;
    if (!isShown || !element) return;
    shown.add(element);
    stack();
    return () => {
      shown.delete(element);
      stack();
    };
  }, [dialog, isShown]);
}

function stack() {
  for (const [index, { style }] of [...shown].reverse().entries())
    style.setProperty('--dialogs-above', `${index}`);
}
