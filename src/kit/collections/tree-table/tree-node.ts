import { isSameData } from '#src/shared/is-same-data';
import { createUuid } from '#src/shared/uuid';

/** What stands at one step of a node's indentation. */
export type TreePrefixKind =
  'Indentation' | 'ChildOfMiddleChild' | 'ChildOfLastChild' | 'MiddleChild' | 'LastChild';

export enum TreeNodeStatus {
  normal,
  /** Set by an owner that is fetching the node's children. */
  loading,
  emptyChildren,
}

/** An item's fields together with its place in the tree. It lasts, and changes in place, while its key does. */
export type TreeNode<Item> = Item & TreePlace<Item>;

export function createTreeNode<Item extends object>(item: Item): TreeNode<Item> {
  const node = new TreePlace<Item>(item) as TreeNode<Item>;
  return Object.assign(node, item);
}

// The bookkeeping is private to the language too, so that no field of an item can overwrite it.
class TreePlace<Item> {
  id = createUuid();
  /** An item may announce children that aren't loaded yet. */
  hasChildren = false;
  #item: Item;
  #updates = 0;
  #parent: TreeNode<Item> | undefined;
  #children: Array<TreeNode<Item>> = [];
  #prefix: readonly TreePrefixKind[] = [];
  #status = TreeNodeStatus.normal;
  #expanded = false;
  #usedExpandedProperty = false;
  #shown: boolean | undefined;

  constructor(item: Item) {
    this.#item = item;
  }

  /** The item's fields alone. */
  getItem(): Item {
    return this.#item;
  }

  /** Fields that the newer item lacks keep their values. */
  update(item: Item) {
    const merged = { ...this.#item, ...item };
    if (isSameData(merged, this.#item)) return;
    this.#item = merged;
    this.#updates += 1;
    Object.assign(this, item);
  }

  /** Differs whenever the node's row would. */
  getRevision(): string {
    return [this.#updates, this.#expanded, this.#status, this.#children.length > 0, this.#prefix].join();
  }

  getParent(): TreeNode<Item> | undefined {
    return this.#parent;
  }

  /** The list itself, which sorting reorders. */
  getChildren(): Array<TreeNode<Item>> {
    return this.#children;
  }

  addChild(this: TreeNode<Item>, child: TreeNode<Item>) {
    child.setParentNode(this);
  }

  removeAllChildren() {
    for (const child of [...this.#children]) child.setParentNode(undefined);
  }

  getMetadata() {
    return {
      prefix: this.#prefix,
      children: this.#children,
      parent: this.#parent,
      status: this.#status,
      expanded: this.#expanded,
      visible: this.isVisible(),
      usedExpandedProperty: this.#usedExpandedProperty,
    };
  }

  /** Under a new parent the node becomes the last child. */
  setParentNode(this: TreeNode<Item>, parent: TreeNode<Item> | undefined) {
    if (parent === this.#parent) return;
    const siblings = this.#parent?.getChildren();
    siblings?.splice(siblings.indexOf(this), 1);
    parent?.getChildren().push(this);
    this.#parent = parent;
  }

  isExpanded(): boolean {
    return this.#expanded;
  }

  toggleExpandCollapse() {
    this.#expanded = !this.#expanded;
    for (const child of this.#children) child.setVisible(undefined);
  }

  /** Whether every ancestor is expanded, unless the owner has said otherwise. */
  isVisible(): boolean {
    return this.#shown ?? (!this.#parent || (this.#parent.isExpanded() && this.#parent.isVisible()));
  }

  /** Holds until the tree is built anew or the parent is folded or unfolded. */
  setVisible(isVisible: boolean | undefined) {
    this.#shown = isVisible;
  }

  /** Whether the item's wish to be unfolded has been met, which happens once. */
  getUsedExpandedProperty(): boolean {
    return this.#usedExpandedProperty;
  }

  setUsedExpandedProperty(isUsed: boolean) {
    this.#usedExpandedProperty = isUsed;
  }

  getStatus(): TreeNodeStatus {
    return this.#status;
  }

  setStatus(status: TreeNodeStatus) {
    this.#status = status;
  }

  getPrefix(): readonly TreePrefixKind[] {
    return this.#prefix;
  }

  /** Needs the parent's prefix to be built. A top-level node has none. */
  buildPrefix(isLastChild: boolean) {
    const inherited = this.#parent?.getPrefix().map((kind) => kindsBelow[kind] ?? kind);
    const above = inherited?.length ? inherited : (['Indentation'] as const);
    this.#prefix = inherited ? [...above, isLastChild ? 'LastChild' : 'MiddleChild'] : [];
  }
}

const kindsBelow: Partial<Record<TreePrefixKind, TreePrefixKind>> = {
  MiddleChild: 'ChildOfMiddleChild',
  LastChild: 'ChildOfLastChild',
};
