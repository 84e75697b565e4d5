/*
 * Turns the full list of items into the part to show. The two filters are joined into one
 * predicate, and the sorting state gives a comparator. Both are applied to a tree of the items by
 * parent, which is filtered from the bottom up and sorted among siblings, before its roots are cut
 * into pages. Flat items take the same path as a tree of one level.
 */
import { getItemProperty } from '../tracked-items';
import type { CollectionOptions, CollectionState, SortingState } from './collection-state';
import { compareByField, toSearchText } from './compare-values';
import {
  createPropertyFilterPredicate,
  type FilteringProperty,
  normalizePropertyValue,
} from './property-filter-predicate';

const DEFAULT_PAGE_SIZE = 10;

/** Filters, sorts and pages the items. Of nested items only the top level is paged. */
export function processItems<Item>(
  items: readonly Item[],
  state: CollectionState<Item>,
  options: CollectionOptions<Item>,
) {
  const predicate = createPredicate(state, options);
  // A sorting state has no effect unless the sorting option is set, be it to an empty object.
  const comparator = options.sorting && createComparator(state.sortingState);
  const tree = buildItemsTree(items, options.expandableRows, predicate, comparator);
  return {
    ...getPage(tree.roots, state.currentPageIndex, options.pagination),
    allPageItems: tree.roots,
    getChildren: tree.getChildren,
    filteredItemsCount: predicate && tree.size,
  };
}

interface ItemsTree<Item> {
  roots: Item[];
  getChildren(item: Item): readonly Item[];
  /** Counts all levels, but no item whose parent is missing. */
  size: number;
}

/**
 * Groups the items by parent id, then walks down from null, the parent of the top level. Ids have
 * to be unique: two items with one id share their children, which are then counted twice.
 */
function buildItemsTree<Item>(
  items: readonly Item[],
  nesting: CollectionOptions<Item>['expandableRows'],
  predicate: ((item: Item) => boolean) | undefined,
  comparator: ((a: Item, b: Item) => number) | undefined,
): ItemsTree<Item> {
  const byParent = new Map<string | null, Item[]>();
  for (const item of items) {
    const parentId = nesting ? nesting.getParentId(item) : null;
    const siblings = byParent.get(parentId) ?? [];
    siblings.push(item);
    byParent.set(parentId, siblings);
  }

  let size = 0;
  function keepBelow(parentId: string | null): Item[] {
    const kept = (byParent.get(parentId) ?? []).filter((item) => {
      // The level below is walked even if the item itself matches, because the call also filters,
      // sorts and counts that level. An item that fails the predicate stays as long as one child
      // is kept.
      const keepsChildren = nesting && keepBelow(nesting.getId(item)).length > 0;
      return keepsChildren || (predicate?.(item) ?? true);
    });
    // Sorts in place, which is harmless to the caller's array because filter has made a new one.
    if (comparator) kept.sort(comparator);
    // getChildren reads this map later, so the kept and sorted list has to replace the raw one.
    byParent.set(parentId, kept);
    size += kept.length;
    return kept;
  }

  const roots = keepBelow(null);
  return { roots, size, getChildren: (item) => (nesting && byParent.get(nesting.getId(item))) ?? [] };
}

function createPredicate<Item>(
  { filteringText, propertyFilteringQuery }: CollectionState<Item>,
  { filtering, propertyFiltering }: CollectionOptions<Item>,
): ((item: Item) => boolean) | undefined {
  const hasProperties =
    propertyFiltering && createPropertyFilterPredicate(propertyFiltering, propertyFilteringQuery);
  if (!filtering) return hasProperties;
  const { filteringFunction = defaultTextFilter, fields } = filtering;
  // The property filter goes first, and the text function isn't called for an item it refuses. A
  // custom function is called with an empty text too.
  return (item) => (hasProperties?.(item) ?? true) && filteringFunction(item, filteringText, fields);
}

export function defaultTextFilter<Item>(item: Item, text: string, fields?: readonly string[]): boolean {
  if (!text) return true;
  const sought = text.toLowerCase();
  return (fields ?? Object.keys(item as object)).some((field) =>
    toSearchText(getItemProperty(field, item)).includes(sought),
  );
}

export function createComparator<Item>(
  sorting: SortingState<Item> | undefined,
): ((a: Item, b: Item) => number) | undefined {
  const { sortingComparator, sortingField } = sorting?.sortingColumn ?? {};
  const compare = sortingComparator ?? (sortingField ? compareByField<Item>(sortingField) : undefined);
  // Negating leaves ties as ties, so equal items keep their incoming order in both directions.
  // Reversing the sorted list would turn them round.
  return compare && sorting?.isDescending ? (a, b) => -compare(a, b) : compare;
}

function getPage<Item>(items: Item[], asked: number, pagination: CollectionOptions<Item>['pagination']) {
  if (!pagination) return { items, currentPageIndex: asked, pagesCount: undefined, firstIndex: 1 };
  const { pageSize = DEFAULT_PAGE_SIZE } = pagination;
  const pagesCount = Math.ceil(items.length / pageSize);
  // With 12 items at 10 a page there are 2 pages, so page 3 becomes 1. The state keeps the 3,
  // which counts again once there are enough items.
  const currentPageIndex = asked >= 1 && asked <= pagesCount ? asked : 1;
  const start = (currentPageIndex - 1) * pageSize;
  return { items: items.slice(start, start + pageSize), currentPageIndex, pagesCount, firstIndex: start + 1 };
}

/** The values that occur in each property: whole numbers in rising order, then the others as they come. */
export function getFilteringOptions<Item>(items: readonly Item[], properties: readonly FilteringProperty[]) {
  return properties.flatMap(({ key }) => {
    const texts = new Set(items.map((item) => String(normalizePropertyValue(getItemProperty(key, item)))));
    texts.delete('');
    // '2' ranks before '10' by number. '007', '-1' and 'b' share the highest rank, and the stable
    // sort leaves them in the order they came.
    const rank = (text: string) => (/^(0|[1-9]\d*)$/.test(text) ? Number(text) : Number.MAX_VALUE);
    return [...texts].sort((a, b) => rank(a) - rank(b)).map((value) => ({ propertyKey: key, value }));
  });
}
