import { useMemo } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import type { SharedTableProps } from '../table/table-props';
import { Table } from './second-build/table';
import { type TreeButtonLabels, TreeCell } from './tree-cell';
import type { TreeNode } from './tree-node';
import { useGradualItems } from './use-gradual-items';

export interface RelatedTableProps<Item> extends SharedTableProps<TreeNode<Item>> {
  /** Asks to fold or unfold the node. */
  expandChildren(node: TreeNode<Item>): void;
  /** The column that carries the tree, counted from 1. */
  expandColumnPosition?: number;
  /** While there is one, every node is drawn unfolded. */
  filteringText?: string;
  buttonI18nLabels?: TreeButtonLabels<Item>;
}

/** Draws the nodes of `useTreeCollection` as a table, with lines and buttons in one of its columns. */
export function RelatedTable<Item>(props: RelatedTableProps<Item>) {
  const { columnDefinitions, expandColumnPosition = 1, filteringText, buttonI18nLabels } = props;
  const shownItems = useGradualItems(props.items ?? [], filteringText);
  const alwaysExpanded = Boolean(filteringText);
  const expandChildren = useEventCallback(props.expandChildren);

  const columns = useMemo(
    () =>
      columnDefinitions.map((column, index) => {
        if (index !== expandColumnPosition - 1) return column;
        const cell = (node: TreeNode<Item>) => (
          <TreeCell
            node={node}
            content={column.cell(node)}
            alwaysExpanded={alwaysExpanded}
            buttonI18nLabels={buttonI18nLabels}
            onClick={() => expandChildren(node)}
          />
        );
        return { ...column, cell };
      }),
    [columnDefinitions, expandColumnPosition, alwaysExpanded, buttonI18nLabels, expandChildren],
  );

  return (
    <Table
      {...props}
      shownItems={shownItems}
      columnDefinitions={columns}
      getRevision={(node) => node.getRevision()}
    />
  );
}
