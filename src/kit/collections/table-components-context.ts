import { createContext } from 'react';

/** Where the filter and the pagination of a table note their state, for the table's usage reports. */
interface TableComponents {
  pagination: { currentPageIndex?: number; totalPageCount?: number };
  filter: { filterText?: string };
}

export const TableComponentsContext = createContext<TableComponents | null>(null);
