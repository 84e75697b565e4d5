/**
 * Keeps a registration for as long as the page is there. A frame shares the registries of the window around it, and
 * nothing is unmounted when the frame loads another page: without this, what it has registered would stay.
 */
export function registerWhileShown(register: () => (() => void) | undefined): () => void {
  let leave = register();
  const listening = new AbortController();
  // The registries of the outermost page go with it, and come back as they were.
  if (window !== window.parent) {
    const { signal } = listening;
    window.addEventListener('pagehide', () => leave?.(), { signal });
    window.addEventListener(
      'pageshow',
      ({ persisted }) => {
        if (persisted) leave = register();
      },
      { signal },
    );
  }
  return () => {
    listening.abort();
    leave?.();
  };
}
