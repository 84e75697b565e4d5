import type { RefObject } from 'react';

export type PanelPosition = 'side' | 'bottom';

export interface ResizeSettings {
  position: PanelPosition;
  panelRef: RefObject<HTMLElement | null>;
  /** Is told the wanted size in px, which may lie outside the panel's limits. */
  onResize(size: number): void;
}
