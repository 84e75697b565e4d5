import { SPLIT_PANEL_MIN_WIDTH } from '../panels/split-panel-sizes';
import type { PanelPosition } from '../resizing/resize-settings';
import type { AppLayoutPlacement } from '../use-app-layout-placement';

/** What panels leave the content beyond its least width, in px. */
export const heldBack = 48;

interface ToolbarRoom {
  placement: Pick<AppLayoutPlacement, 'inlineSize'>;
  minContentWidth: number;
  isNavigationOpen: boolean;
  navigationWidth: number;
  /** The width of the open drawer, or 0. */
  activeDrawerSize: number;
  splitPanel: { isOpen: boolean; size: number; preferredPosition: PanelPosition };
  isMobile: boolean;
}

/** Shares what the content can spare among the drawer and the split panel. */
export function computeToolbarLayoutSizes({ activeDrawerSize, splitPanel, ...room }: ToolbarRoom) {
  const navigationWidth = room.isNavigationOpen ? room.navigationWidth : 0;
  const spare = Math.max(0, room.placement.inlineSize - room.minContentWidth - heldBack - navigationWidth);
  const splitPanelMaxWidth = spare - activeDrawerSize;
  const isForcedPosition = room.isMobile || splitPanelMaxWidth < SPLIT_PANEL_MIN_WIDTH;
  const position: PanelPosition = isForcedPosition ? 'bottom' : splitPanel.preferredPosition;
  const sideSize = position === 'side' && splitPanel.isOpen ? splitPanel.size : 0;
  return { position, isForcedPosition, splitPanelMaxWidth, drawerMaxWidth: spare - sideSize };
}

interface VerticalRoom {
  topOffset: number;
  /** 0 without a toolbar. */
  toolbarHeight: number;
  notificationsHeight: number;
  stickyNotifications: boolean;
  isMobile: boolean;
}

/** Where each part sticks below the upper end of the viewport, in px. On a phone panels cover the toolbar. */
export function computeVerticalOffsets(room: VerticalRoom) {
  const belowToolbar = room.topOffset + (room.isMobile ? 0 : room.toolbarHeight);
  return {
    toolbar: room.topOffset,
    notifications: belowToolbar,
    drawers: belowToolbar,
    header: belowToolbar + (room.stickyNotifications ? room.notificationsHeight : 0),
  };
}

interface OpenPanels {
  isMobile: boolean;
  activeDrawerId?: string | null;
  hasNavigation?: boolean;
  navigationOpen?: boolean;
}

/** On a phone an open panel lies over everything else, whichever layout of the page it belongs to. */
export function isCoveredByPanel({ isMobile, activeDrawerId, hasNavigation, navigationOpen }: OpenPanels) {
  return isMobile && Boolean(activeDrawerId || (hasNavigation && navigationOpen));
}

/** How many drawers can have a trigger in a row of that width (px), which is null until it was measured. */
export function getToolbarPlaces(
  width: number | null,
  hasSplitPanelTrigger: boolean,
  isMobile: boolean,
): number {
  if (isMobile) return 2;
  return Math.max(0, Math.floor((width ?? 0) / 50) - (hasSplitPanelTrigger ? 1 : 0));
}
