/*
 * Joins the reducer state with the items on each render: processItems works out the page, selected
 * and expanded items that are out of view are dropped from the state, and the rest is shaped into
 * props. The change handlers in those props lead through the actions to the reducer, which brings
 * about the next render. Scrolling works only if the ref in collectionProps reaches the component.
 */
import { useMemo, useReducer, useRef } from 'react';
import { ItemSet } from '../tracked-items';
import {
  type CollectionHandle,
  type CollectionOptions,
  collectionReducer,
  createCollectionActions,
  getInitialState,
  type SortingState,
} from './collection-state';
import { getFilteringOptions, processItems } from './process-items';
import type { PropertyFilterQuery } from './property-filter-predicate';

/** Turns items into the page that is shown, and into the props of the table, filter and pagination that show it. */
export function useCollection<Item>(allItems: readonly Item[], options: CollectionOptions<Item>) {
  const { filtering, propertyFiltering, sorting, selection, expandableRows } = options;
  const [state, dispatch] = useReducer(collectionReducer<Item>, options, getInitialState);
  const handle = useRef<CollectionHandle>(null);
  // Created once, which is sound because dispatch and the handle stay the same between renders. A
  // new ref callback on each render would make React detach and attach the component every time.
  const { actions, ref } = useMemo(
    () => ({
      actions: createCollectionActions(dispatch, handle),
      ref(component: CollectionHandle | null) {
        handle.current = component;
      },
    }),
    [],
  );

  const page = processItems(allItems, state, options);
  const { selectedItems, expandedItems } = state;
  const expanded = new ItemSet(expandableRows?.getId, expandedItems);
  // Lists an item and then, depth first, what is open below it. A folded item ends the walk, even
  // if items below it are marked as expanded.
  const withChildren = (item: Item): Item[] =>
    expanded.has(item) ? [item, ...page.getChildren(item).flatMap(withChildren)] : [item];
  const visibleItems = expandableRows ? page.items.flatMap(withChildren) : page.items;

  // Corrected while rendering, so that nothing ever acts on a selected item that can't be seen.
  if (selection && !selection.keepSelection) {
    const selected = new ItemSet(selection.trackBy, selectedItems);
    const kept = visibleItems.filter((item) => selected.has(item));
    // Dispatching here makes React drop this output and render again at once, so the length check
    // has to end the cycle. With 3 selected and 1 filtered out, 2 < 3 dispatches, and the next
    // pass stops at 2 < 2.
    if (kept.length < selectedItems.length) actions.setSelectedItems(kept);
  }
  if (expandableRows) {
    // No option keeps these. Folding a parent or leaving the page also forgets which items were
    // expanded there.
    const kept = visibleItems.filter((item) => expanded.has(item));
    if (kept.length < expandedItems.length) actions.setExpandedItems(kept);
  }

  // With both filters set, only the views of the property filter are used, even if it has none.
  const emptyViews = propertyFiltering ?? filtering;
  const filteringProperties = propertyFiltering?.filteringProperties ?? [];
  const trackBy = selection?.trackBy ?? expandableRows?.getId;

  return {
    items: page.items,
    allPageItems: page.allPageItems,
    filteredItemsCount: page.filteredItemsCount,
    actions,
    collectionProps: {
      ref,
      empty: (allItems.length > 0 ? emptyViews?.noMatch : emptyViews?.empty) ?? null,
      firstIndex: page.firstIndex,
      totalItemsCount: page.allPageItems.length,
      ...(trackBy && { trackBy }),
      ...(sorting && getSortingProps(state.sortingState, actions.setSorting)),
      ...(selection && {
        selectedItems,
        onSelectionChange: ({ detail }: { detail: { selectedItems: readonly Item[] } }) =>
          actions.setSelectedItems(detail.selectedItems),
      }),
      ...(expandableRows && {
        expandableRows: {
          expandedItems,
          getItemChildren: page.getChildren,
          // Asks the filtered tree, so a parent whose children have all been filtered out isn't
          // expandable.
          isItemExpandable: (item: Item) => page.getChildren(item).length > 0,
          onExpandableItemToggle({ detail }: { detail: { item: Item; expanded: boolean } }) {
            const id = expandableRows.getId(detail.item);
            // Removing the item by id first keeps it from being listed twice, and lets a newer
            // object with the same id replace the old one.
            const others = expandedItems.filter((item) => expandableRows.getId(item) !== id);
            actions.setExpandedItems(detail.expanded ? [...others, detail.item] : others);
          },
        },
      }),
    },
    filterProps: {
      filteringText: state.filteringText,
      onChange: ({ detail }: { detail: { filteringText: string } }) =>
        actions.setFiltering(detail.filteringText),
    },
    propertyFilterProps: {
      query: state.propertyFilteringQuery,
      onChange: ({ detail }: { detail: PropertyFilterQuery }) => actions.setPropertyFiltering(detail),
      filteringProperties,
      filteringOptions: getFilteringOptions(allItems, filteringProperties),
      freeTextFiltering: propertyFiltering?.freeTextFiltering,
    },
    paginationProps: {
      currentPageIndex: page.currentPageIndex,
      pagesCount: page.pagesCount,
      onChange: ({ detail }: { detail: { currentPageIndex: number } }) =>
        actions.setCurrentPage(detail.currentPageIndex),
    },
  };
}

export function getSortingProps<Item>(
  sorting: SortingState<Item> | undefined,
  setSorting: (sorting: SortingState<Item>) => void,
) {
  return {
    sortingColumn: sorting?.sortingColumn,
    sortingDescending: sorting?.isDescending,
    // The detail becomes the new sorting state unchanged, so it must have that shape.
    onSortingChange: ({ detail }: { detail: SortingState<Item> }) => setSorting(detail),
  };
}
