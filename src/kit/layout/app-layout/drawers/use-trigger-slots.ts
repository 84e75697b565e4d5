import { useState } from 'react';
import type { AppLayoutLabels } from '../app-layout-props';
import type { DrawerItem } from './drawer-item';
import { splitDrawerItems } from './drawer-lists';

/** Fits the triggers of the drawers into a bar with that many places. */
export function useTriggerSlots(
  drawers: readonly DrawerItem[],
  places: number,
  activeDrawerId: string | null,
  ariaLabels: AppLayoutLabels,
) {
  const [lastActiveId, setLastActiveId] = useState(activeDrawerId);
  if (activeDrawerId && activeDrawerId !== lastActiveId) setLastActiveId(activeDrawerId);

  const { visibleItems, overflowItems } = splitDrawerItems(drawers, places, activeDrawerId);
  const hasBadge = overflowItems.some(({ badge }) => badge);
  return {
    visibleItems,
    overflowItems,
    hasOverflowBadge: hasBadge,
    overflowLabel: hasBadge ? ariaLabels.drawersOverflowWithBadge : ariaLabels.drawersOverflow,
    /** Its trigger takes the focus when the drawer has closed. */
    lastActiveId,
  };
}
