/** In px. Columns stick only while this much room is left for the others to scroll through. */
const MINIMUM_SCROLLABLE_SPACE = 148;

export interface StickyCellState {
  /** The cell borders on columns that have scrolled beneath it. */
  lastInsetInlineStart: boolean;
  lastInsetInlineEnd: boolean;
  offset: { insetInlineStart?: number; insetInlineEnd?: number };
}

export interface StickyColumnsState {
  /** By the column's position; none for a column that scrolls. */
  cellState: ReadonlyArray<StickyCellState | undefined>;
  wrapperState: { scrollPaddingInlineStart: number; scrollPaddingInlineEnd: number };
}

interface StickyLayout {
  columnWidths: readonly number[];
  first: number;
  last: number;
  wrapperWidth: number;
  scrollWidth: number;
  scrollPosition: number;
}

export function getStickyColumnsState({
  columnWidths,
  first,
  last,
  wrapperWidth,
  scrollWidth,
  scrollPosition,
}: StickyLayout): StickyColumnsState {
  const sum = (from: number, to?: number) =>
    columnWidths.slice(from, to).reduce((total, width) => total + width, 0);
  const firstOfEnd = Math.max(columnWidths.length - last, 0);
  const startWidth = sum(0, first);
  const endWidth = sum(firstOfEnd);
  const isEnabled =
    scrollWidth > wrapperWidth && startWidth + endWidth + MINIMUM_SCROLLABLE_SPACE < wrapperWidth;

  return {
    wrapperState: { scrollPaddingInlineStart: startWidth, scrollPaddingInlineEnd: endWidth },
    cellState: columnWidths.map((_, index) => {
      if (!isEnabled || (index >= first && index < firstOfEnd)) return undefined;
      return {
        lastInsetInlineStart: index === first - 1 && scrollPosition > 0,
        lastInsetInlineEnd: index === firstOfEnd && scrollPosition < scrollWidth - wrapperWidth,
        offset: index < first ? { insetInlineStart: sum(0, index) } : { insetInlineEnd: sum(index + 1) },
      };
    }),
  };
}
