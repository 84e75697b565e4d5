import { type ReactNode, useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextFilteringFunction } from '#src/kit/collections/collection-functions/collection-state';
import { useCollection } from '#src/kit/collections/collection-functions/use-collection';
import { Pagination } from '#src/kit/collections/pagination/pagination';
import { TextFilter, type TextFilterProps } from '#src/kit/collections/text-filter/text-filter';
import type { ListLoader } from '#src/service/hooks/use-list-loader';
import { NoMatches } from './no-matches';
import { ResponsiveTable, type ResponsiveTableProps } from './responsive-table';

const collectionPageSize = 50;

export interface TableFiltering<Item>
  extends Omit<TextFilterProps, 'filteringText' | 'countText' | 'onChange'> {
  /** The fields that are searched; all of them by default. */
  filteringFields?: readonly string[];
  filteringFunction?: TextFilteringFunction<Item>;
  filteringCountTextFunction?(count: number): string;
}

interface CollectionTableProps<Item> extends ResponsiveTableProps<Item> {
  /** Gives the table a filter. Only a table with one shows `empty`. */
  tableFiltering?: TableFiltering<Item>;
  hasPagination?: boolean;
  /** Shown while the filter lets nothing through. */
  noMatch?: ReactNode;
}

interface PagedTableProps<Item> extends CollectionTableProps<Item> {
  listLoader: ListLoader;
  pageSize?: number;
}

/** The table of every list: it sorts, filters and pages its items, and with a loader it fetches more of them. */
export function AppTable<Item>({
  listLoader,
  pageSize,
  ...props
}: CollectionTableProps<Item> & Partial<Pick<PagedTableProps<Item>, 'listLoader' | 'pageSize'>>) {
  return listLoader ? (
    <PagedTable {...props} listLoader={listLoader} pageSize={pageSize} />
  ) : (
    <CollectionTable {...props} />
  );
}

/** For a list that is there as a whole. */
export function CollectionTable<Item>(props: CollectionTableProps<Item>) {
  const { tableProps, actions, currentPageIndex } = useAppCollection(props, collectionPageSize, false);

  // A page that no longer exists is shown as the first; it must not come back when the list grows again.
  const previousPage = useRef(currentPageIndex);
  useEffect(() => {
    if (props.items.length <= (previousPage.current - 1) * collectionPageSize && previousPage.current > 1) {
      actions.setCurrentPage(1);
    }
    previousPage.current = currentPageIndex;
  }, [props.items.length, currentPageIndex, actions]);

  return <ResponsiveTable {...tableProps} />;
}

/** For a list that the service hands out in parts. The next part is fetched while the last page is shown. */
function PagedTable<Item>({ listLoader, pageSize = collectionPageSize, ...props }: PagedTableProps<Item>) {
  const { canFetchMore, fetchMore, hasMore } = listLoader;
  const { tableProps, currentPageIndex, pagesCount = 1 } = useAppCollection(props, pageSize, hasMore);

  useEffect(() => {
    if (canFetchMore && currentPageIndex >= pagesCount) fetchMore();
  }, [canFetchMore, fetchMore, currentPageIndex, pagesCount, props.items.length]);

  return <ResponsiveTable {...tableProps} />;
}

function useAppCollection<Item>(
  {
    items,
    tableFiltering = {},
    hasPagination,
    noMatch = <NoMatches />,
    empty,
    ...props
  }: CollectionTableProps<Item>,
  pageSize: number,
  openEnd: boolean,
) {
  const { t } = useTranslation();
  const { filteringFields, filteringFunction, filteringCountTextFunction, ...textFilterProps } =
    tableFiltering;
  const isFiltering = Object.keys(tableFiltering).length > 0;
  const defaultSort = props.columnDefinitions.find(({ isDefaultSort }) => isDefaultSort);

  const collection = useCollection(items, {
    pagination: hasPagination ? { pageSize } : undefined,
    sorting: { defaultState: defaultSort && { sortingColumn: defaultSort, isDescending: true } },
    filtering: isFiltering ? { fields: filteringFields, filteringFunction, empty, noMatch } : undefined,
  });
  const { ref, sortingColumn, ...collectionProps } = collection.collectionProps;

  const tableProps: ResponsiveTableProps<Item> = {
    ...collectionProps,
    // Columns that were made anew have new comparators, by which the table wouldn't know the sorted one.
    sortingColumn: props.columnDefinitions.find(({ id }) => id && id === sortingColumn?.id) ?? sortingColumn,
    innerRef: ref,
    ...props,
    items: collection.items,
    ...(hasPagination && {
      pagination: (
        <Pagination
          {...collection.paginationProps}
          openEnd={openEnd}
          ariaLabels={{
            paginationLabel: t('pagination.label'),
            previousPageLabel: t('pagination.prev_page'),
            nextPageLabel: t('pagination.next_page'),
            pageLabel: (number) => t('pagination.page_number', { number }),
          }}
        />
      ),
    }),
    ...(isFiltering && {
      filter: (
        <TextFilter
          filteringAriaLabel={textFilterProps.filteringPlaceholder}
          filteringClearAriaLabel={t('common.clear_search')}
          {...textFilterProps}
          {...collection.filterProps}
          countText={filteringCountTextFunction?.(collection.filteredItemsCount ?? 0)}
        />
      ),
    }),
  };
  return { tableProps, actions: collection.actions, ...collection.paginationProps };
}
