/** Also true for nodes of another window, whose classes are not this window's. */
export function isDomNode(value: unknown): value is Node {
  if (value instanceof Node) return true;
  if (typeof value !== 'object' || value === null) return false;
  const { nodeType, nodeName, parentNode } = value as Partial<Node>;
  return typeof nodeType === 'number' && typeof nodeName === 'string' && typeof parentNode === 'object';
}

export function isHtmlElement(value: unknown): value is HTMLElement {
  if (value instanceof HTMLElement) return true;
  if (!isDomNode(value) || value.nodeType !== 1) return false;
  const { style, ownerDocument, ownerSVGElement } = value as Partial<HTMLElement & SVGElement>;
  return (
    typeof style === 'object' && typeof ownerDocument === 'object' && typeof ownerSVGElement !== 'object'
  );
}

/** The node itself, whatever its kind, or its nearest HTML ancestor for which the predicate holds. */
export function findAncestor<Start extends Node>(
  node: Start,
  predicate: (node: Start | HTMLElement) => boolean,
): Start | HTMLElement | null {
  if (predicate(node)) return node;
  for (let parent = node.parentElement; parent; parent = parent.parentElement) {
    if (isHtmlElement(parent) && predicate(parent)) return parent;
  }
  return null;
}

/** Whether the container holds the node or is it. */
export function containsNode(container: Node | null | undefined, node: unknown): boolean {
  return isDomNode(node) && Boolean(container?.contains(node));
}

/** Like `containsNode`, but content shown elsewhere on the page counts as inside the element that opened it. */
export function belongsToTree(container: Node | null | undefined, node: unknown): boolean {
  if (!isDomNode(node)) return false;
  // A container within that content needs no opener to hold what is in it.
  const found = findAncestor(node, (ancestor) => ancestor === container || Boolean(getReferrerId(ancestor)));
  const opener = found && found !== container && document.getElementById(getReferrerId(found));
  return containsNode(container, opener || node);
}

/**
 * Whether an event happened in the element's own content. Those of a dialog or a popover that was opened from there
 * come by too, wherever on the page it is shown.
 */
export function isOwnEvent(event: { currentTarget: Element; target: EventTarget }): boolean {
  const { currentTarget, target } = event;
  if (!isDomNode(target) || !containsNode(currentTarget, target)) return false;
  const isOpened = (node: Node) => node !== currentTarget && Boolean(getReferrerId(node));
  return findAncestor(target, (node) => node === currentTarget || isOpened(node)) === currentTarget;
}

function getReferrerId(node: Node): string {
  return (isHtmlElement(node) && node.dataset.kelvrauiReferrerId) || '';
}
