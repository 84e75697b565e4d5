/*
 * Ties each panel to its HTML element, its icon and its three labels, so that whatever draws a
 * panel or its trigger can look them up by panel type.
 */
import type { AppLayoutLabels } from '../app-layout-props';

/** The two panels that every layout knows. */
export const togglesConfig = {
  navigation: {
    TagName: 'nav',
    iconName: 'menu',
    // Without labels the default is an empty object, so the three come back undefined.
    getLabels: (labels: AppLayoutLabels = {}): PanelLabels => ({
      mainLabel: labels.navigation,
      openLabel: labels.navigationToggle,
      closeLabel: labels.navigationClose,
    }),
  },
  tools: {
    TagName: 'aside',
    iconName: 'status-info',
    getLabels: (labels: AppLayoutLabels = {}): PanelLabels => ({
      mainLabel: labels.tools,
      openLabel: labels.toolsToggle,
      closeLabel: labels.toolsClose,
    }),
  },
} as const;

export type PanelType = keyof typeof togglesConfig;

export interface PanelLabels {
  mainLabel?: string;
  openLabel?: string;
  closeLabel?: string;
}
