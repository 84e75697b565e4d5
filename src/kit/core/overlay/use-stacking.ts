import { type RefObject, useLayoutEffect } from 'react';

type LayerKind = 'dialog' | 'popover';

/** The dialogs and the popovers over the page that are shown, the latest last. */
const shown = new Map<HTMLElement, LayerKind>();

/**
 * Tells the styles of each how many were shown after it, as these lie above it wherever they stand in the page. Only
 * the dialogs among them push a popover down beneath the layers of the page around.
 */
export function useStacking(layer: RefObject<HTMLElement | null>, isShown: boolean, kind: LayerKind) {
  useLayoutEffect(() => {
    const element = layer.current;
    if (!isShown || !element) return;
    shown.set(element, kind);
    stack();
    return () => {
      shown.delete(element);
      stack();
    };
  }, [layer, isShown, kind]);
}

function stack() {
  let dialogsAbove = 0;
  for (const [layersAbove, [{ style }, kind]] of [...shown].reverse().entries()) {
    style.setProperty('--layers-above', `${layersAbove}`);
    style.setProperty('--dialogs-above', `${dialogsAbove}`);
    if (kind === 'dialog') dialogsAbove++;
  }
}
