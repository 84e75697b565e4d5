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

export function getFocusableElements(container: HTMLElement): HTMLElement[] {
  return [...container.querySelectorAll<HTMLElement>(FOCUSABLE_SELECTOR)];
}

/** Those that the tab key reaches. */
export function getTabbableElements(container: HTMLElement): HTMLElement[] {
  return getFocusableElements(container).filter((element) => element.tabIndex !== -1);
}

export function getFirstTabbable(container: HTMLElement): HTMLElement | null {
  return getTabbableElements(container)[0] ?? null;
}

export function getLastTabbable(container: HTMLElement): HTMLElement | null {
  return getTabbableElements(container).at(-1) ?? null;
}

export function scrollIntoViewNearest(
  element: Element | null | undefined,
  options: ScrollIntoViewOptions = { block: 'nearest', inline: 'nearest' },
) {
  element?.scrollIntoView?.(options);
}
