import { useMemo, useReducer, useState } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import type {
  CollectionOptions,
  SortingColumn,
  SortingState,
} from '../collection-functions/collection-state';
import { createComparator, defaultTextFilter } from '../collection-functions/process-items';
import { getSortingProps, useCollection } from '../collection-functions/use-collection';
import { getItemProperty } from '../tracked-items';
import { createPropertyFilterPredicate } from './second-build/property-filter-predicate';
import { flatTree, TreeModel, type TreeProperties } from './tree-model';
import type { TreeNode } from './tree-node';

export interface TreeCollectionOptions<Item>
  extends TreeProperties,
    Omit<CollectionOptions<TreeNode<Item>>, 'expandableRows'> {
  /** Only their comparators are used, and only those of the first render. */
  columnDefinitions?: ReadonlyArray<SortingColumn<TreeNode<Item>>>;
  /** Leaves out matches below a folded node. */
  keepCollapsedChildrenWhenFiltering?: boolean;
  /** Takes new items only when their keys differ. */
  strict?: boolean;
}

/**
 * A collection of items that point to their parents, for `RelatedTable`. With `expandAll` every node is unfolded
 * when it first appears.
 */
export function useTreeCollection<Item extends object>(
  items: readonly Item[],
  options: TreeCollectionOptions<Item>,
  expandAll = false,
) {
  const { keyPropertyName, parentKeyPropertyName, expandedPropertyName } = options;
  const [model, setModel] = useState(() => new TreeModel<Item>());
  const [, showChange] = useReducer((count: number) => count + 1, 0);
  const [sorting, setSorting] = useState(options.sorting?.defaultState);
  const [columns] = useState(options.columnDefinitions ?? []);

  const marker = options.strict
    ? JSON.stringify(items.map((item) => getItemProperty(keyPropertyName, item)))
    : items;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the marker stands for the items.
  const nodes = useMemo(() => {
    const properties = { keyPropertyName, parentKeyPropertyName, expandedPropertyName };
    return flatTree(model.buildTreeNodes(items, properties, expandAll), getComparator(sorting, columns));
  }, [
    marker,
    model,
    keyPropertyName,
    parentKeyPropertyName,
    expandedPropertyName,
    expandAll,
    sorting,
    columns,
  ]);

  const { pagination, selection } = options;
  const collection = useCollection(nodes, { pagination, selection, ...getTreeFiltering(options) });

  return {
    ...collection,
    items: options.keepCollapsedChildrenWhenFiltering
      ? collection.items.filter((node) => node.isVisible())
      : collection.items,
    collectionProps: { ...collection.collectionProps, ...getSortingProps(sorting, setSorting) },
    /** Folds the item's node, or unfolds it. */
    expandNode: useEventCallback((item: Item) => {
      model.getNode(getItemProperty(keyPropertyName, item))?.toggleExpandCollapse();
      showChange();
    }),
    /** Forgets what was folded and unfolded. */
    reset: useEventCallback(() => setModel(new TreeModel<Item>())),
  };
}

/** A tree sorts only by columns that name a field. */
function getComparator<Node>(
  sorting: SortingState<Node> | undefined,
  columns: ReadonlyArray<SortingColumn<Node>>,
) {
  const sortingField = sorting?.sortingColumn.sortingField;
  if (!sortingField) return undefined;
  const sortingColumn = columns.find((column) => column.sortingField === sortingField) ?? { sortingField };
  return createComparator({ ...sorting, sortingColumn });
}

/** Without a search the filter hides what is folded away; with one it keeps each match's way to the top. */
function getTreeFiltering<Item>({
  filtering,
  propertyFiltering,
}: TreeCollectionOptions<Item>): CollectionOptions<TreeNode<Item>> {
  if (propertyFiltering) {
    return {
      propertyFiltering: {
        ...propertyFiltering,
        filteringFunction: (node, query) =>
          query.tokens.length > 0
            ? leadsToMatch(
                node,
                (other) => createPropertyFilterPredicate([other], query, propertyFiltering).length > 0,
              )
            : node.isVisible(),
      },
    };
  }
  const matches =
    filtering?.filteringFunction ?? ((node, ...search) => defaultTextFilter(node.getItem(), ...search));
  return {
    filtering: {
      ...filtering,
      filteringFunction: (node, text, fields) =>
        text ? leadsToMatch(node, (other) => matches(other, text, fields)) : node.isVisible(),
    },
  };
}

function leadsToMatch<Item>(node: TreeNode<Item>, matches: (node: TreeNode<Item>) => boolean): boolean {
  return matches(node) || node.getChildren().some((child) => leadsToMatch(child, matches));
}
