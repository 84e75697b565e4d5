/*
 * Runs the hooks for nested rows, metrics and warnings, and hands their results to `TableCore`.
 * The refs to the table and its heading area are made here because the metrics need them too, and
 * the navigation provider reaches the table through a getter when it needs it. The caller's props
 * are spread first, so the values worked out here win over props of the same name.
 */
import { useRef } from 'react';
import { LinkDefaultVariantContext, linksStandOut } from '#src/kit/core/contexts/link-variant';
import { TableComponentsContext } from '../table-components-context';
import { useExpandableRows } from './expandable/use-expandable-rows';
import { GridNavigationProvider } from './grid-navigation/grid-navigation-provider';
import { TableCore } from './table-core';
import type { FrameOptions } from './table-frame';
import type { TableProps } from './table-props';
import { useTableMetrics } from './use-table-metrics';
import { useTableWarnings } from './use-table-warnings';

const GRID_PAGE_SIZE = 10;

export interface InternalTableProps<Item> extends TableProps<Item>, FrameOptions {
  items: readonly Item[];
}

/** The table of the main build: the shared one with nested rows, keyboard navigation and usage reports. */
export function InternalTable<Item>(props: InternalTableProps<Item>) {
  // Expandable rows switch the navigation on by default. An explicit `false` still holds, as a
  // default replaces only `undefined`.
  const { expandableRows, enableKeyboardNavigation = Boolean(expandableRows) } = props;
  const table = useRef<HTMLTableElement>(null);
  const headingArea = useRef<HTMLDivElement>(null);
  const rows = useExpandableRows(props);
  const { components, markAttributes, setLastUserAction } = useTableMetrics(props, table, headingArea);
  useTableWarnings(props);
  // Expandable rows make the table a `treegrid` even with the navigation off; this role counts
  // only without them.
  const navigableRole = enableKeyboardNavigation ? 'grid' : undefined;

  return (
    <LinkDefaultVariantContext value={linksStandOut}>
      <TableComponentsContext value={components}>
        <TableCore
          {...props}
          rows={rows}
          tableRef={table}
          tableRole={expandableRows ? 'treegrid' : navigableRole}
          keyboardNavigation={enableKeyboardNavigation}
          tableAttributes={markAttributes}
          headingAreaRef={headingArea}
          setLastUserAction={setLastUserAction}
          wrapTable={(element) => (
            <GridNavigationProvider
              keyboardNavigation={enableKeyboardNavigation}
              pageSize={GRID_PAGE_SIZE}
              getTable={() => table.current}
            >
              {element}
            </GridNavigationProvider>
          )}
        />
      </TableComponentsContext>
    </LinkDefaultVariantContext>
  );
}
