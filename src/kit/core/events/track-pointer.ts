interface PointerListeners {
  onMove(event: PointerEvent): void;
  /** Told of the event that ended it: the release, or the browser's taking the pointer for itself. */
  onEnd(event: PointerEvent): void;
}

/** Hears of the pointer wherever it goes on the page, until it is released. Returns a function that stops this. */
export function trackPointer({ onMove, onEnd }: PointerListeners): () => void {
  const listening = new AbortController();
  const end = (event: PointerEvent) => {
    listening.abort();
    onEnd(event);
  };
  document.addEventListener('pointermove', onMove, listening);
  document.addEventListener('pointerup', end, listening);
  document.addEventListener('pointercancel', end, listening);
  return () => listening.abort();
}
