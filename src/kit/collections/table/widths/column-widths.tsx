/*
 * Keeps the widths of a table's columns and hands them to the head through a context. Until the
 * columns are resizable and measured, the styles come straight from the definitions; from then on
 * a map from column id to pixels decides. Resizers write to it through `updateColumn`, and
 * `getColumnStyles` turns it back into styles, with the last column taking up the space left over.
 * `getChangedWidths` makes the list that is reported outside.
 */
import {
  type CSSProperties,
  createContext,
  type ReactNode,
  type RefObject,
  useLayoutEffect,
  useMemo,
  useState,
} from 'react';
import { useSizeObserver } from '#src/kit/core/dom/use-size-observer';
import { type ColumnId, getColumnId } from '../columns';

/** In px. Also the least width of a column that names none. */
export const DEFAULT_COLUMN_WIDTH = 120;

export type ColumnWidths = ReadonlyMap<ColumnId, number>;
type ColumnSizes = Pick<CSSProperties, 'width' | 'minWidth' | 'maxWidth'>;

interface ColumnWidthsControl {
  columnWidths: ColumnWidths;
  getColumnStyles(columnId: ColumnId): ColumnSizes;
  updateColumn(columnId: ColumnId, width: number): void;
}

/**
 * Without a provider cells get no sizes and updates are ignored, so a header cell can be drawn on
 * its own.
 */
export const ColumnWidthsContext = createContext<ColumnWidthsControl>({
  columnWidths: new Map(),
  getColumnStyles: () => ({}),
  updateColumn() {},
});

interface ColumnWidthsProviderProps {
  /**
   * Must be in the order of the cells in the head's first row, as widths are measured by position.
   */
  visibleColumns: ReadonlyArray<ColumnSizes & { id: ColumnId }>;
  resizableColumns: boolean;
  containerRef: RefObject<HTMLElement | null>;
  tableRef: RefObject<HTMLTableElement | null>;
  children: ReactNode;
}

/** Owns the columns' widths. Only the head reads them, so a resize draws no row anew. */
export function ColumnWidthsProvider({
  visibleColumns,
  resizableColumns,
  containerRef,
  tableRef,
  children,
}: ColumnWidthsProviderProps) {
  const [columnWidths, setColumnWidths] = useState<ColumnWidths>(new Map());
  const [containerWidth, setContainerWidth] = useState(0);
  useSizeObserver(containerRef, ({ contentBoxWidth }) => setContainerWidth(contentBoxWidth));
  // False in the first render even for resizable columns, so that the browser lays them out by
  // their definitions and there is something to measure.
  const hasWidths = resizableColumns && columnWidths.size > 0;

  // biome-ignore lint/correctness/useExhaustiveDependencies: columns that come later aren't measured.
  useLayoutEffect(() => {
    // Switching resizing off keeps the map but leaves it unused; switching it on again measures
    // afresh and drops the earlier widths.
    if (!resizableColumns) return;
    const cells = tableRef.current?.tHead?.rows[0]?.cells;
    const widths = visibleColumns.map(({ id, width, minWidth }, index) => {
      const isLast = index === visibleColumns.length - 1;
      // The last column is stretched to fill the table, so its measured width would be too large
      // and counts as 0. Its own or its least width then decides.
      const laidOut = isLast ? 0 : (cells?.[index]?.getBoundingClientRect().width ?? DEFAULT_COLUMN_WIDTH);
      // A numeric width goes before the measured one, and the least width limits both. A width of
      // 100 with a least width of 150 gives 150. A column with neither that is laid out at 90
      // gives 120, the default least width.
      return [id, Math.max(toPixels(width, laidOut), toPixels(minWidth, toPixels(width)))] as const;
    });
    setColumnWidths(new Map(widths));
  }, [resizableColumns]);

  // A column that is shown later has no entry and takes its defined width, or 120.
  const getWidth = ({ id, width }: ColumnSizes & { id: ColumnId }) => columnWidths.get(id) ?? toPixels(width);
  const findColumn = (columnId: ColumnId) => visibleColumns.find(({ id }) => id === columnId);

  function getColumnStyles(columnId: ColumnId): ColumnSizes {
    const column = findColumn(columnId);
    if (!column) return {};
    const { width, minWidth, maxWidth } = column;
    // In a resizable table `maxWidth` is dropped, as it would stop a column from growing.
    if (!hasWidths) return { width, minWidth, maxWidth: resizableColumns ? undefined : maxWidth };
    const totalWidth = visibleColumns.reduce((sum, other) => sum + getWidth(other), 0);
    // Widths of 200, 210 and 200 make 610. In a container of 800 the last column gets `auto` and
    // fills 390; in one of 600 it keeps its 200 and the table is wider than its container.
    const fillsTheRest = column === visibleColumns.at(-1) && containerWidth > totalWidth;
    return { width: fillsTheRest ? 'auto' : getWidth(column), minWidth };
  }

  function updateColumn(columnId: ColumnId, asked: number) {
    // The least width is enforced here, whatever the resizer asks for: 170 with a least width of
    // 180 is stored as 180, and a column that names none stops at 120.
    const width = Math.max(asked, toPixels(findColumn(columnId)?.minWidth));
    // Returns the same map when nothing changes, so React has nothing to draw while a drag stays
    // below the least width. A change needs a new map, as the old one may still be in use as a
    // value of the context.
    setColumnWidths((widths) =>
      widths.get(columnId) === width ? widths : new Map(widths).set(columnId, width),
    );
  }

  // A new value has React search every row for those who read it.
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are what the two functions read.
  const control = useMemo(
    () => ({ columnWidths, getColumnStyles, updateColumn }),
    [columnWidths, visibleColumns, resizableColumns, resizableColumns && containerWidth],
  );
  // While columns can't be resized, the container's width is no dependency of this value, so a
  // change of the window's size doesn't disturb its readers.
  return <ColumnWidthsContext value={control}>{children}</ColumnWidthsContext>;
}

/** The widths of all columns, shown or not; nothing while each is as its definition says. */
export function getChangedWidths(
  columns: ReadonlyArray<ColumnSizes & { id?: string }>,
  columnWidths: ColumnWidths,
) {
  // Goes through all definitions by index, so the result lines up with them even where a column is
  // hidden.
  const widths = columns.map(
    (column, index) => columnWidths.get(getColumnId(column, index)) ?? toPixels(column.width),
  );
  // Three columns defined at 200 of which one is now 180 give the full list, such as 200, 180,
  // 200. With all at 200 the result is undefined.
  return widths.some((width, index) => width !== columns[index]?.width) ? widths : undefined;
}

function toPixels(size: number | string | undefined, otherwise = DEFAULT_COLUMN_WIDTH): number {
  // Strings, zero, negative numbers and undefined all give way to `otherwise`: "50%" becomes 120
  // unless the caller names another value.
  return typeof size === 'number' && size > 0 ? size : otherwise;
}
