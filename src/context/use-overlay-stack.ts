import { useMemo, useState } from 'react';

export interface OverlayParameters {
  /** While this layer is on top, nothing else of the program shows. */
  hideUI?: boolean;
}

interface Overlay extends OverlayParameters {
  id: number;
}

/** The layers that lie above the page, the last one on top. */
export function useOverlayStack() {
  const [overlays, setOverlays] = useState<Overlay[]>([]);
  const operations = useMemo(
    () => ({
      addOverlay: (id: number) => setOverlays((current) => [...current, { id }]),
      removeOverlay: (id: number) => setOverlays((current) => current.filter((overlay) => overlay.id !== id)),
      setOverlayParameters: (id: number, parameters: OverlayParameters) =>
        setOverlays((current) =>
          current.map((overlay) => (overlay.id === id ? { ...parameters, id } : overlay)),
        ),
    }),
    [],
  );
  return { ...operations, currentOverlay: overlays.at(-1) };
}
