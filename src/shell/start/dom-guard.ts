/**
 * Lets the page survive tools that rearrange it, such as a browser's translation: React would fail on the nodes
 * that it no longer finds where it left them.
 */
export function patchDomRemoval() {
  const { removeChild, insertBefore } = Node.prototype;

  Node.prototype.removeChild = function guardedRemoveChild<Child extends Node>(this: Node, child: Child) {
    if (child.parentNode === this) return removeChild.call(this, child) as Child;
    console.error('Cannot remove a child from a different parent', child, this);
    return child;
  };

  Node.prototype.insertBefore = function guardedInsertBefore<Child extends Node>(
    this: Node,
    newNode: Child,
    reference: Node | null,
  ) {
    if (!reference || reference.parentNode === this)
      return insertBefore.call(this, newNode, reference) as Child;
    console.error('Cannot insert before a reference node from a different parent', reference, this);
    return newNode;
  };
}
