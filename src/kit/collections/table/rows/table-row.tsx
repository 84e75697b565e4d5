/*
 * Draws the data rows and loader rows of the body. A data row redraws when the shared context
 * changes or when `isSameRow` finds a difference in its props, and the contents of its cells are
 * kept apart from that, so that a mere change of selection or position doesn't call the columns'
 * `cell` functions again. A column takes one of three ways: the first cell of a nested row, an
 * editable cell or a plain one. Events leave the row as its index, and the body finds the item for
 * it.
 */
import { clsx } from 'clsx';
import { type MouseEvent, memo, useMemo } from 'react';
import { isOwnEvent } from '#src/kit/core/dom/nodes';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { CallerContent } from '#src/kit/core/registration/build-boundary';
import { isSameData } from '#src/shared/is-same-data';
import { SelectionControl } from '../../selection/selection-control';
import { SELECTION_ATTRIBUTES } from '../../selection/selection-focus';
import type { SelectionControlState } from '../../selection/use-selection';
import { type ColumnId, getColumnId } from '../columns';
import { TableBodyCell } from '../editing/body-cell';
import { useTableBody } from './body-context';
import type { LoaderRow, RowNesting } from './row-model';
import { TableTdElement } from './td-element';

interface RowProps {
  /**
   * The position in the row model, from 0, with loader rows counted.
   */
  index: number;
  ariaRowIndex: number | undefined;
  /** The states that the row's cells share. */
  cellClassName: string;
}

interface TableRowProps extends RowProps {
  item: unknown;
  itemKey: string;
  /**
   * An item changed in place is still the same object, so it is a new value here that makes the
   * row redraw and its contents be built again.
   */
  revision: unknown;
  nesting: RowNesting | undefined;
  selection: SelectionControlState | undefined;
  editedColumn: ColumnId | undefined;
  savedColumn: ColumnId | undefined;
}

/** Compared by content: a poll brings new copies of records that haven't changed. */
export const TableRow = memo(function TableRow({
  index,
  ariaRowIndex,
  cellClassName,
  item,
  itemKey,
  revision,
  nesting,
  selection,
  editedColumn,
  savedColumn,
}: TableRowProps) {
  const body = useTableBody();
  const { columns, reduced, cellStyles: styles, onRowClick, onRowContextMenu } = body;
  // Kept while the row only changes its place or its state.
  const contents = useMemo(
    () =>
      columns.map((column) =>
        reduced ? <CallerContent key={column.id}>{column.cell(item)}</CallerContent> : column.cell(item),
      ),
    [columns, reduced, item, revision],
  );

  function handleClick(event: MouseEvent) {
    // A click in the selection cell is for the selection alone. The cell is recognised by the
    // class it is given below, so the two places have to agree.
    const isOnSelection = (event.target as Element).closest(`.${styles['selection-control']}`);
    if (isOwnEvent(event) && !isOnSelection) onRowClick?.(index);
  }

  return (
    <tr
      {...SELECTION_ATTRIBUTES.item}
      aria-rowindex={ariaRowIndex}
      aria-level={nesting?.level}
      aria-setsize={nesting?.setSize}
      aria-posinset={nesting?.posInSet}
      onFocus={(event) => isOwnEvent(event) && body.onRowFocus(event.currentTarget)}
      onClick={onRowClick && handleClick}
      onContextMenu={onRowContextMenu && ((event) => isOwnEvent(event) && onRowContextMenu(index, event))}
    >
      {selection && (
        <TableTdElement colIndex={0} className={clsx(cellClassName, styles['selection-control'])}>
          <SelectionControl
            {...selection}
            rowIndex={index}
            itemKey={itemKey}
            onChange={() => body.onSelect(index)}
            onShiftToggle={body.onShiftToggle}
          />
        </TableTdElement>
      )}
      {columns.map((column, position) => {
        const columnId = getColumnId(column, position);
        // Counts the selection cell: the first data column is 1 with selection and 0 without. The
        // sticky offsets are looked up by this number.
        const colIndex = selection ? position + 1 : position;
        const { width, minWidth, maxWidth } = column;
        // With resizable columns the cells carry no widths of their own. Otherwise a style object
        // is made only if the column sets at least one of the three.
        const cell = {
          colIndex,
          isRowHeader: column.isRowHeader,
          className: clsx(
            cellClassName,
            body.wrapLines && styles['body-cell-wrap'],
            column.verticalAlign === 'top' && !reduced && styles['body-cell-align-top'],
          ),
          style:
            body.resizableColumns || !(width || minWidth || maxWidth)
              ? undefined
              : { width, minWidth, maxWidth },
          children: contents[position],
          ...(!reduced && describeCell(`${index + 1},${position + 1}`, column.id ?? '', colIndex, itemKey)),
        };
        // Comes before the check for editing, so the first cell of a nested row is drawn with its
        // toggle and no editor, whatever the column's `editConfig` says.
        if (nesting && position === 0) {
          return <TableTdElement key={columnId} {...cell} level={nesting.level} toggle={nesting.toggle} />;
        }
        if (!column.editConfig) return <TableTdElement key={columnId} {...cell} />;
        return (
          <TableBodyCell
            key={columnId}
            cell={cell}
            rowIndex={index}
            item={item}
            column={column}
            columnId={columnId}
            isEditing={editedColumn === columnId}
            successfulEdit={savedColumn === columnId}
          />
        );
      })}
    </tr>
  );
}, isSameRow);

/**
 * True lets the row skip a render. A new copy of a record with equal content does so, while a row
 * that has nesting before or after the change is drawn again. This guards the props alone: a new
 * context value redraws the row regardless.
 */
function isSameRow(before: TableRowProps, after: TableRowProps): boolean {
  // The toggle of a nested row is an element, which is no data to compare.
  return !before.nesting && !after.nesting && isSameData(before, after);
}

/**
 * The two numbers count differently. In a row with selection, the first data cell of the first row
 * has the position `1,1`, which leaves the selection cell out, but `colIndex` 1, so its label is
 * taken from the second `th` of the head.
 */
function describeCell(position: string, columnId: string, colIndex: number, item: string) {
  const columnLabel = {
    selector: `table thead tr th:nth-child(${colIndex + 1})`,
    root: 'component',
  } as const;
  return analyticsMetadataAttributes({
    component: { innerContext: { position, columnId, columnLabel, item } },
  });
}

export function TableLoaderRow({ row, ariaRowIndex, cellClassName }: RowProps & { row: LoaderRow }) {
  // `row.level` is that of the parent, so the cells are indented one step deeper, level with the
  // rows of the list. For a parent at level 2 the row says 2 and its cells get 3. At the top level
  // 0 becomes no `aria-level` at all, and the cells get 1. Outside a `treegrid` neither is set.
  const { columns, hasSelection, tableRole } = useTableBody();
  return (
    <tr aria-rowindex={ariaRowIndex} aria-level={(tableRole === 'treegrid' && row.level) || undefined}>
      {hasSelection && <TableTdElement colIndex={0} className={cellClassName} />}
      {columns.map((column, position) => (
        <TableTdElement
          key={getColumnId(column, position)}
          colIndex={hasSelection ? position + 1 : position}
          className={cellClassName}
          isRowHeader={position === 0}
          level={tableRole === 'treegrid' ? row.level + 1 : undefined}
        >
          {position === 0 && row.content}
        </TableTdElement>
      ))}
    </tr>
  );
}
