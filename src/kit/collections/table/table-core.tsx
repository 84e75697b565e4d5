/*
 * Puts the table together: it derives the shown columns and the role from the props, sets up
 * selection, editing and sticky columns, and hands the results to the head, the body and the
 * frame. The refs made here tie the parts together: the scroll wrapper, the extra scrollbar and
 * the head copy scroll sideways as one, and the head copy takes over focus from the hidden head.
 * Column widths come from a provider around everything, so that both heads are within its reach.
 */
import { clsx } from 'clsx';
import {
  type ReactNode,
  type RefObject,
  useContext,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import { emitEvent } from '#src/kit/core/events/component-event';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import { objectRest } from '#src/kit/core/registration/root-props';
import { useSelection } from '../selection/use-selection';
import { getColumnId, getVisibleColumnDefinitions, SELECTION_COLUMN_ID } from './columns';
import { useCellEditing } from './editing/use-cell-editing';
import { useInlineEditingArrowKeys } from './editing/use-inline-editing-arrow-keys';
import { Thead, type TheadProps } from './head/thead';
import type { TableRowModel } from './rows/row-model';
import { TableBody } from './rows/table-body';
import { ScrollWrapper } from './scroll-wrapper';
import { StickyHeader, type StickyHeaderHandle } from './sticky/sticky-header';
import { StickyScrollbar } from './sticky/sticky-scrollbar';
import { useScrollSync } from './sticky/use-scroll-sync';
import { useStickyColumns } from './sticky/use-sticky-columns';
import sheet from './table.module.css';
import { type FrameOptions, TableFrame } from './table-frame';
import type { SharedTableProps } from './table-props';
import { getTableRoleProps, type TableRole } from './table-role';
import { ResizeTracker } from './widths/column-resizer';
import { ColumnWidthsProvider, getChangedWidths } from './widths/column-widths';

/**
 * In px. The selection column is not among the caller's definitions, so its width is given here.
 */
const SELECTION_COLUMN_WIDTH = 54;

/**
 * The rows come ready made beside the items, since they may hold more than data rows and need not
 * match the items one to one.
 */
export interface TableCoreProps<Item> extends SharedTableProps<Item>, FrameOptions {
  items: readonly Item[];
  rows: TableRowModel<Item>;
  tableRef: RefObject<HTMLTableElement | null>;
  /** Without one the columns decide: editable ones make a grid. */
  tableRole?: TableRole;
  /**
   * Turns off the arrow keys for inline editing, which would otherwise handle the same keys.
   */
  keyboardNavigation?: boolean;
  tableAttributes?: object;
  /**
   * Gets the finished table element and returns what goes into the scroll wrapper. If it returns
   * null or undefined, the bare table is used.
   */
  wrapTable?(table: ReactNode): ReactNode;
}

/** The table as both builds of the kit have it: head, rows, selection, editing, widths and sticky parts. */
export function TableCore<Item>(props: TableCoreProps<Item>) {
  const { columnDefinitions, columnDisplay, visibleColumns, rows, tableRef, selectionType, ariaLabels } =
    props;
  const { resizableColumns = false, stickyHeader, firstIndex, totalItemsCount } = props;
  const styles = useKitStyles(sheet);
  const { reduced } = useContext(KitBuildContext);
  const wrapper = useRef<HTMLDivElement>(null);
  const measure = useRef<HTMLDivElement>(null);
  const headCopyWrapper = useRef<HTMLDivElement>(null);
  const scrollbar = useRef<HTMLDivElement>(null);
  // Empty while there is no sticky header, hence the optional calls on it.
  const headCopy = useRef<StickyHeaderHandle>(null);
  const [headingId, setHeadingId] = useState<string>();

  // Memoised on the identity of the three props, so definitions built anew in each render also
  // give new columns each time.
  const columns = useMemo(
    () => getVisibleColumnDefinitions({ columnDefinitions, columnDisplay, visibleColumns }),
    [columnDefinitions, columnDisplay, visibleColumns],
  );
  // The list for widths and column count, with the selection column in front: six columns and
  // selection make seven. The id is set after the spread so that it replaces the column's own.
  const allColumns = useMemo(
    () => [
      ...(selectionType ? [{ id: SELECTION_COLUMN_ID, width: SELECTION_COLUMN_WIDTH } as const] : []),
      ...columns.map((column, index) => ({ ...column, id: getColumnId(column, index) })),
    ],
    [columns, selectionType],
  );
  // Looks at all definitions, hidden ones included, so hiding an editable column does not change
  // the table's role.
  const isEditable = columnDefinitions.some(({ editConfig }) => editConfig);
  const tableRole = props.tableRole ?? (isEditable ? 'grid-default' : 'table');
  // Rows of other types carry no item to select or count.
  const visibleItems = rows.flatMap((row) => (row.type === 'data' ? [row.item] : []));

  // Nothing is folded away from the items of the second build, but their rows may still be on their way.
  const selection = useSelection({ ...props, items: reduced ? props.items : visibleItems });
  const editing = useCellEditing({ ...props, columns });
  useInlineEditingArrowKeys(tableRef, isEditable && !props.keyboardNavigation);

  // The caller counts only its own columns. With selection, a first of 1 becomes 2, so the
  // selection column is pinned too; a first of 0 stays 0, and the selection column then scrolls
  // with the rest.
  const { first = 0, last = 0 } = props.stickyColumns ?? {};
  const stickyColumns = useStickyColumns({
    wrapper,
    table: tableRef,
    headCopy: headCopyWrapper,
    first: first && selectionType ? first + 1 : first,
    last,
  });
  // Each of the three gets this one handler. An element that is not rendered has an empty ref and
  // is passed over.
  const syncScroll = useScrollSync([wrapper, scrollbar, headCopyWrapper]);
  // Has no dependency list, so the handle is renewed with each render and does not keep an
  // outdated cancelEdit.
  useImperativeHandle(props.ref, () => ({
    // Does nothing without a sticky header.
    scrollToTop: () => headCopy.current?.scrollToTop(),
    cancelEdit: editing.cancelEdit,
  }));

  // Shared by the real head and its copy, so both show the same columns, sorting and selection.
  // The ref is left out because it belongs to the table's handle.
  const theadProps: TheadProps<Item> = {
    ...objectRest(props, ['ref']),
    columnDefinitions: columns,
    tableRole,
    stickyColumns,
    selectAll: selectionType === 'multi' ? selection.getSelectAllProps() : undefined,
    // Compares with the full definitions, not just the shown columns, and stays silent if no width
    // has changed.
    onResizeFinish(widths) {
      const changed = getChangedWidths(columnDefinitions, widths);
      if (changed) emitEvent(props.onColumnWidthsChange, { widths: changed });
    },
  };
  const tableClassName = clsx(
    styles.table,
    props.contentDensity === 'compact' && 'kelvraui-context-compact-table',
  );
  // A label given by the caller wins over the heading. The heading's id arrives through state once
  // the frame has passed it on, so the first render has none.
  const ariaLabelledby = props.header && !ariaLabels?.tableLabel ? headingId : undefined;

  // With a sticky header the real head is hidden but stays in the table, as its cells are still
  // measured for the pinned columns. Focus that reaches a control there is passed to the copy by
  // its id.
  const table = (
    <table
      {...props.tableAttributes}
      {...getTableRoleProps({
        tableRole,
        ariaLabel: ariaLabels?.tableLabel,
        ariaLabelledby,
        totalItemsCount: reduced ? totalItemsCount || undefined : totalItemsCount,
        totalColumnsCount: allColumns.length,
      })}
      ref={tableRef}
      className={clsx(tableClassName, resizableColumns && styles['table-layout-fixed'])}
    >
      <Thead
        {...theadProps}
        hidden={stickyHeader}
        onFocusedComponentChange={(id) => headCopy.current?.setFocus(id)}
      />
      <TableBody
        table={props}
        tableRole={tableRole}
        columns={columns}
        selection={selection}
        editing={editing}
        stickyColumns={stickyColumns}
        containerRef={measure}
        headCopy={headCopy}
      />
    </table>
  );

  // The head copy goes to the frame's header, outside the scroll wrapper, which is why its
  // sideways position has to be synchronised. The announced range counts from 1: a first index of
  // 11 with 10 items ends at 11 + 10 - 1 = 20, and a missing or zero first index announces
  // nothing.
  return (
    <ColumnWidthsProvider
      visibleColumns={allColumns}
      resizableColumns={resizableColumns}
      containerRef={measure}
      tableRef={tableRef}
    >
      <TableFrame
        table={props}
        onHeadingId={setHeadingId}
        headCopy={
          stickyHeader && (
            <StickyHeader
              ref={headCopy}
              theadProps={theadProps}
              tableClassName={clsx(tableClassName, styles['table-layout-fixed'])}
              wrapperRef={wrapper}
              tableRef={tableRef}
              secondaryWrapperRef={headCopyWrapper}
              onScroll={syncScroll}
            />
          )
        }
      >
        <ScrollWrapper
          ref={wrapper}
          measureRef={measure}
          tableRef={tableRef}
          ariaLabel={ariaLabels?.tableLabel}
          ariaLabelledby={reduced ? undefined : ariaLabelledby}
          onScroll={syncScroll}
        >
          {props.renderAriaLive && firstIndex ? (
            <LiveAnnouncer>
              {props.renderAriaLive({
                firstIndex,
                lastIndex: firstIndex + props.items.length - 1,
                totalItemsCount,
                ...(!reduced && { visibleItemsCount: visibleItems.length }),
              })}
            </LiveAnnouncer>
          ) : null}
          {props.wrapTable?.(table) ?? table}
          {resizableColumns && <ResizeTracker />}
        </ScrollWrapper>
        <StickyScrollbar ref={scrollbar} wrapperRef={wrapper} tableRef={tableRef} onScroll={syncScroll} />
      </TableFrame>
    </ColumnWidthsProvider>
  );
}
