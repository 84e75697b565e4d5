import type { ComponentProps } from 'react';

/** "grid-default" is a grid only for its editable cells: it has no keyboard navigation of its own. */
export type TableRole = 'table' | 'grid' | 'treegrid' | 'grid-default';

export function isNavigableGrid(tableRole: TableRole): boolean {
  return tableRole === 'grid' || tableRole === 'treegrid';
}

interface TableRoleOptions {
  tableRole: TableRole;
  ariaLabel?: string;
  ariaLabelledby?: string;
  totalItemsCount?: number;
  totalColumnsCount?: number;
}

export function getTableRoleProps({
  tableRole,
  ariaLabel,
  ariaLabelledby,
  totalItemsCount,
  totalColumnsCount,
}: TableRoleOptions): ComponentProps<'table'> {
  return {
    role: tableRole === 'grid-default' ? 'grid' : tableRole,
    'aria-label': ariaLabel,
    'aria-labelledby': ariaLabelledby,
    // The head is a row too; -1 says that the number is unknown.
    'aria-rowcount': totalItemsCount === undefined ? -1 : totalItemsCount + 1,
    ...(isNavigableGrid(tableRole) && { 'aria-colcount': totalColumnsCount, tabIndex: -1 }),
  };
}
