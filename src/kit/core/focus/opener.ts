import type { RefObject } from 'react';
import { belongsToTree, containsNode, findAncestor } from '../dom/nodes';
import { FOCUSABLE_SELECTOR } from './focusable-elements';

/** What was clicked since the focus last moved. */
let clicked: Element | null = null;

if (typeof document !== 'undefined') {
  // Captured, as a dialog may open before the event comes to its end.
  document.addEventListener('focusin', () => (clicked = null), true);
  document.addEventListener(
    'click',
    ({ target }) => {
      clicked = target instanceof Element ? target.closest(FOCUSABLE_SELECTOR) : null;
    },
    true,
  );
}

/**
 * Where the focus belongs after a dialog that opens now: on the control that has it, or would have it if Safari
 * focused a button that is clicked, and not what the button stands in.
 */
export function getOpener(): HTMLElement | null {
  const { activeElement } = document;
  return (activeElement?.contains(clicked) ? clicked : activeElement) as HTMLElement | null;
}

/** What had the focus when a dialog opened, and the dialog that it stood in. */
export interface Opener {
  element: HTMLElement | null;
  dialog: Element | null;
}

/** The dialogs that are open, by their content. */
const openDialogs = new Map<Node, RefObject<readonly Opener[]>>();

export function addOpenDialog(content: Node, openers: RefObject<readonly Opener[]>): () => void {
  openDialogs.set(content, openers);
  return () => void openDialogs.delete(content);
}

/**
 * Those of a dialog that opens now: its own, and then those of the dialog that it opens from, as that may close before
 * it or give it its place.
 */
export function getOpeners(): readonly Opener[] {
  const element = getOpener();
  const dialog = findOpenDialog(element);
  const earlier = (dialog && openDialogs.get(dialog)?.current) ?? [];
  return [{ element, dialog }, ...earlier].filter(isWithinReach);
}

export function isWithinReach({ dialog }: Opener): boolean {
  return !dialog || openDialogs.has(dialog);
}

/** Whether the focus has gone on to a dialog that has nothing to do with this content. */
export function isFocusInOtherDialog(content: Node | null): boolean {
  const dialog = findOpenDialog(document.activeElement);
  return dialog !== null && !containsNode(dialog, content) && !belongsToTree(content, dialog);
}

function findOpenDialog(element: Element | null): Element | null {
  return element && findAncestor(element, (node) => openDialogs.has(node));
}
