import { useMemo, useState } from 'react';
import { emitEvent } from '#src/kit/core/events/component-event';
import { isSameData } from '#src/shared/is-same-data';
import { useEventCallback } from '#src/shared/use-event-callback';
import { getTrackableValue } from '../../tracked-items';
import { type ColumnId, getColumnId } from '../columns';
import type { SharedTableProps, TableColumnDefinition } from '../table-props';

/** A cell is known by its record, not by its row: a poll may move the record to another one. */
interface Cell {
  itemKey: unknown;
  columnId: ColumnId;
}

export interface CellEditingActions<Item> {
  startEdit(item: Item, columnId: ColumnId): void;
  completeEdit(cancelled: boolean): void;
  submitEdit(item: Item, column: TableColumnDefinition<Item>, value: unknown): Promise<void>;
}

interface CellEditingOptions<Item>
  extends Pick<SharedTableProps<Item>, 'trackBy' | 'submitEdit' | 'onEditCancel'> {
  items: readonly Item[];
  columns: ReadonlyArray<TableColumnDefinition<Item>>;
}

/** Which cell of a table is open, and which was saved last. */
export function useCellEditing<Item>({ items, columns, trackBy, ...props }: CellEditingOptions<Item>) {
  const [open, setOpen] = useState<Cell>();
  const [saved, setSaved] = useState<Cell>();
  const [isLoading, setLoading] = useState(false);

  const getColumnIn = (cell: Cell | undefined, item: Item) =>
    cell && isSameData(cell.itemKey, getTrackableValue(trackBy, item)) ? cell.columnId : undefined;
  const isShown = (cell: Cell) =>
    items.some((item) => getColumnIn(cell, item) !== undefined) &&
    columns.some((column, index) => getColumnId(column, index) === cell.columnId);
  if (open && !isShown(open)) setOpen(undefined);

  const startEdit = useEventCallback((item: Item, columnId: ColumnId) => {
    if (isLoading) return;
    setSaved(undefined);
    setOpen({ itemKey: getTrackableValue(trackBy, item), columnId });
  });
  const completeEdit = useEventCallback((cancelled: boolean) => {
    setOpen(undefined);
    if (open && cancelled) emitEvent(props.onEditCancel, null);
  });
  const submitEdit = useEventCallback(
    async (item: Item, column: TableColumnDefinition<Item>, value: unknown) => {
      setLoading(true);
      try {
        await (props.submitEdit ?? requireSubmitEdit)(item, column, value);
        setSaved(open);
      } finally {
        setLoading(false);
      }
    },
  );

  return {
    isLoading,
    getEditedColumn: (item: Item) => getColumnIn(open, item),
    getSavedColumn: (item: Item) => getColumnIn(saved, item),
    cancelEdit: () => completeEdit(true),
    actions: useMemo<CellEditingActions<Item>>(
      () => ({ startEdit, completeEdit, submitEdit }),
      [startEdit, completeEdit, submitEdit],
    ),
  };
}

function requireSubmitEdit(): never {
  throw new Error('The function `handleSubmit` is required for editable columns');
}
