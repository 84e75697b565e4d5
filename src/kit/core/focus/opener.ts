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
