import type { ReactNode } from 'react';
import type { AppLayoutLabels } from '../app-layout-props';
import { togglesConfig } from '../panels/toggles-config';
import { type DrawerItem, TOOLS_DRAWER_ID } from './drawer-item';

/** The drawers of scripts outside the kit, by their place around the page's own. */
export interface RuntimeDrawers {
  before: readonly DrawerItem[];
  after: readonly DrawerItem[];
}

export interface ToolsSettings {
  tools?: ReactNode;
  toolsHide?: boolean;
  ariaLabels?: AppLayoutLabels;
  /** Tools without other drawers beside them stay a plain panel. */
  disableDrawersMerge?: boolean;
}

/** The drawers of a page that has none of its own; null where the tools stay a plain panel. */
export function mergeToolsIntoDrawers(
  { tools, toolsHide, ariaLabels, disableDrawersMerge }: ToolsSettings,
  { before, after }: RuntimeDrawers,
): DrawerItem[] | null {
  const drawers = [...before, ...after];
  if (drawers.length === 0 && disableDrawersMerge) return null;
  if (toolsHide) return drawers;
  const { iconName, getLabels } = togglesConfig.tools;
  const { mainLabel = '', openLabel, closeLabel } = getLabels(ariaLabels);
  const toolsDrawer: DrawerItem = {
    id: TOOLS_DRAWER_ID,
    content: tools,
    resizable: false,
    ariaLabels: { drawerName: mainLabel, triggerButton: openLabel, closeButton: closeLabel },
    trigger: { iconName },
  };
  return [toolsDrawer, ...drawers];
}

export function hasToolsOnly(drawers: readonly DrawerItem[]): boolean {
  return drawers.length === 1 && drawers[0]?.id === TOOLS_DRAWER_ID;
}

/** Which triggers get one of the places, and which go into the menu. The active one is always seen. */
export function splitDrawerItems<Item extends { id: string }>(
  items: readonly Item[] | undefined = [],
  places: number,
  activeId?: string | null,
): { visibleItems: readonly Item[]; overflowItems: readonly Item[] } {
  // A menu of one entry would take as much room as that trigger.
  if (items.length <= places + 1) return { visibleItems: items, overflowItems: [] };
  const active = places > 0 && items.slice(places).find(({ id }) => id === activeId);
  const visibleItems = active ? [...items.slice(0, places - 1), active] : items.slice(0, places);
  return { visibleItems, overflowItems: items.filter((item) => !visibleItems.includes(item)) };
}
