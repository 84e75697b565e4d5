/*
 * Measures how far an edge of the sticky header reaches past the top of an element, and scrolls
 * the first clipping ancestor, or the window if there is none, back by that distance.
 */
import { getClippingAncestors } from '#src/kit/core/dom/clipping';

/** Scrolls what a collection's sticky header covers back into view. */
export function stickyHeaderScrollActions(collection: HTMLElement | null, header: HTMLElement | null) {
  function scrollOutFromUnder(edge: 'top' | 'bottom', element: HTMLElement | null) {
    if (!collection || !header || !element) return;
    const covered = header.getBoundingClientRect()[edge] - element.getBoundingClientRect().top;
    const [scroller = window] = getClippingAncestors(collection);
    // With the header's bottom at 120 and an item's top at 90, 30 pixels are covered and the
    // scroller goes back by 30. An element that is not covered causes no scrolling.
    if (covered > 0) scroller.scrollBy({ top: -covered });
  }
  return {
    scrollToTop: () => scrollOutFromUnder('top', collection),
    scrollToItem: (item: HTMLElement | null) => scrollOutFromUnder('bottom', item),
  };
}
