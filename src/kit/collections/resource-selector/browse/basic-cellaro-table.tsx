/*
 * Shows fetched rows in a table with single selection, a text filter, sorting and paging, as the
 * base that tables for a particular level configure with columns, texts and a key. Rows come from
 * useFetchedRows and pass through useCollection, whose results are spread over the table, the
 * filter and the pagination. The selection travels to the parent through an effect on the selected
 * row, not through a click handler. The caller's ref and the button for clearing the filter both
 * lead the focus to the text filter.
 */
import { type Ref, useEffect, useRef } from 'react';
import { type Focusable, useFocusForwarding } from '#src/kit/core/hooks/use-refs';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { InternalHeader } from '#src/kit/display/panels/header/header';
import { InternalBox } from '#src/kit/display/text/box/internal-box';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useCollection } from '../../collection-functions/use-collection';
import { InternalPagination } from '../../pagination/pagination';
import type { SelectionAriaLabels } from '../../selection/use-selection';
import { InternalTable } from '../../table/internal-table';
import type { TableColumnDefinition } from '../../table/table-props';
import { InternalTextFilter } from '../../text-filter/text-filter';
import type { SelectableItemsType } from '../cellaro-store';
import type { CellaroI18n } from '../cellaro-texts';
import { LastUpdatedCaption } from './last-updated-caption';
import { useFetchedRows } from './use-fetched-rows';

/** What the tables of all three views are given. */
export interface CellaroTableProps<Row> {
  /**
   * Focusing it lands in the text filter, not on the table.
   */
  ref?: Ref<Focusable>;
  i18n: CellaroI18n;
  /** The ids of the columns to show. */
  visibleColumns: readonly string[];
  isItemDisabled?: (row: Row) => boolean;
}

/** What the tables whose rows lead on are given too. */
export interface DrilldownTableProps<Row> extends CellaroTableProps<Row> {
  selectableItemsTypes: readonly SelectableItemsType[];
  /**
   * Gets the whole row, unlike onSelect, because the next step can depend on more than the name,
   * such as whether an object is a folder.
   */
  onDrilldown: (row: Row) => void;
  /** Told the row's name, or the empty text when there is none any more. */
  onSelect: (name: string) => void;
}

interface BasicCellaroTableProps<Row> extends CellaroTableProps<Row> {
  columnDefinitions: ReadonlyArray<TableColumnDefinition<Row>>;
  /**
   * The field that identifies a row for the selection. Its values should be unique among the rows,
   * or the selection can't tell two of them apart.
   */
  trackBy: string & keyof Row;
  /**
   * Takes no arguments, so whatever the request depends on, such as a bucket or path, has to be
   * bound into it beforehand.
   */
  fetchData: () => Promise<readonly Row[]>;
  /** Told of the selected row, and when there is none any more. */
  onSelect: (row: Row | undefined) => void;
  headerText: string | undefined;
  loadingText: string | undefined;
  filterPlaceholder: string | undefined;
  emptyText: string | undefined;
  selectionLabels: SelectionAriaLabels<Row>;
}

/** Lists one level of the store. Its rows are fetched once, and filtered, sorted and paged here. */
export function BasicCellaroTable<Row>({
  ref,
  i18n,
  trackBy,
  fetchData,
  onSelect,
  headerText,
  ...props
}: BasicCellaroTableProps<Row>) {
  const { texts, getText } = i18n;
  const { rows, loading, lastUpdated, reloadData } = useFetchedRows(fetchData);
  // The rest of the result, kept as collection, holds the ready props for the table, the filter
  // and the pagination. The empty text is for a level without rows, noMatch for a filter that
  // leaves none.
  const { items, filteredItemsCount, actions, ...collection } = useCollection(rows, {
    selection: { trackBy },
    filtering: {
      empty: props.emptyText,
      noMatch: (
        <InternalBox textAlign="center">
          <InternalBox variant="strong">{getText('filteringNoMatches')}</InternalBox>
          <InternalBox variant="p" margin={{ bottom: 's' }}>
            {getText('filteringCantFindMatch')}
          </InternalBox>
          <InternalButton
            formAction="none"
            onClick={() => {
              // Both actions and filter are declared by the statements that follow or contain this
              // handler. That works because it runs on a click, when the render has long finished.
              actions.setFiltering('');
              // The button goes with its message.
              filter.current?.focus();
            }}
          >
            {getText('clearFilterButtonText')}
          </InternalButton>
        </InternalBox>
      ),
    },
    pagination: {},
    sorting: {},
  });

  // Has two users: the caller's ref is forwarded to it, and the button in the noMatch message
  // focuses it.
  const filter = useRef<Focusable>(null);
  useFocusForwarding(ref, filter);

  // Selection is single, so the first item is the whole of it, and undefined stands for none. It
  // also switches the counter in the header: with 12 rows it reads (12), and (1/12) once one is
  // selected. The total counts all fetched rows, whatever the filter leaves.
  const [selectedRow] = collection.collectionProps.selectedItems ?? [];
  const tellSelection = useEventCallback(onSelect);
  // Also runs after the first render, so the parent hears of the missing selection at once. The
  // wrapped callback lets callers pass an inline onSelect; if the effect depended on that
  // directly, a parent that updates its state in it could set off one render after another.
  useEffect(() => tellSelection(selectedRow), [selectedRow, tellSelection]);

  // Changes the table's frame and the size of the heading only; the heading's tag stays h3 in both
  // looks.
  const isRefreshed = isVisualRefresh();
  return (
    <InternalTable
      {...collection.collectionProps}
      variant={isRefreshed ? 'borderless' : 'container'}
      items={items}
      columnDefinitions={props.columnDefinitions}
      visibleColumns={props.visibleColumns}
      selectionType="single"
      isItemDisabled={props.isItemDisabled}
      ariaLabels={{ ...props.selectionLabels, tableLabel: headerText }}
      loading={loading}
      loadingText={props.loadingText}
      enableKeyboardNavigation
      header={
        <InternalHeader
          variant={isRefreshed ? 'h3' : 'h2'}
          headingTagOverride="h3"
          counter={selectedRow ? `(1/${rows.length})` : `(${rows.length})`}
          actions={<LastUpdatedCaption i18n={i18n} lastUpdated={lastUpdated} reloadData={reloadData} />}
        >
          {headerText}
        </InternalHeader>
      }
      filter={
        <InternalTextFilter
          {...collection.filterProps}
          ref={filter}
          filteringAriaLabel={i18n.getFilterLabel(headerText)}
          filteringClearAriaLabel={texts.labelClearFilter}
          filteringPlaceholder={props.filterPlaceholder}
          countText={i18n.getCounterText(filteredItemsCount ?? 0)}
        />
      }
      pagination={<InternalPagination {...collection.paginationProps} ariaLabels={texts.labelsPagination} />}
    />
  );
}
