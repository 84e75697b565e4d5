import type { PanelPosition } from '../resizing/resize-settings';

/** All in px. */
export const SPLIT_PANEL_MIN_HEIGHT = 160;
export const SPLIT_PANEL_MIN_WIDTH = 280;

export function getDefaultSplitPanelSize(position: PanelPosition): number {
  if (typeof document === 'undefined') return 0;
  const { clientWidth, clientHeight } = document.documentElement;
  return position === 'side' ? clientWidth / 3 : clientHeight / 2;
}

/** A panel at the bottom leaves 250 px to the content; where the room is low, only `leastContent`. */
export function bottomPanelMaxHeight(room: number, leastContent = 40): number {
  return room - (room < 400 ? leastContent : 250);
}
