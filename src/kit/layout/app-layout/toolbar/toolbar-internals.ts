/*
 * Types the object that ToolbarAppLayout builds on each render and hands to its regions. Regions
 * read the layout's state from it and answer through its functions; the heights they report feed
 * the vertical offsets of the next render.
 */
import type { ReactNode } from 'react';
import type { BreadcrumbGroupProps } from '../../navigation/breadcrumbs/internal-breadcrumb-group';
import type { AppLayoutLabels, AppLayoutProps } from '../app-layout-props';
import type { DrawerItem, DrawerSize } from '../drawers/drawer-item';
import type { SplitPanelToggle } from '../panels/split-panel-context';
import type { useFocusControl } from '../panels/use-focus-control';
import type { SplitPanelFocusRefs } from '../panels/use-split-panel-focus-control';
import type { PanelPosition } from '../resizing/resize-settings';
import type { AppLayoutPlacement } from '../use-app-layout-placement';
import type { computeVerticalOffsets } from './toolbar-sizes';

type FocusControl = ReturnType<typeof useFocusControl>;
type ToolbarState = 'show' | 'hide';

/** What the regions of the layout are drawn from. A hosting console's regions rely on these names too. */
export interface ToolbarAppLayoutInternals {
  ariaLabels: AppLayoutLabels;
  headerVariant: AppLayoutProps['headerVariant'];
  isMobile: boolean;
  placement: AppLayoutPlacement;
  verticalOffsets: ReturnType<typeof computeVerticalOffsets>;
  toolbarState: ToolbarState;
  setToolbarState(state: ToolbarState): void;
  setToolbarHeight(height: number): void;

  breadcrumbs: ReactNode;
  /**
   * Comes from useDiscoveredBreadcrumbs as data, whereas breadcrumbs above is the node this layout
   * was given itself.
   */
  discoveredBreadcrumbs: BreadcrumbGroupProps | null;
  stickyNotifications: boolean;
  setNotificationsHeight(height: number): void;

  navigation: ReactNode;
  navigationOpen: boolean;
  navigationFocusControl: FocusControl;
  onNavigationToggle(open: boolean): void;

  drawers: readonly DrawerItem[];
  activeDrawer: DrawerItem | undefined;
  /**
   * Passed on even when no drawer is active, so activeDrawer has to tell whether it counts.
   */
  activeDrawerSize: number;
  minDrawerSize: number;
  /**
   * Taken from the computed layout sizes, while the minimum comes from the state of the drawers.
   */
  maxDrawerSize: number;
  drawersFocusControl: FocusControl;
  /**
   * Passing null closes the open drawer.
   */
  onActiveDrawerChange(id: string | null): void;
  onActiveDrawerResize(size: DrawerSize): void;

  /**
   * The position in use, which the layout's sizes decide; it may differ from the preferred one.
   */
  splitPanelPosition: PanelPosition;
  splitPanelToggleConfig: SplitPanelToggle;
  splitPanelOpen: boolean;
  splitPanelControlId: string;
  splitPanelFocusControl: { refs: SplitPanelFocusRefs };
  onSplitPanelToggle(): void;
}
