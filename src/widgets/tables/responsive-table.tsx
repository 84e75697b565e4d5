import { useEffect, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { Table } from '#src/kit/collections/table/table';
import type { TableColumnDefinition, TableProps } from '#src/kit/collections/table/table-props';
import { ItemSet } from '#src/kit/collections/tracked-items';
import type { Viewport } from '#src/store/slices/view';
import { useAppSelector } from '#src/store/store';

export interface AppColumnDefinition<Item> extends TableColumnDefinition<Item> {
  /** The table starts sorted by this column, in descending order. */
  isDefaultSort?: boolean;
  onClick?(item: Item): void;
  /** Despite its name: the only viewports in which the column is shown. */
  hideInViewports?: readonly Viewport[];
}

export interface ResponsiveTableProps<Item> extends Omit<TableProps<Item>, 'ref' | 'onSelectionChange'> {
  items: readonly Item[];
  /** Keep the list the same between renders, and a poll draws only the rows that changed. */
  columnDefinitions: ReadonlyArray<AppColumnDefinition<Item>>;
  /** `itemSelectionLabel` gives the item's name alone: "Select" is put before it here. */
  ariaLabels?: TableProps<Item>['ariaLabels'];
  /** Without it the selection is neither shown nor reported. */
  hasSelection?: boolean;
  setSelectedItems?(items: Item[]): void;
  innerRef?: TableProps<Item>['ref'];
}

/** The kit's table as the program shows it. Items that leave the table leave the selection too. */
export function ResponsiveTable<Item>({
  columnDefinitions,
  hasSelection,
  selectedItems,
  setSelectedItems,
  innerRef,
  ariaLabels,
  ...props
}: ResponsiveTableProps<Item>) {
  const { items, trackBy } = props;
  const { t } = useTranslation();
  const viewport = useAppSelector(({ view }) => view.viewport);
  const columns = useMemo(
    () =>
      columnDefinitions
        .filter(({ hideInViewports }) => !hideInViewports || (viewport && hideInViewports.includes(viewport)))
        .map(withClickableCells),
    [columnDefinitions, viewport],
  );

  useEffect(() => {
    if (!trackBy || !selectedItems) return;
    const shown = new ItemSet(trackBy, items);
    const kept = selectedItems.filter((item) => shown.has(item));
    if (kept.length < selectedItems.length) setSelectedItems?.(kept);
  }, [items, selectedItems, trackBy, setSelectedItems]);

  // The kit puts the group's label before every other, and shows it as the head of a column of radio buttons.
  const selectionLabels: TableProps<Item>['ariaLabels'] =
    props.selectionType === 'multi'
      ? {
          allItemsSelectionLabel: () => t('table.select_all'),
          itemSelectionLabel: (...item) =>
            `${t('table.select')} ${ariaLabels?.itemSelectionLabel?.(...item) ?? ''}`,
        }
      : { selectionGroupLabel: t('table.select') };

  return (
    <Table<Item>
      data-cy="responsive-table"
      loadingText={t('common.loading')}
      {...props}
      ref={innerRef}
      wrapLines
      columnDefinitions={columns}
      ariaLabels={{ ...ariaLabels, ...selectionLabels }}
      {...(hasSelection && {
        selectedItems,
        onSelectionChange: ({ detail }) => setSelectedItems?.(detail.selectedItems),
      })}
    />
  );
}

function withClickableCells<Item>(column: AppColumnDefinition<Item>): TableColumnDefinition<Item> {
  const { cell, onClick } = column;
  if (!onClick) return column;
  return {
    ...column,
    // biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: widens the target of the link in the cell.
    cell: (item) => <div onClick={() => onClick(item)}>{cell(item)}</div>,
  };
}
