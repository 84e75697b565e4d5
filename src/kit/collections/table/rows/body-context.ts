import { type Context, createContext, type MouseEvent, useContext } from 'react';
import type { CellEditingActions } from '../editing/use-cell-editing';
import type { StickyColumns } from '../sticky/use-sticky-columns';
import type { TableAriaLabels, TableColumnDefinition } from '../table-props';
import type { TableRole } from '../table-role';

/**
 * What all rows of a table have in common. A change draws every row anew, so nothing in it changes with the
 * items, and its functions stay the same.
 */
export interface TableBodyState<Item> {
  columns: ReadonlyArray<TableColumnDefinition<Item>>;
  tableRole: TableRole;
  reduced: boolean;
  cellStyles: Readonly<Record<string, string>>;
  hasSelection: boolean;
  wrapLines: boolean;
  resizableColumns: boolean;
  stickyColumns: StickyColumns;
  editActions: CellEditingActions<Item>;
  isSubmitting: boolean;
  editLabels: TableAriaLabels<Item> | undefined;
  onSelect(rowIndex: number): void;
  onShiftToggle(isHeld: boolean): void;
  onRowFocus(row: HTMLElement): void;
  onRowClick: ((rowIndex: number) => void) | undefined;
  onRowContextMenu: ((rowIndex: number, event: MouseEvent) => void) | undefined;
}

export const TableBodyContext = createContext<unknown>(null);

export function useTableBody<Item>(): TableBodyState<Item> {
  return useContext(TableBodyContext as Context<TableBodyState<Item>>);
}
