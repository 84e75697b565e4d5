/**
 * Finds what can take the focus within a container, and narrows that down to what the tab key
 * reaches. The selector also matches elements that are hidden or have the tab index -1, which the
 * tabbable functions filter out. Results come in document order, whatever positive tab indexes
 * say, and are read from the page anew at each call.
 */
export const FOCUSABLE_SELECTOR = [
  'button:enabled',
  'select:enabled',
  'textarea:enabled',
  'input:enabled',
  'a[href]',
  'area[href]',
  'summary',
  'iframe',
  'object',
  'embed',
  'audio[controls]',
  'video[controls]',
  '[tabindex]',
  '[contenteditable]',
  '[autofocus]',
].join(',');

export function getFocusableElements(container: Element): HTMLElement[] {
  return [...container.querySelectorAll<HTMLElement>(FOCUSABLE_SELECTOR)];
}

export function getTabbableElements(container: Element): HTMLElement[] {
  return getFocusableElements(container).filter(isTabbable);
}

/**
 * Null when the container has no tab stop, so callers have to allow for that.
 */
export function getFirstTabbable(container: Element): HTMLElement | null {
  return getTabbableElements(container)[0] ?? null;
}

export function getLastTabbable(container: Element): HTMLElement | null {
  return getTabbableElements(container).at(-1) ?? null;
}

/** Whether the tab key reaches the element: nothing does that is hidden or covered. */
function isTabbable(element: HTMLElement): boolean {
  // An element without a box, as under display: none, has no client rects. An invisible one still
  // has them, hence the separate check of its visibility. Being inert is looked up through the
  // ancestors, as it covers all that they contain.
  return (
    element.tabIndex !== -1 &&
    element.getClientRects().length > 0 &&
    getComputedStyle(element).visibility === 'visible' &&
    !element.closest('[inert]')
  );
}

export function scrollIntoViewNearest(
  element: Element | null | undefined,
  options: ScrollIntoViewOptions = { block: 'nearest', inline: 'nearest' },
) {
  element?.scrollIntoView?.(options);
}
