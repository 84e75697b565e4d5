import { getItemProperty } from '../tracked-items';
import { createTreeNode, type TreeNode, TreeNodeStatus } from './tree-node';

export interface TreeProperties {
  keyPropertyName: string;
  /** An item in which it is missing, empty or 0 stands at the top. */
  parentKeyPropertyName: string;
  /** An item in which it is true is unfolded with its ancestors, once. */
  expandedPropertyName?: string;
}

/** The nodes of a tree by their items' keys. They outlast the items, so that what is unfolded stays so. */
export class TreeModel<Item extends object> {
  private nodes = new Map<unknown, TreeNode<Item>>();
  private readonly expandedWithAll = new WeakSet<TreeNode<Item>>();

  getNode(key: unknown): TreeNode<Item> | undefined {
    return this.nodes.get(key);
  }

  /** Brings the nodes up to date and returns the top level. A node whose parent is missing is below none of it. */
  buildTreeNodes(
    items: readonly Item[],
    properties: TreeProperties,
    expandAll: boolean,
  ): Array<TreeNode<Item>> {
    const { keyPropertyName, parentKeyPropertyName, expandedPropertyName } = properties;
    const known = this.nodes;
    this.nodes = new Map();
    for (const item of items) {
      const key = getItemProperty(keyPropertyName, item);
      const node = this.nodes.get(key) ?? known.get(key);
      node?.update(item);
      this.nodes.set(key, node ?? createTreeNode(item));
    }
    for (const [key, node] of known) {
      if (!this.nodes.has(key)) node.setParentNode(undefined);
    }

    const nodes = [...this.nodes.values()];
    const getParentKey = (node: TreeNode<Item>) => getItemProperty(parentKeyPropertyName, node) || undefined;
    for (const node of nodes)
      node.setParentNode(getParentKey(node) ? this.nodes.get(getParentKey(node)) : undefined);

    for (const node of nodes) {
      const isParent = node.hasChildren || node.getChildren().length > 0;
      node.setVisible(undefined);
      node.setStatus(isParent ? TreeNodeStatus.normal : TreeNodeStatus.emptyChildren);
      if (expandAll && isFirstTime(this.expandedWithAll, node) && !node.isExpanded())
        node.toggleExpandCollapse();
      const asksToExpand = expandedPropertyName && getItemProperty(expandedPropertyName, node) === true;
      if (asksToExpand && !node.getUsedExpandedProperty()) {
        expandRecursivelyTillRoot(node);
        node.setUsedExpandedProperty(true);
      }
    }
    return nodes.filter((node) => !getParentKey(node));
  }
}

function isFirstTime<Member extends object>(seen: WeakSet<Member>, member: Member): boolean {
  const isNew = !seen.has(member);
  seen.add(member);
  return isNew;
}

function expandRecursivelyTillRoot<Item>(node: TreeNode<Item> | undefined) {
  if (!node || node.isExpanded()) return;
  node.toggleExpandCollapse();
  expandRecursivelyTillRoot(node.getParent());
}

/** Sorts every list of siblings and builds the prefixes. Returns all nodes, each before its children. */
export function flatTree<Item>(
  siblings: Array<TreeNode<Item>>,
  comparator: ((a: TreeNode<Item>, b: TreeNode<Item>) => number) | undefined,
): Array<TreeNode<Item>> {
  if (comparator) siblings.sort(comparator);
  return siblings.flatMap((node, index) => {
    node.buildPrefix(index === siblings.length - 1);
    return [node, ...flatTree(node.getChildren(), comparator)];
  });
}
