/** What the change that is being drawn has disabled while it had the focus. */
let disabledHolder: Element | null = null;

if (typeof document !== 'undefined') {
  // Chromium up to 151 takes the focus from it at once, where others leave it there for another frame.
  document.addEventListener(
    'blur',
    ({ target }) => {
      if (!(target instanceof Element) || !target.matches(':disabled')) return;
      disabledHolder = target;
      queueMicrotask(() => (disabledHolder = null));
    },
    true,
  );
}

/** The element that has the focus, or had it until it was disabled just now. To be asked while a change is drawn. */
export function getFocusHolder(): Element | null {
  const { activeElement, body } = document;
  return activeElement === body && disabledHolder ? disabledHolder : activeElement;
}
