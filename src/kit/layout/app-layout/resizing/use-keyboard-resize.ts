import type { KeyboardEvent } from 'react';
import { routeKeyPress } from '#src/kit/core/events/keys';
import type { ResizeSettings } from './resize-settings';

/** In px. */
const arrowStep = 10;
const pageStep = 60;

/** The key handler of a panel's resize handle. */
export function useKeyboardResize({ position, panelRef, onResize }: ResizeSettings) {
  return (event: KeyboardEvent) => {
    const isBottom = position === 'bottom';
    const panel = panelRef.current;
    // Measured on its way to another size, the panel would swallow quick key presses.
    for (const glide of panel?.getAnimations() ?? []) glide.finish();
    const size = (isBottom ? panel?.clientHeight : panel?.clientWidth) ?? 0;
    // Up and towards the end enlarge a panel at the bottom, and narrow one at the side.
    const step = isBottom ? arrowStep : -arrowStep;
    let isKnown = true;
    routeKeyPress(event, {
      onBlockStart: () => onResize(size + step),
      onInlineEnd: () => onResize(size + step),
      onBlockEnd: () => onResize(size - step),
      onInlineStart: () => onResize(size - step),
      onPageUp: () => onResize(size + pageStep),
      onPageDown: () => onResize(size - pageStep),
      onHome: () => onResize(isBottom ? window.innerHeight : window.innerWidth),
      onEnd: () => onResize(0),
      onDefault: () => {
        isKnown = false;
      },
    });
    if (!isKnown) return;
    event.preventDefault();
    event.stopPropagation();
  };
}
