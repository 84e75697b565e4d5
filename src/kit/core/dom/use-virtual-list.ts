import {
  observeElementOffset,
  observeElementRect,
  useVirtualizer,
  type VirtualItem,
} from '@tanstack/react-virtual';
import { type RefCallback, type RefObject, useLayoutEffect, useRef } from 'react';
import { flushSync } from 'react-dom';

interface VirtualListOptions {
  items: readonly object[];
  /** The element that scrolls. */
  parentRef: RefObject<HTMLElement | null>;
  /** A row's height in px until it is measured. Another function has all rows measured anew. */
  estimateSize: (index: number) => number;
}

export interface VirtualListItem extends VirtualItem {
  /** For the row's element, which names its index in `data-index`. */
  measureRef: RefCallback<HTMLElement>;
}

const OVERSCAN = 5;
/** Stops a row whose size never settles, as when it brings and removes a scrollbar in turns. */
const MAX_MEASUREMENTS = 100;

/** Tells which rows of a long list are in sight, and where they lie. */
export function useVirtualList({ items, parentRef, estimateSize }: VirtualListOptions) {
  const measurements = useRef(new Map<object | undefined, { count: number; size: number }>());

  function measureRow(row: HTMLElement): number {
    const item = items[Number(row.dataset.index)];
    const last = measurements.current.get(item);
    if (last && last.count >= MAX_MEASUREMENTS) return last.size;
    measurements.current.set(item, { count: (last?.count ?? 0) + 1, size: row.offsetHeight });
    return row.offsetHeight;
  }

  const virtualizer = useVirtualizer<HTMLElement, HTMLElement>({
    count: items.length,
    getScrollElement: () => parentRef.current,
    estimateSize,
    overscan: OVERSCAN,
    measureElement: measureRow,
    // A list whose height is not limited yet, as in a dropdown about to be placed, would show all its rows.
    observeElementRect: (instance, report) =>
      observeElementRect(instance, ({ width, height }) =>
        report({ width, height: Math.min(height, window.innerHeight) }),
      ),
    // The way to a row ends where nothing moves for two frames, so the rows on it are drawn and measured at once. The
    // virtualizer's own `useFlushSync` would ask for that also while React is rendering, where it can't be had.
    useFlushSync: false,
    observeElementOffset: (instance, report) =>
      observeElementOffset(instance, (...position) => flushSync(() => report(...position))),
  });
  const visible = virtualizer.getVirtualItems();

  // After a change of any of these, rows may have another size for a good reason.
  useLayoutEffect(
    () => measurements.current.clear(),
    [visible[0]?.index, visible.length, items, estimateSize],
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new estimate makes the sizes void.
  useLayoutEffect(() => {
    virtualizer.measure();
    // Lays the rows out by the estimate. Those on the page would keep it, as their size doesn't change.
    virtualizer.getTotalSize();
    const rows = [...virtualizer.elementsCache.values()].filter((row) => row.isConnected);
    for (const row of rows) virtualizer.resizeItem(Number(row.dataset.index), measureRow(row));
  }, [estimateSize]);

  return {
    virtualItems: visible.map(
      (item): VirtualListItem => ({ ...item, measureRef: virtualizer.measureElement }),
    ),
    totalSize: virtualizer.getTotalSize(),
    scrollToIndex: virtualizer.scrollToIndex,
  };
}
