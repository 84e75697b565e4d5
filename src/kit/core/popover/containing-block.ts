import { findAncestor } from '../dom/nodes';

let hasContainingBlocks: boolean | undefined;

/** The ancestor from which the offsets of fixed content count; none where they count from the viewport. */
export function getContainingBlock(element: Element): HTMLElement | null {
  if (!element.parentElement || !supportsContainingBlockPositioning()) return null;
  return findAncestor(element.parentElement, (ancestor) => {
    const { transform, perspective } = getComputedStyle(ancestor);
    return transform !== 'none' || perspective !== 'none';
  });
}

/** Whether a transformed element contains its fixed descendants on this platform; tried out once. */
export function supportsContainingBlockPositioning(): boolean {
  hasContainingBlocks ??= tryOut();
  return hasContainingBlocks;
}

function tryOut(): boolean {
  const moved = document.createElement('div');
  const fixed = document.createElement('div');
  moved.style.transform = 'translateY(5px)';
  fixed.style.position = 'fixed';
  fixed.style.top = '0';
  moved.append(fixed);
  document.body.append(moved);
  const sameTop = moved.getBoundingClientRect().top === fixed.getBoundingClientRect().top;
  moved.remove();
  return sameTop;
}
