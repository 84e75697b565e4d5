import { isHtmlElement } from './nodes';

/** A rectangle in the page's own direction of writing, in px. */
export interface LogicalRect {
  insetBlockStart: number;
  insetInlineStart: number;
  inlineSize: number;
  blockSize: number;
}

export function isRightToLeft(element: Element | null | undefined): boolean {
  return element ? getComputedStyle(element).direction === 'rtl' : false;
}

/** The element's place in the viewport. In right-to-left pages the inline start is the right edge. */
export function getLogicalRect(
  element: Element,
): LogicalRect & { insetBlockEnd: number; insetInlineEnd: number } {
  const { top, bottom, left, right, width, height } = element.getBoundingClientRect();
  const insetInlineStart = isRightToLeft(element) ? document.documentElement.clientWidth - right : left;
  return {
    blockSize: height,
    inlineSize: width,
    insetBlockStart: top,
    insetBlockEnd: bottom,
    insetInlineStart,
    insetInlineEnd: insetInlineStart + width,
  };
}

/** The element's distance from the inline start of its offset parent. */
export function getLogicalOffsetInlineStart(element: HTMLElement): number {
  if (!isRightToLeft(element)) return element.offsetLeft;
  return (element.offsetParent?.clientWidth ?? 0) - element.offsetWidth - element.offsetLeft;
}

/** How far the element is scrolled from its inline start. Zoomed pages scroll by fractions of a pixel. */
export function getLogicalScrollInlineStart(element: Element): number {
  return isRightToLeft(element) ? -Math.floor(element.scrollLeft) : Math.ceil(element.scrollLeft);
}

export function getLogicalClientX(event: { clientX: number }, rightToLeft: boolean): number {
  return rightToLeft ? document.documentElement.clientWidth - event.clientX : event.clientX;
}

export function getLogicalPageX(event: { pageX: number; target: EventTarget | null }): number {
  const rightToLeft = isHtmlElement(event.target) && isRightToLeft(event.target);
  return rightToLeft ? document.documentElement.clientWidth - event.pageX : event.pageX;
}
