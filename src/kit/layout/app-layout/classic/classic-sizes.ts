import { SPLIT_PANEL_MIN_WIDTH } from '../panels/split-panel-sizes';
import type { PanelPosition } from '../resizing/resize-settings';
import { clampSize } from '../resizing/size-range';

/** The width in px of a closed panel, and of the column of triggers. */
const strip = 40;
/** What the content keeps beyond its least width, for its paddings. */
const heldBack = 80;

interface SidePanel {
  isShown: boolean;
  isOpen: boolean;
  width: number;
}

export interface ClassicRoom {
  width: number;
  minContentWidth: number;
  isMobile: boolean;
  navigation: SidePanel;
  tools: SidePanel;
  /** Where they take the place of the tools. Only an open one has a size. */
  drawers?: { count: number; activeSize?: number; minSize: number };
  splitPanel: SidePanel & { preferredPosition: PanelPosition };
}

/** Shares the layout's width among its panels. The content comes first, the split panel last. */
export function classicSizes(room: ClassicRoom) {
  const { width, minContentWidth, isMobile, navigation, tools, drawers, splitPanel } = room;
  const navigationWidth = widthTaken(navigation);
  // The strip of a single drawer gives way to the open drawer.
  const hasTriggers = drawers && (drawers.count > 1 || (drawers.count === 1 && !drawers.activeSize));
  const triggersWidth = hasTriggers ? strip : 0;
  const available = Math.max(0, width - navigationWidth - minContentWidth - heldBack - triggersWidth);
  const endPanelWidth = drawers ? getDrawerWidth(drawers, available) : widthTaken(tools);

  const splitPanelMaxWidth = Math.max(0, available - endPanelWidth);
  const isForcedPosition = isMobile || splitPanelMaxWidth < SPLIT_PANEL_MIN_WIDTH;
  const position = isForcedPosition ? 'bottom' : splitPanel.preferredPosition;
  return {
    position,
    isForcedPosition,
    splitPanelMaxWidth,
    drawerMaxWidth: Math.max(0, available - (position === 'side' ? widthTaken(splitPanel) : 0)),
    /** What stands beside the main area. */
    startWidth: isMobile ? 0 : navigationWidth,
    endWidth: isMobile ? 0 : endPanelWidth + triggersWidth,
  };
}

function getDrawerWidth({ activeSize, minSize }: NonNullable<ClassicRoom['drawers']>, available: number) {
  return activeSize ? clampSize(minSize, activeSize, available) : 0;
}

function widthTaken({ isShown, isOpen, width }: SidePanel): number {
  if (!isShown) return 0;
  return isOpen ? width : strip;
}
