/*
 * Holds the state of cell editing: the open cell, the cell saved last and whether a save is
 * running. Both cells are looked up in the current rows on each render, so they follow a record
 * that a poll moves. An edit goes from startEdit through submitEdit to completeEdit, and a
 * cancelled one goes straight to completeEdit. A successful submitEdit does not close the cell;
 * its caller does so with completeEdit.
 */
import { useMemo, useState } from 'react';
import { emitEvent } from '#src/kit/core/events/component-event';
import { isSameData } from '#src/shared/is-same-data';
import { useEventCallback } from '#src/shared/use-event-callback';
import { getTrackableValue, type TrackBy } from '../../tracked-items';
import { type ColumnId, getColumnId } from '../columns';
import type { DataRow, TableRowModel } from '../rows/row-model';
import type { SharedTableProps, TableColumnDefinition } from '../table-props';

interface Cell<Item> {
  item: Item;
  /** Where the item was. A poll may move it. */
  rowIndex: number;
  columnId: ColumnId;
  /** What was saved may have changed all by which the item could be known. */
  isSaved?: boolean;
}

export interface CellEditingActions<Item> {
  startEdit(rowIndex: number, columnId: ColumnId): void;
  completeEdit(cancelled: boolean): void;
  submitEdit(item: Item, column: TableColumnDefinition<Item>, value: unknown): Promise<void>;
}

interface CellEditingOptions<Item>
  extends Pick<SharedTableProps<Item>, 'trackBy' | 'submitEdit' | 'onEditCancel'> {
  rows: TableRowModel<Item>;
  columns: ReadonlyArray<TableColumnDefinition<Item>>;
}

/** Which cell of a table is open, and which was saved last. */
export function useCellEditing<Item>({ rows, columns, trackBy, ...props }: CellEditingOptions<Item>) {
  const [open, setOpen] = useState<Cell<Item>>();
  const [saved, setSaved] = useState<Cell<Item>>();
  const [isLoading, setLoading] = useState(false);

  const openRow = open && findRow(open, rows, trackBy);
  const savedRow = saved && findRow(saved, rows, trackBy);
  const hasColumn = columns.some((column, index) => getColumnId(column, index) === open?.columnId);
  // Setting state while rendering makes React render again at once, and the condition is then
  // false, so it does not loop. A row or column that comes back later finds the editor closed, and
  // no cancel event is emitted.
  if (open && !(openRow && hasColumn)) setOpen(undefined);

  const startEdit = useEventCallback((rowIndex: number, columnId: ColumnId) => {
    // The index counts rows of all types, but only a data row can be opened.
    const row = rows[rowIndex];
    if (isLoading || row?.type !== 'data') return;
    // Starting an edit takes away the mark of the last save.
    setSaved(undefined);
    setOpen({ item: row.item, rowIndex, columnId });
  });
  const completeEdit = useEventCallback((cancelled: boolean) => {
    setOpen(undefined);
    // With no cell open nothing is emitted, so cancelEdit may be called at any time.
    if (open && cancelled) emitEvent(props.onEditCancel, null);
  });
  const submitEdit = useEventCallback(
    async (item: Item, column: TableColumnDefinition<Item>, value: unknown) => {
      setLoading(true);
      const cell = open && { ...open, isSaved: true };
      // Marked before the save starts, because the owner may pass the changed record while the
      // promise is still pending, and findRow must accept it by then.
      setOpen(cell);
      try {
        await (props.submitEdit ?? requireSubmitEdit)(item, column, value);
        setSaved(cell);
      } catch (error) {
        // A refused save goes back to the cell without the mark, so its record must again be known
        // by key or data.
        setOpen(open);
        // Thrown again so that the editor knows of the failure, stays open and takes the focus.
        throw error;
      } finally {
        setLoading(false);
      }
    },
  );

  return {
    isLoading,
    // Compared by identity, so the row must come from the same rows that were passed to the hook.
    getEditedColumn: (row: DataRow<Item>) => (row === openRow ? open?.columnId : undefined),
    getSavedColumn: (row: DataRow<Item>) => (row === savedRow ? saved?.columnId : undefined),
    cancelEdit: () => completeEdit(true),
    actions: useMemo<CellEditingActions<Item>>(
      () => ({ startEdit, completeEdit, submitEdit }),
      [startEdit, completeEdit, submitEdit],
    ),
  };
}

function findRow<Item>(
  { item, rowIndex, isSaved }: Cell<Item>,
  rows: TableRowModel<Item>,
  trackBy: TrackBy<Item> | undefined,
): DataRow<Item> | undefined {
  const dataRows = rows.filter((row) => row.type === 'data');
  const known = getTrackableValue(trackBy, item);
  const isKnown = (row: DataRow<Item>) => isSameData(known, getTrackableValue(trackBy, row.item));
  // Undefined if the place is now past the end or holds a row of another type.
  const inPlace = dataRows.find((row) => row === rows[rowIndex]);
  // Without a key, a changed record, or one of two equal ones, is known by its place alone.
  const staysInPlace = inPlace && ((isSaved && !trackBy) || isKnown(inPlace));
  // The same object wins, then the old place, then the first match. With equal records in rows 0
  // and 1 and row 1 open, a poll with fresh copies still gives row 1, where a plain search would
  // give row 0.
  return dataRows.find((row) => row.item === item) ?? (staysInPlace ? inPlace : dataRows.find(isKnown));
}

/**
 * Stands in for a submitEdit that was not passed. It throws inside the try, so the cell is treated
 * as after a refused save.
 */
function requireSubmitEdit(): never {
  throw new Error('The function `handleSubmit` is required for editable columns');
}
