import type { ReactNode, Ref } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import type { RootProps } from '#src/kit/core/registration/root-props';
import type { DrawerItem } from './drawers/drawer-item';
import type { SplitPanelPreferences } from './panels/split-panel-context';
import type { AppLayoutPlacement } from './use-app-layout-placement';

/** All sizes are in px. */
export interface AppLayoutProps extends RootProps {
  ref?: Ref<AppLayoutHandle>;
  ariaLabels?: AppLayoutLabels;
  analyticsMetadata?: Readonly<Record<string, unknown>>;
  /** Finds the page's own fixed header, whose height the layout keeps free. */
  headerSelector?: string;
  footerSelector?: string;
  /** The content scrolls by itself, and the page stands still. */
  disableBodyScroll?: boolean;

  notifications?: ReactNode;
  stickyNotifications?: boolean;
  breadcrumbs?: ReactNode;
  contentHeader?: ReactNode;
  /** "high-contrast" stands for a dark ground. The classic look knows none. */
  headerVariant?: 'high-contrast';
  /** Keeps the content from reaching into the content header. */
  disableContentHeaderOverlap?: boolean;
  content?: ReactNode;
  /** Decides how wide the content is and whether the navigation starts open. */
  contentType?: ContentType;
  disableContentPaddings?: boolean;
  minContentWidth?: number;
  maxContentWidth?: number;

  navigation?: ReactNode;
  navigationWidth?: number;
  navigationHide?: boolean;
  navigationOpen?: boolean;
  onNavigationChange?: ComponentEventHandler<{ open: boolean }>;

  tools?: ReactNode;
  toolsWidth?: number;
  toolsHide?: boolean;
  toolsOpen?: boolean;
  onToolsChange?: ComponentEventHandler<{ open: boolean }>;

  /** They take the place of the tools, even when the list is empty. */
  drawers?: readonly DrawerItem[];
  activeDrawerId?: string | null;
  onDrawerChange?: ComponentEventHandler<{ activeDrawerId: string | null }>;

  splitPanel?: ReactNode;
  splitPanelSize?: number;
  splitPanelOpen?: boolean;
  splitPanelPreferences?: SplitPanelPreferences;
  onSplitPanelResize?: ComponentEventHandler<{ size: number }>;
  onSplitPanelToggle?: ComponentEventHandler<{ open: boolean }>;
  onSplitPanelPreferencesChange?: ComponentEventHandler<SplitPanelPreferences>;

  /** For a layout inside another page, which has a bar for phones already. */
  __embeddedViewMode?: boolean;
  __disableRuntimeDrawers?: boolean;
  /** The part that the layout asks for among several on a page that share one toolbar. */
  __forceDeduplicationType?: 'primary' | 'secondary';
}

export type ContentType = 'default' | 'dashboard' | 'cards' | 'form' | 'table' | 'wizard';

export const labelNames = [
  'navigation',
  'navigationClose',
  'navigationToggle',
  'notifications',
  'tools',
  'toolsClose',
  'toolsToggle',
  'drawers',
  'drawersOverflow',
  'drawersOverflowWithBadge',
] as const;

export type AppLayoutLabels = Partial<Record<(typeof labelNames)[number], string>>;

/** What every look of the layout offers through its ref. */
export interface AppLayoutHandle {
  openTools(): void;
  /** Closes it where it covers the content: on a phone. */
  closeNavigationIfNecessary(): void;
  focusToolsClose(): void;
  focusActiveDrawer(): void;
  focusSplitPanel(): void;
}

type Resolved =
  | 'ariaLabels'
  | 'contentType'
  | 'minContentWidth'
  | 'navigationWidth'
  | 'navigationOpen'
  | 'onNavigationChange'
  | 'toolsWidth';

/** What the entry hands to the look that it has chosen. */
export interface AppLayoutVariantProps
  extends Omit<AppLayoutProps, Resolved | keyof RootProps>,
    Required<Pick<AppLayoutProps, Resolved>> {
  placement: AppLayoutPlacement;
}
