import { getClippingAncestors } from '#src/kit/core/dom/clipping';
import { getLogicalClientX, getLogicalRect, isRightToLeft } from '#src/kit/core/dom/logical-geometry';
import { trackPointer } from '#src/kit/core/events/track-pointer';

/** While the pointer is beyond the end of what scrolls, the column grows by a step (px) at every interval (ms). */
const RESIZER_AUTO_SCROLL_INTERVAL = 10;
const RESIZER_AUTO_SCROLL_STEP = 5;

interface ResizeDrag {
  onWidth(width: number): void;
  onEnd(): void;
}

/** Has the end of a header cell follow the pointer until it is released. Returns a function that stops this. */
export function followPointer(cell: HTMLElement, { onWidth, onEnd }: ResizeDrag): () => void {
  const [scrollParent = document.documentElement] = getClippingAncestors(cell);
  const bounds = getLogicalRect(scrollParent);
  const rightToLeft = isRightToLeft(cell);
  let growth: number | undefined;
  let hasMoved = false;

  function grow() {
    onWidth(getHeaderWidth(cell) + RESIZER_AUTO_SCROLL_STEP);
    scrollParent.scrollLeft += rightToLeft ? -RESIZER_AUTO_SCROLL_STEP : RESIZER_AUTO_SCROLL_STEP;
  }
  function resizeTo(x: number) {
    if (x > bounds.insetInlineStart) onWidth(x - getLogicalRect(cell).insetInlineStart);
  }
  function move(event: PointerEvent) {
    hasMoved = true;
    clearInterval(growth);
    const x = getLogicalClientX(event, rightToLeft);
    if (x > bounds.insetInlineEnd) growth = window.setInterval(grow, RESIZER_AUTO_SCROLL_INTERVAL);
    else resizeTo(x);
  }
  function end(event: PointerEvent) {
    // A plain click lies a little before the cell's end, and isn't meant to move it there.
    if (hasMoved && event.type === 'pointerup') resizeTo(getLogicalClientX(event, rightToLeft));
    onEnd();
  }

  const stop = trackPointer({ onMove: move, onEnd: end });
  return () => {
    clearInterval(growth);
    stop();
  };
}

export function getHeaderWidth(element: HTMLElement | null): number {
  return element?.closest('th')?.getBoundingClientRect().width ?? 0;
}
