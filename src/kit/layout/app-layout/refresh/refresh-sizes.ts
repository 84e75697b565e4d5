import { SPLIT_PANEL_MIN_WIDTH } from '../panels/split-panel-sizes';
import type { PanelPosition } from '../resizing/resize-settings';

/** What the content keeps beyond its least width, in px: its gaps, and the columns of the triggers. */
const heldBack = 50 + 120;

interface RefreshRoom {
  width: number;
  /** Where the content begins. */
  mainOffsetLeft: number;
  minContentWidth: number;
  isMobile: boolean;
  /** The width of the open drawer, or 0. */
  drawerWidth: number;
  preferredPosition: PanelPosition;
}

/** Shares what the content can spare among the drawer and the split panel. */
export function refreshSizes(room: RefreshRoom) {
  const drawerMaxWidth = room.width - room.mainOffsetLeft - room.minContentWidth - heldBack;
  const splitPanelMaxWidth = drawerMaxWidth - room.drawerWidth;
  const isForcedPosition = room.isMobile || splitPanelMaxWidth < SPLIT_PANEL_MIN_WIDTH;
  const position: PanelPosition = isForcedPosition ? 'bottom' : room.preferredPosition;
  return { drawerMaxWidth, splitPanelMaxWidth, isForcedPosition, position };
}

/** How many drawers can have a trigger in a column of that height (px). They fill two thirds of it at most. */
export function getTriggerPlaces(height: number, hasSplitPanelTrigger: boolean): number {
  return Math.max(0, Math.floor(height / 1.5 / 48) - (hasSplitPanelTrigger ? 1 : 0));
}
