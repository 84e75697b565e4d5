import { createSharedState } from '#src/shared/shared-state';

export interface OverlayParameters {
  /** While this layer is on top, nothing else of the program shows. */
  hideUI?: boolean;
}

interface Overlay extends OverlayParameters {
  id: number;
}

const overlays = createSharedState<Overlay[]>([]);

/** The topmost of the layers that lie above the page. */
export function useCurrentOverlay(): Overlay | undefined {
  return overlays.useValue().at(-1);
}

export function addOverlay(id: number) {
  overlays.set([...overlays.get(), { id }]);
}

export function removeOverlay(id: number) {
  overlays.set(overlays.get().filter((overlay) => overlay.id !== id));
}

export function setOverlayParameters(id: number, parameters: OverlayParameters) {
  overlays.set(overlays.get().map((overlay) => (overlay.id === id ? { ...parameters, id } : overlay)));
}
