import { type RefObject, useLayoutEffect } from 'react';

/** The dialogs and the popovers over the page that are shown, the latest last. */
const shown = new Set<HTMLElement>();

/** Tells the styles of each how many were shown after it, as these lie above it wherever they stand in the page. */
export function useStacking(layer: RefObject<HTMLElement | null>, isShown: boolean) {
  useLayoutEffect(() => {
    const element = layer.current;
    if (!isShown || !element) return;
    shown.add(element);
    stack();
    return () => {
      shown.delete(element);
      stack();
    };
  }, [layer, isShown]);
}

function stack() {
  for (const [index, { style }] of [...shown].reverse().entries())
    style.setProperty('--layers-above', `${index}`);
}
