/*
 * Works out which outer columns are pinned, and at what offsets, from the measured widths and
 * scroll position, and writes the result to the cells as classes and insets. One update function
 * serves renders, resizes and scroll events. The states written last are kept in a ref, which lets
 * a scroll skip unchanged columns and lets rendering cells ask for the same styles.
 */
import { clsx } from 'clsx';
import { type CSSProperties, type RefObject, useEffect, useLayoutEffect, useMemo, useRef } from 'react';
import { getLogicalScrollInlineStart } from '#src/kit/core/dom/logical-geometry';
import { useKitStyles } from '#src/kit/core/registration/kit-build';
import { isSameData } from '#src/shared/is-same-data';
import { useEventCallback } from '#src/shared/use-event-callback';
import sheet from './sticky.module.css';
import { getStickyColumnsState, type StickyCellState, type StickyColumnsState } from './sticky-cell-states';
import { getHeadCells, useHeadObserver } from './use-head-observer';

export interface StickyColumns {
  /** What a cell renders with, so that a render agrees with what was written to it directly. */
  getCellStyles(colIndex: number): { className: string; style: CSSProperties } | undefined;
}

interface StickyColumnsOptions {
  wrapper: RefObject<HTMLElement | null>;
  table: RefObject<HTMLTableElement | null>;
  /** Holds the sticky copy of the head, if there is one. */
  headCopy: RefObject<HTMLElement | null>;
  /**
   * Counts cells from the start of the row, so a selection column has to be included by the
   * caller.
   */
  first: number;
  last: number;
}

/** Pins the outer columns of a table that scrolls sideways. Scrolling writes to the cells and renders nothing. */
export function useStickyColumns({
  wrapper,
  table,
  headCopy,
  first,
  last,
}: StickyColumnsOptions): StickyColumns {
  const styles = useKitStyles(sheet);
  const cellStates = useRef<StickyColumnsState['cellState']>([]);
  const isRequested = first + last > 0;

  const update = useEventCallback((hasRendered: boolean) => {
    const scroller = wrapper.current;
    // After the request has ended, old states may still be on the cells, so the update goes on
    // until none is left.
    if (!scroller || !table.current || !(isRequested || cellStates.current.some(Boolean))) return;
    // All measuring comes before the writes below, so one update does not force a second layout
    // halfway.
    const { cellState, wrapperState } = getStickyColumnsState({
      columnWidths: getHeadCells(table.current).map((cell) => cell.getBoundingClientRect().width),
      first,
      last,
      wrapperWidth: scroller.clientWidth,
      scrollWidth: table.current.offsetWidth,
      scrollPosition: getLogicalScrollInlineStart(scroller),
    });
    // Keeps a cell that takes the focus clear of the pinned ones.
    scroller.style.scrollPaddingInline = `${wrapperState.scrollPaddingInlineStart}px ${wrapperState.scrollPaddingInlineEnd}px`;

    const rows = [...table.current.rows, ...(headCopy.current?.querySelectorAll('tr') ?? [])];
    for (const [index, state] of cellState.entries()) {
      // A render may have moved cells to other columns.
      if (!hasRendered && isSameData(state, cellStates.current[index])) continue;
      // A row with another number of cells, such as one cell spanning all columns, is passed over,
      // as its indexes do not match the columns.
      for (const { cells } of rows) {
        if (cells.length === cellState.length && cells[index]) writeCellState(cells[index], state, styles);
      }
    }
    // Replaced only after the loop, which compares with the previous states.
    cellStates.current = cellState;
  });

  // Runs before the browser paints, so a new or moved cell is not seen without its pinning.
  useLayoutEffect(() => update(true));
  useHeadObserver(table, wrapper, isRequested, () => update(false));
  useEffect(() => {
    if (!isRequested) return;
    const listening = new AbortController();
    // The controller itself serves as the options object: the listener takes its signal, and abort
    // removes it.
    wrapper.current?.addEventListener('scroll', () => update(false), listening);
    return () => listening.abort();
  }, [isRequested, wrapper, update]);

  // The object stays the same while the styles do, so a scroll gives cells no new props; the ref
  // supplies the current states.
  return useMemo(
    () => ({
      getCellStyles(colIndex) {
        const state = cellStates.current[colIndex];
        return state && { className: clsx(getStickyCellClasses(styles, state)), style: state.offset };
      },
    }),
    [styles],
  );
}

type Styles = Readonly<Record<string, string>>;

/**
 * Without a state every class is off, which is how a cell loses its pinning.
 */
function getStickyCellClasses(styles: Styles, state: StickyCellState | undefined): Record<string, boolean> {
  return {
    [`${styles['sticky-cell']}`]: Boolean(state),
    [`${styles['sticky-cell-last-inline-start']}`]: Boolean(state?.lastInsetInlineStart),
    [`${styles['sticky-cell-last-inline-end']}`]: Boolean(state?.lastInsetInlineEnd),
  };
}

function writeCellState(cell: HTMLElement, state: StickyCellState | undefined, styles: Styles) {
  for (const [name, isOn] of Object.entries(getStickyCellClasses(styles, state)))
    cell.classList.toggle(name, isOn);
  // Both sides are written each time. A cell that moves from the start to the end of the row would
  // otherwise keep its old inset; an empty string removes it.
  for (const side of ['insetInlineStart', 'insetInlineEnd'] as const) {
    const offset = state?.offset[side];
    cell.style[side] = offset === undefined ? '' : `${offset}px`;
  }
}
