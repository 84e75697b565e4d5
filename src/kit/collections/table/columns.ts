/*
 * Settles which columns a table shows and in what order, the id a column is known by, and whether
 * two sorting descriptions mean the same column.
 */
import type { SortingColumn } from '../collection-functions/collection-state';
import type { SharedTableProps, TableColumnDefinition } from './table-props';

export const SELECTION_COLUMN_ID = Symbol('selection-column-id');

export type ColumnId = string | number | typeof SELECTION_COLUMN_ID;

export function getColumnId({ id }: { id?: string }, index: number): string | number {
  // The fallback depends on position, so a column without an id changes its identity when the
  // columns are reordered.
  return id ?? index;
}

export function getVisibleColumnDefinitions<Item>({
  columnDefinitions,
  columnDisplay,
  visibleColumns,
}: Pick<SharedTableProps<Item>, 'columnDefinitions' | 'columnDisplay' | 'visibleColumns'>): ReadonlyArray<
  TableColumnDefinition<Item>
> {
  if (columnDisplay) {
    // The display list wins over visibleColumns and sets the order. Entries that are hidden or
    // match no definition become an empty array, which flatMap drops.
    return columnDisplay.flatMap(
      ({ id, visible }) => (visible && columnDefinitions.find((column) => column.id === id)) || [],
    );
  }
  // Here the order of the definitions stays, and a column without an id cannot be shown.
  if (visibleColumns)
    return columnDefinitions.filter(({ id }) => id !== undefined && visibleColumns.includes(id));
  return columnDefinitions;
}

export function isSortable<Item>({ sortingField, sortingComparator }: SortingColumn<Item>): boolean {
  return Boolean(sortingField || sortingComparator);
}

export function isSameSortingColumn<Item>(
  column: SortingColumn<Item>,
  active: SortingColumn<Item> | undefined,
) {
  // The checks for undefined keep two columns that both lack a field, or both lack a comparator,
  // from passing as the same.
  return (
    column === active ||
    (column.sortingField !== undefined && column.sortingField === active?.sortingField) ||
    (column.sortingComparator !== undefined && column.sortingComparator === active?.sortingComparator)
  );
}
