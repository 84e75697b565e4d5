/*
 * Holds what the user has chosen in a collection (filter, sorting, page, selection, expansion) as
 * one reducer state, apart from the items themselves. The options give the first state, the
 * reducer answers each action with a new object, and the action creators wrap the dispatch so that
 * callers needn't build actions. A new filter or sorting also leads back to page 1 and scrolls the
 * collection up, while selecting and expanding leave the user in place.
 */
import type { ReactNode, RefObject } from 'react';
import type { TrackBy } from '../tracked-items';
import type { PropertyFiltering, PropertyFilterQuery } from './property-filter-predicate';

export interface SortingColumn<Item> {
  id?: string;
  sortingField?: string;
  /**
   * Wins over sortingField if both are given. It is written for ascending order, as a descending
   * one negates its result.
   */
  sortingComparator?(a: Item, b: Item): number;
}

export interface SortingState<Item> {
  sortingColumn: SortingColumn<Item>;
  isDescending?: boolean;
}

interface EmptyViews {
  /** Shown while there are no items at all. */
  empty?: ReactNode;
  /** Shown while the filter leaves none. */
  noMatch?: ReactNode;
}

export type TextFilteringFunction<Item> = (item: Item, text: string, fields?: readonly string[]) => boolean;

/** Each member switches a feature on. Defaults are read once, everything else on every render. */
export interface CollectionOptions<Item> {
  filtering?: EmptyViews & {
    filteringFunction?: TextFilteringFunction<Item>;
    fields?: readonly string[];
    defaultFilteringText?: string;
  };
  propertyFiltering?: EmptyViews &
    PropertyFiltering<Item> & {
      defaultQuery?: PropertyFilterQuery;
      freeTextFiltering?: object;
    };
  sorting?: { defaultState?: SortingState<Item> };
  pagination?: { pageSize?: number; defaultPage?: number };
  selection?: {
    defaultSelectedItems?: readonly Item[];
    /** Keeps items selected that are filtered out, on another page or below a folded parent. */
    keepSelection?: boolean;
    trackBy?: TrackBy<Item>;
  };
  expandableRows?: {
    getId(item: Item): string;
    /**
     * Null marks an item of the top level. An id that no item has leaves the item, and whatever
     * hangs below it, out of the result.
     */
    getParentId(item: Item): string | null;
    defaultExpandedItems?: readonly Item[];
  };
}

export interface CollectionState<Item> {
  selectedItems: readonly Item[];
  expandedItems: readonly Item[];
  sortingState?: SortingState<Item>;
  /** Counted from 1. */
  currentPageIndex: number;
  filteringText: string;
  propertyFilteringQuery: PropertyFilterQuery;
}

/**
 * A missing default leaves the sorting undefined, which means the order the items come in. A
 * default page is taken unchecked; processItems falls back to page 1 if it doesn't exist.
 */
export function getInitialState<Item>(options: CollectionOptions<Item>): CollectionState<Item> {
  return {
    selectedItems: options.selection?.defaultSelectedItems ?? [],
    expandedItems: options.expandableRows?.defaultExpandedItems ?? [],
    sortingState: options.sorting?.defaultState,
    currentPageIndex: options.pagination?.defaultPage ?? 1,
    filteringText: options.filtering?.defaultFilteringText ?? '',
    propertyFilteringQuery: options.propertyFiltering?.defaultQuery ?? { tokens: [], operation: 'and' },
  };
}

type CollectionAction<Item> =
  | { type: 'selection'; selectedItems: readonly Item[] }
  | { type: 'expansion'; expandedItems: readonly Item[] }
  | { type: 'filtering'; filteringText: string }
  | { type: 'sorting'; sortingState: SortingState<Item> }
  | { type: 'pagination'; pageIndex: number }
  | { type: 'property-filtering'; query: PropertyFilterQuery };

export function collectionReducer<Item>(
  state: CollectionState<Item>,
  action: CollectionAction<Item>,
): CollectionState<Item> {
  switch (action.type) {
    case 'selection':
      return { ...state, selectedItems: action.selectedItems };
    case 'expansion':
      return { ...state, expandedItems: action.expandedItems };
    case 'filtering':
      // The result of a new filter is shown from its start. On page 3 with 10 items a page, a text
      // that leaves 40 items would otherwise open at the 21st match.
      return { ...state, filteringText: action.filteringText, currentPageIndex: 1 };
    case 'sorting':
      return { ...state, sortingState: action.sortingState, currentPageIndex: 1 };
    case 'pagination':
      return { ...state, currentPageIndex: action.pageIndex };
    case 'property-filtering':
      return { ...state, propertyFilteringQuery: action.query, currentPageIndex: 1 };
  }
}

export interface CollectionHandle {
  scrollToTop(): void;
}

/**
 * The ref is read at each call, so the actions can be created before the component has mounted.
 * Without a handle the state still changes and only the scrolling is skipped.
 */
export function createCollectionActions<Item>(
  dispatch: (action: CollectionAction<Item>) => void,
  collection: RefObject<CollectionHandle | null>,
) {
  function showFromTop(action: CollectionAction<Item>) {
    dispatch(action);
    collection.current?.scrollToTop();
  }
  return {
    setFiltering: (filteringText: string) => showFromTop({ type: 'filtering', filteringText }),
    setSorting: (sortingState: SortingState<Item>) => showFromTop({ type: 'sorting', sortingState }),
    setCurrentPage: (pageIndex: number) => showFromTop({ type: 'pagination', pageIndex }),
    setPropertyFiltering: (query: PropertyFilterQuery) => showFromTop({ type: 'property-filtering', query }),
    // This and the next action don't scroll: useCollection also calls them while rendering, when
    // the component must not be touched.
    setSelectedItems: (selectedItems: readonly Item[]) => dispatch({ type: 'selection', selectedItems }),
    setExpandedItems: (expandedItems: readonly Item[]) => dispatch({ type: 'expansion', expandedItems }),
  };
}
