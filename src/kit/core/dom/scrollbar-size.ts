/**
 * Finds the scrollbars' size with a probe outside the visible page, and keeps it in this variable
 * for later calls.
 */
let measured: { width: number; height: number } | undefined;

/** How much room the platform's scrollbars take, measured once. Floating scrollbars take none. */
export function getScrollbarSize(): { width: number; height: number } {
  // These zeros aren't stored, so a later call with a document still measures.
  if (typeof document === 'undefined') return { width: 0, height: 0 };
  measured ??= measure();
  return measured;
}

function measure() {
  const probe = document.createElement('div');
  Object.assign(probe.style, {
    position: 'absolute',
    top: '-9999px',
    left: '-9999px',
    width: '100px',
    height: '100px',
    overflow: 'scroll',
  });
  document.body.append(probe);
  // Offset sizes include scrollbars and client sizes don't: 100 - 85 would give 15.
  const size = {
    width: probe.offsetWidth - probe.clientWidth,
    height: probe.offsetHeight - probe.clientHeight,
  };
  probe.remove();
  return size;
}
