export const SELECTION_ATTRIBUTES = {
  root: { 'data-selection-root': 'true' },
  all: { 'data-selection-item': 'all' },
  item: { 'data-selection-item': 'item' },
} as const;

/** Focuses the next enabled selection control above or below the given one; select-all is the topmost. */
export function moveSelectionFocus(control: HTMLElement, direction: 1 | -1) {
  const root = control.closest('[data-selection-root="true"]');
  const input = control.querySelector('input');
  if (!root || !input) return;
  // The name leaves out checkboxes in cells, and the hidden element the copy of a sticky head.
  const inputs = [...root.querySelectorAll<HTMLInputElement>('[data-selection-item] input')].filter(
    (other) => other.name === input.name && !other.disabled && !other.closest('[data-head-copy]'),
  );
  inputs[Math.max(inputs.indexOf(input), 0) + direction]?.focus();
}
