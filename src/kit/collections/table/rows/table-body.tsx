/*
 * Turns the row model into a `<tbody>`, or into one status cell while there is nothing to list.
 * What differs between rows travels as props, which a row compares by content to skip needless
 * renders; what they share goes through a context. Events come back from a row as its index, and
 * the item is looked up in the current rows at that moment. Skipping works only as long as the
 * shared object keeps its identity, which `useBodyState` sees to.
 */
import { clsx } from 'clsx';
import { type MouseEvent, type RefObject, useContext, useMemo } from 'react';
import { emitCancelableEvent, emitEvent } from '#src/kit/core/events/component-event';
import { useLastMouseDownTarget } from '#src/kit/core/events/use-last-mouse-down-target';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import { useEventCallback } from '#src/shared/use-event-callback';
import type { useSelection } from '../../selection/use-selection';
import { getRowKey } from '../../tracked-items';
import type { useCellEditing } from '../editing/use-cell-editing';
import type { StickyHeaderHandle } from '../sticky/sticky-header';
import type { StickyColumns } from '../sticky/use-sticky-columns';
import type { SharedTableProps, TableColumnDefinition } from '../table-props';
import { isNavigableGrid, type TableRole } from '../table-role';
import sheet from './body-cell.module.css';
import { TableBodyContext, type TableBodyState } from './body-context';
import { MergedStatusCell } from './merged-status-cell';
import type { TableRowModel } from './row-model';
import { TableLoaderRow, TableRow } from './table-row';

interface TableBodyProps<Item> {
  table: SharedTableProps<Item> & { rows: TableRowModel<Item> };
  tableRole: TableRole;
  columns: ReadonlyArray<TableColumnDefinition<Item>>;
  selection: ReturnType<typeof useSelection<Item>>;
  editing: ReturnType<typeof useCellEditing<Item>>;
  stickyColumns: StickyColumns;
  containerRef: RefObject<HTMLElement | null>;
  headCopy: RefObject<StickyHeaderHandle | null>;
}

export function TableBody<Item>(props: TableBodyProps<Item>) {
  const { table, tableRole, columns, selection, editing } = props;
  const { rows, selectionType, trackBy, stripedRows } = table;
  // Stays above the early return, since hooks have to run in the same order on every render.
  const body = useBodyState(props);
  const styles = body.cellStyles;

  // Loading hides rows that are already there. Three columns with selection give the status cell a
  // span of 4.
  if (table.loading || rows.length === 0) {
    return (
      <tbody>
        <tr>
          <MergedStatusCell
            totalColumnsCount={columns.length + Number(body.hasSelection)}
            loading={table.loading}
            loadingText={table.loadingText}
            empty={table.empty}
            containerRef={props.containerRef}
          />
        </tr>
      </tbody>
    );
  }

  // The head has row index 1, so the rows start one later: with `firstIndex` 21 the first row gets
  // 22. A navigable grid needs an index on its rows and falls back to 1, for a `firstIndex` of 0
  // as well; a plain table without `firstIndex` gets none.
  const firstIndex = isNavigableGrid(tableRole) ? table.firstIndex || 1 : table.firstIndex;
  // Worked out for all rows beforehand, because the look of a row also depends on the rows above
  // and below it. A loader row counts as not selected, and a neighbour beyond either end reads as
  // `undefined`, which adds no class.
  const selected = rows.map((row) => row.type === 'data' && selection.isItemSelected(row.item));
  // The shared states are joined into one string, which is cheap to compare. Selecting row 4
  // changes the strings of rows 3, 4 and 5, and the others keep theirs.
  const getRowProps = (index: number) => ({
    index,
    ariaRowIndex: firstIndex === undefined ? undefined : firstIndex + index + 1,
    cellClassName: clsx(
      styles['body-cell'],
      index === rows.length - 1 && styles['body-cell-last-row'],
      stripedRows && index % 2 === 1 && styles['body-cell-shaded'],
      selected[index] && styles['body-cell-selected'],
      selected[index - 1] && styles['body-cell-prev-selected'],
      selected[index + 1] && styles['body-cell-next-selected'],
    ),
  });

  return (
    <TableBodyContext value={body}>
      <tbody>
        {rows.map((row, index) => {
          // Loader rows use up an index too, so stripes, row numbers and the `rowIndex` of events
          // count them.
          if (row.type === 'loader')
            return <TableLoaderRow key={row.key} row={row} {...getRowProps(index)} />;
          // Handed over twice, because React doesn't let a component read its own `key`.
          const key = getRowKey(trackBy, row.item, index);
          return (
            <TableRow
              key={key}
              itemKey={key}
              item={row.item}
              revision={row.revision}
              nesting={row.nesting}
              selection={selectionType && selection.getItemSelectionProps(row.item)}
              editedColumn={editing.getEditedColumn(row)}
              savedColumn={editing.getSavedColumn(row)}
              {...getRowProps(index)}
            />
          );
        })}
      </tbody>
    </TableBodyContext>
  );
}

/**
 * Gathers the context value for the rows. The handlers read the current table, selection and
 * editing when they are called, while their identity stays the same from render to render.
 */
function useBodyState<Item>({
  table,
  tableRole,
  columns,
  selection,
  editing,
  stickyColumns,
  headCopy,
}: TableBodyProps<Item>): TableBodyState<Item> {
  const { reduced } = useContext(KitBuildContext);
  const cellStyles = useKitStyles(sheet);
  const getPressedElement = useLastMouseDownTarget();

  // A row that wasn't drawn anew holds an older copy of its item, so events take the item from here.
  function withItem(rowIndex: number, act: (item: Item) => void) {
    // By the time of the event the index may lie past the end or point to a loader row; then
    // nothing happens.
    const row = table.rows[rowIndex];
    if (row?.type === 'data') act(row.item);
  }
  const onRowClick = useEventCallback((rowIndex: number) =>
    withItem(rowIndex, (item) => emitEvent(table.onRowClick, { rowIndex, item })),
  );
  const onRowContextMenu = useEventCallback((rowIndex: number, event: MouseEvent) => {
    const { clientX, clientY } = event;
    withItem(rowIndex, (item) =>
      emitCancelableEvent(table.onRowContextMenu, { rowIndex, item, clientX, clientY }, event),
    );
  });

  // The values of this object are the dependencies of the memo below, so each render must list the
  // same members in the same order. A member that is `undefined` still takes its place. The
  // caller's labels are left out unless a column can be edited, so a new labels object doesn't
  // redraw a table that has no use for it. The click handlers are `undefined` unless the caller
  // listens, and the rows then attach none.
  const state: TableBodyState<Item> = {
    columns,
    tableRole,
    reduced,
    cellStyles,
    stickyColumns,
    hasSelection: Boolean(table.selectionType),
    wrapLines: Boolean(table.wrapLines),
    resizableColumns: Boolean(table.resizableColumns),
    editActions: editing.actions,
    isSubmitting: editing.isLoading,
    editLabels: columns.some(({ editConfig }) => editConfig) ? table.ariaLabels : undefined,
    onSelect: useEventCallback((rowIndex: number) => withItem(rowIndex, selection.toggleItem)),
    onShiftToggle: useEventCallback(selection.updateShiftToggle),
    onRowFocus: useEventCallback((row: HTMLElement) => {
      // A row that moved away under the pointer would miss the click.
      if (!row.contains(getPressedElement())) headCopy.current?.scrollToRow(row);
    }),
    onRowClick: table.onRowClick && onRowClick,
    onRowContextMenu: table.onRowContextMenu && onRowContextMenu,
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the same object until one of its members changes.
  return useMemo(() => state, Object.values(state));
}
