import { getLogicalRect, type LogicalRect } from './logical-geometry';

/** The ancestors that cut off or scroll what the element holds, nearest first. The page's body isn't one. */
export function getClippingAncestors(element: Element): HTMLElement[] {
  const ancestors: HTMLElement[] = [];
  const body = element.ownerDocument.body;
  for (let node = element.parentElement; node && node !== body; node = node.parentElement) {
    if (getComputedStyle(node).overflow !== 'visible') ancestors.push(node);
  }
  return ancestors;
}

/**
 * Whether something within the page's main area cuts off or scrolls the element. What scrolls the main area itself
 * scrolls it with the layout's bars, which stay over their share of it.
 */
export function scrollsWithinPage(element: Element): boolean {
  const [nearest] = getClippingAncestors(element);
  return nearest !== undefined && !nearest.contains(element.closest('main, [role="main"]'));
}

interface ClippingOptions {
  excludeClosestParent?: boolean;
  /** Only the viewport counts: the content is fixed to it. */
  expandToViewport?: boolean;
  /** What can be scrolled to counts as room. */
  canExpandOutsideViewport?: boolean;
}

/** The rectangles, nearest first, inside which content placed beside the element can be seen. */
export function getClippingRects(
  element: Element,
  {
    excludeClosestParent = false,
    expandToViewport = false,
    canExpandOutsideViewport = false,
  }: ClippingOptions = {},
): LogicalRect[] {
  const { ownerDocument } = element;
  if (expandToViewport) return [getViewportRect(ownerDocument)];
  const rects = getClippingAncestors(element).map((ancestor): LogicalRect => {
    const rect = getLogicalRect(ancestor);
    if (canExpandOutsideViewport) return { ...rect, blockSize: ancestor.scrollHeight };
    // What it holds ends at its border, which can be a high band.
    const border = Number.parseFloat(getComputedStyle(ancestor).borderBlockEndWidth);
    return { ...rect, blockSize: rect.blockSize - border };
  });
  rects.push(
    canExpandOutsideViewport ? getPageRect(ownerDocument.documentElement) : getViewportRect(ownerDocument),
  );
  return excludeClosestParent ? rects.slice(1) : rects;
}

/** What is seen of the page: a zoomed-in phone or an open keyboard leaves less than the window's size. */
export function getViewportRect({ defaultView }: Document): LogicalRect {
  const { visualViewport, innerWidth, innerHeight } = defaultView ?? window;
  return {
    insetBlockStart: 0,
    insetInlineStart: 0,
    inlineSize: visualViewport?.width ?? innerWidth,
    blockSize: visualViewport?.height ?? innerHeight,
  };
}

/** How far a rectangle sticks out of the window, negative above. Too tall a one is to show its beginning. */
export function getViewportOverflow({
  insetBlockStart,
  blockSize,
}: Pick<LogicalRect, 'insetBlockStart' | 'blockSize'>) {
  const missingBelow = insetBlockStart + blockSize - window.innerHeight;
  if (insetBlockStart < 0) return insetBlockStart;
  if (missingBelow <= 0) return 0;
  return blockSize > window.innerHeight ? insetBlockStart : missingBelow;
}

function getPageRect(root: HTMLElement): LogicalRect {
  const { insetBlockStart, insetInlineStart, inlineSize, blockSize } = getLogicalRect(root);
  return {
    insetBlockStart,
    insetInlineStart,
    inlineSize: Math.max(inlineSize, root.clientWidth),
    blockSize: Math.max(blockSize, root.clientHeight),
  };
}
