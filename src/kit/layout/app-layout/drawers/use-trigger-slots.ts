import { useState } from 'react';
import { onDemand } from '../../../../shared/on-demand';
import { useOnDemand } from '../../../../shared/use-on-demand';
import type { AppLayoutLabels } from '../app-layout-props';
import type { DrawerItem } from './drawer-item';
import { splitDrawerItems } from './drawer-lists';

// A menu weighs more than the whole layout, and few pages have that many drawers.
const overflowMenu = onDemand(() => import('./drawers-overflow-menu'));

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
  const menu = useOnDemand(overflowItems.length > 0 ? overflowMenu : undefined);
  const hasBadge = overflowItems.some(({ badge }) => badge);
  return {
    // A crowded bar is better than drawers that nobody can open.
    visibleItems: menu.hasFailed ? drawers : visibleItems,
    overflowItems,
    /** Absent while no trigger is left over. */
    OverflowMenu: menu.value?.DrawersOverflowMenu,
    overflowLabel: hasBadge ? ariaLabels.drawersOverflowWithBadge : ariaLabels.drawersOverflow,
    /** Its trigger takes the focus when the drawer has closed. */
    lastActiveId,
  };
}
