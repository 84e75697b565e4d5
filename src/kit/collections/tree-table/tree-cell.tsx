/*
 * Draws the first cell of a tree row: indentation, connecting lines, a button to fold or unfold,
 * and the content. The position comes from the node's prefix, so the prefixes must have been built
 * before. The cell changes no state itself; a click goes to the owner through a callback.
 */
import { clsx } from 'clsx';
import type { CSSProperties, ReactNode } from 'react';
import { Button } from './second-build/button';
import styles from './tree-cell.module.css';
import { type TreeNode, TreeNodeStatus, type TreePrefixKind } from './tree-node';

export enum TreeLineTheme {
  CORVEXA_INTERNAL = 'INTERNAL',
  CORVEXA_OPEN_SOURCE = 'OPEN_SOURCE',
}

/** In rem: the indentation of a level, in whose middle its lines run. */
const levelWidths: Record<TreeLineTheme, number> = {
  [TreeLineTheme.CORVEXA_INTERNAL]: 2,
  [TreeLineTheme.CORVEXA_OPEN_SOURCE]: 1.7,
};

/**
 * Sets the padding and the offset of the lines alike, which must agree for the lines to meet the
 * content.
 */
const theme = TreeLineTheme.CORVEXA_INTERNAL;

type TreeLineKind = 'top' | 'bottom' | 'little-bottom' | 'right';

/**
 * A last child has no "bottom", as no sibling follows, and the rows below it leave that level
 * blank.
 */
const linesOfPrefix: Record<TreePrefixKind, readonly TreeLineKind[]> = {
  Indentation: [],
  ChildOfLastChild: [],
  ChildOfMiddleChild: ['top', 'bottom'],
  LastChild: ['top', 'right'],
  MiddleChild: ['top', 'bottom', 'right'],
};

export type TreeButtonLabels<Item> = Record<
  'expand' | 'collapse',
  string | ((node: TreeNode<Item>) => string)
>;

interface TreeCellProps<Item> {
  node: TreeNode<Item>;
  content: ReactNode;
  /** Draws the node unfolded, and ignores its button. */
  alwaysExpanded: boolean;
  buttonI18nLabels: TreeButtonLabels<Item> | undefined;
  onClick(): void;
}

/** Its row draws it anew when the node's revision has changed. */
export function TreeCell<Item>({
  node,
  content,
  alwaysExpanded,
  buttonI18nLabels,
  onClick,
}: TreeCellProps<Item>) {
  const prefix = node.getPrefix();
  // The prefix starts with an entry for the indentation, which doesn't count as a level. A
  // top-level node has an empty prefix and stays at 0; a grandchild has three entries, so depth 2
  // and, at 2rem a level, 4rem of padding.
  const depth = Math.max(prefix.length - 1, 0);
  const isExpanded = alwaysExpanded || node.isExpanded();
  // Children that are only announced get a button too, but no line down towards them until they
  // are loaded.
  const hasLoadedChildren = node.getChildren().length > 0;
  const label = buttonI18nLabels?.[isExpanded ? 'collapse' : 'expand'];

  return (
    <div
      className={styles.cell}
      style={
        {
          '--tree-level-width': `${levelWidths[theme]}rem`,
          paddingLeft: `${depth * levelWidths[theme]}rem`,
        } as CSSProperties
      }
    >
      {prefix.flatMap((kind, index) => createTreeLines(linesOfPrefix[kind], theme, index))}
      {isExpanded && hasLoadedChildren && createTreeLines(['little-bottom'], theme, depth + 1)}
      {(hasLoadedChildren || node.hasChildren) && (
        <span className={styles.toggle}>
          <Button
            variant="icon"
            formAction="none"
            iconName={isExpanded ? 'treeview-collapse' : 'treeview-expand'}
            ariaLabel={typeof label === 'function' ? label(node) : label}
            ariaExpanded={isExpanded}
            disabled={node.getStatus() !== TreeNodeStatus.normal}
            onClick={alwaysExpanded ? undefined : onClick}
          />
        </span>
      )}
      <div className={styles.content}>{content}</div>
    </div>
  );
}

/**
 * The index counts from the prefix's first entry, which draws no lines, so index 1 starts at 0rem
 * and index 2 at 2rem. An empty list gives false, which React draws as nothing.
 */
function createTreeLines(kinds: readonly TreeLineKind[], theme: TreeLineTheme, index: number): ReactNode {
  return (
    kinds.length > 0 && (
      <span
        key={index}
        className={clsx(
          'related-table-tree-line',
          styles.lines,
          kinds.map((kind) => styles[kind]),
        )}
        style={{ marginLeft: `${(index - 1) * levelWidths[theme]}rem` }}
      />
    )
  );
}
