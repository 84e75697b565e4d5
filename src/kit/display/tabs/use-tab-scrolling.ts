import { type RefObject, useEffect, useLayoutEffect, useState } from 'react';
import { getLogicalScrollInlineStart, isRightToLeft } from '#src/kit/core/dom/logical-geometry';
import { useContainerMeasure } from '#src/kit/core/dom/use-size-observer';
import { useUpdateEffect } from '#src/kit/core/hooks/use-update-effect';
import { prefersNoMotion } from '#src/kit/core/looks/mode-classes';

/** How much of the view one step scrolls. The rest stays, to show where one was. */
const PAGE_SHARE = 0.75;
const TAB_MARGIN = 2;

/** Scrolls a list of tabs that doesn't fit its row, and keeps the active tab in view. */
export function useTabScrolling(
  listRef: RefObject<HTMLElement | null>,
  getActiveTab: () => HTMLElement | null | undefined,
  activeTabId: string,
  tabs: readonly unknown[],
) {
  const [rowWidth, rowRef] = useContainerMeasure(({ contentBoxWidth }) => contentBoxWidth);
  const [overflows, setOverflows] = useState(false);
  const [canScrollBack, setCanScrollBack] = useState(false);
  const [canScrollOn, setCanScrollOn] = useState(false);

  function measure() {
    const list = listRef.current;
    if (!list) return;
    const scrolled = getLogicalScrollInlineStart(list);
    // The scroll buttons' own room would be the list's without them.
    const buttonWidth = (list.previousElementSibling as HTMLElement | null)?.offsetWidth ?? 0;
    setOverflows(list.scrollWidth > list.offsetWidth + 2 * buttonWidth);
    setCanScrollBack(scrolled > 0);
    // Each of the widths is rounded, so the end may seem a pixel away.
    setCanScrollOn(scrolled + 1 < list.scrollWidth - list.offsetWidth);
  }

  function showActiveTab(smoothly: boolean) {
    const list = listRef.current;
    const tab = getActiveTab();
    if (!list || !tab) return;
    const showingStart = Math.min(list.scrollLeft, tab.offsetLeft - TAB_MARGIN);
    const showingEnd = tab.offsetLeft + tab.offsetWidth - list.offsetWidth + TAB_MARGIN;
    scrollList(list, Math.max(showingStart, showingEnd), smoothly);
  }

  function scrollPage(direction: 1 | -1) {
    const list = listRef.current;
    if (!list) return;
    const target = getLogicalScrollInlineStart(list) + direction * Math.ceil(list.clientWidth * PAGE_SHARE);
    const distance = Math.max(0, Math.min(target, list.scrollWidth - list.offsetWidth));
    scrollList(list, isRightToLeft(list) ? -distance : distance, true);
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: these change the sizes that are read.
  useLayoutEffect(measure, [rowWidth, tabs, overflows]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: these move the active tab.
  useEffect(() => {
    const frame = requestAnimationFrame(() => showActiveTab(false));
    return () => cancelAnimationFrame(frame);
  }, [overflows, rowWidth, tabs.length]);
  useUpdateEffect(() => showActiveTab(true), [activeTabId]);

  return { rowRef, rowWidth, overflows, canScrollBack, canScrollOn, measure, scrollPage };
}

function scrollList(list: HTMLElement, left: number, smoothly: boolean) {
  list.scrollTo({ left, behavior: smoothly && !prefersNoMotion(list) ? 'smooth' : 'instant' });
}
