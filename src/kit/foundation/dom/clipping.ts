/** A rectangle in the page's own direction of writing, in px. */
export interface LogicalRect {
  insetBlockStart: number;
  insetInlineStart: number;
  inlineSize: number;
  blockSize: number;
}

/** The ancestors that cut off or scroll what the element holds, nearest first. The page's body isn't one. */
export function getClippingAncestors(element: Element): HTMLElement[] {
  const ancestors: HTMLElement[] = [];
  const body = element.ownerDocument.body;
  for (let node = element.parentElement; node && node !== body; node = node.parentElement) {
    if (getComputedStyle(node).overflow !== 'visible') ancestors.push(node);
  }
  return ancestors;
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
  const rects = getClippingAncestors(element).map((ancestor) => {
    const { top, left, width, height } = ancestor.getBoundingClientRect();
    return {
      insetBlockStart: top,
      insetInlineStart: left,
      inlineSize: width,
      blockSize: canExpandOutsideViewport ? ancestor.scrollHeight : height,
    };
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
  const { top, left, width, height } = root.getBoundingClientRect();
  return {
    insetBlockStart: top,
    insetInlineStart: left,
    inlineSize: Math.max(width, root.clientWidth),
    blockSize: Math.max(height, root.clientHeight),
  };
}
