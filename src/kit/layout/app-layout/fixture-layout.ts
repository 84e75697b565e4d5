/*
 * Supplies labels and plain drawers for tests, which find buttons by these names.
 */
import type { AppLayoutLabels } from './app-layout-props';
import type { DrawerItem } from './drawers/drawer-item';

export const fixtureLabels: AppLayoutLabels = {
  navigation: 'Navigation',
  navigationToggle: 'Open Navigation',
  navigationClose: 'Close Navigation',
  tools: 'Help',
  toolsToggle: 'Open Help',
  toolsClose: 'Close Help',
  notifications: 'Messages',
  drawers: 'Drawers',
  drawersOverflow: 'More drawers',
  drawersOverflowWithBadge: 'More drawers, with news',
};

/**
 * The name serves as id and label, so "Notes" gives the buttons "Open Notes" and "Close Notes".
 * Traits come last and replace whole fields: new ariaLabels must bring every label the test needs.
 */
export function fixtureDrawer(name: string, traits?: Partial<DrawerItem>): DrawerItem {
  return {
    id: name,
    ariaLabels: {
      drawerName: name,
      triggerButton: `Open ${name}`,
      closeButton: `Close ${name}`,
      resizeHandle: `Resize ${name}`,
    },
    trigger: { iconName: 'settings' },
    content: `Content of ${name}`,
    ...traits,
  };
}
