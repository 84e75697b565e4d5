/*
 * Reduces what the layouts of a page have to offer to one set of props for a shared toolbar. Each
 * claim pairs a test for whether a layout has something with a function that picks the props
 * belonging to it. The merge runs the claims over the layouts in order and lets the first match
 * supply the whole group, so state, handler and focus ref come from the same layout. Labels are
 * handled apart, key by key, and there the later layouts win.
 */
import type { ReactNode, RefObject } from 'react';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { devWarnOnce } from '#src/kit/core/registration/dev-warnings';
import type { AppLayoutLabels, AppLayoutProps } from '../app-layout-props';
import type { DrawerItem } from '../drawers/drawer-item';
import type { SplitPanelToggle } from '../panels/split-panel-context';
import type { PanelPosition } from '../resizing/resize-settings';

type FocusRef = RefObject<Focusable | null>;

export interface SplitPanelToggleProps extends SplitPanelToggle {
  active: boolean;
  controlId: string;
  position: PanelPosition;
}

interface ToolbarActions {
  navigationOpen: boolean;
  navigationFocusRef: FocusRef;
  onNavigationToggle(open: boolean): void;
  activeDrawerId: string | null;
  drawersFocusRef: FocusRef;
  onActiveDrawerChange(id: string | null): void;
  splitPanelToggleProps: SplitPanelToggleProps;
  splitPanelFocusRef: FocusRef;
  onSplitPanelToggle(): void;
}

/** What a layout has to show in the toolbar that all layouts of a page share. */
export interface ToolbarProps extends ToolbarActions {
  forceDeduplicationType: AppLayoutProps['__forceDeduplicationType'];
  ariaLabels: AppLayoutLabels;
  /** Missing where it is hidden. */
  navigation?: ReactNode;
  breadcrumbs?: ReactNode;
  drawers?: readonly DrawerItem[];
  splitPanel?: ReactNode;
}

/** What the shared toolbar shows. */
export interface MergedToolbarProps extends Partial<ToolbarActions> {
  ariaLabels: AppLayoutLabels;
  drawers?: readonly DrawerItem[];
  hasNavigation?: boolean;
  hasSplitPanel?: boolean;
  /** A layout has breadcrumbs of its own. */
  hasBreadcrumbsPortal?: boolean;
}

interface Claim {
  /** What a second layout can't have, as a warning names it. */
  what: string;
  isMadeBy(props: ToolbarProps): boolean;
  take(props: ToolbarProps): Partial<MergedToolbarProps>;
}

const claims: readonly Claim[] = [
  {
    what: 'tools or drawers',
    // An empty list is a claim too, as an empty array is truthy. Only a missing list leaves the
    // place to the next layout.
    isMadeBy: ({ drawers }) => Boolean(drawers),
    take: ({ drawers, activeDrawerId, drawersFocusRef, onActiveDrawerChange }) => ({
      drawers,
      activeDrawerId,
      drawersFocusRef,
      onActiveDrawerChange,
    }),
  },
  {
    what: 'navigation',
    isMadeBy: ({ navigation }) => Boolean(navigation),
    take: ({ navigationOpen, navigationFocusRef, onNavigationToggle }) => ({
      hasNavigation: true,
      navigationOpen,
      navigationFocusRef,
      onNavigationToggle,
    }),
  },
  {
    what: 'splitPanel',
    isMadeBy: ({ splitPanel }) => Boolean(splitPanel),
    take: ({ splitPanelFocusRef, splitPanelToggleProps, onSplitPanelToggle }) => ({
      hasSplitPanel: true,
      splitPanelFocusRef,
      splitPanelToggleProps,
      onSplitPanelToggle,
    }),
  },
  {
    what: 'hasBreadcrumbsPortal',
    isMadeBy: ({ breadcrumbs }) => Boolean(breadcrumbs),
    // The breadcrumbs themselves aren't handed on here, only the fact that there are some.
    take: () => ({ hasBreadcrumbsPortal: true }),
  },
];

/** The first layout that has something shows it; null where there is nothing to show. */
export function mergeAppLayoutProps(
  own: ToolbarProps,
  others: ReadonlyArray<Partial<ToolbarProps>>,
): MergedToolbarProps | null {
  // Others are empty until they have told of themselves.
  const all = [own, ...others] as readonly ToolbarProps[];
  const merged: MergedToolbarProps = { ariaLabels: {} };
  for (const { ariaLabels = {} } of all) {
    // An undefined label would wipe out one given earlier: 'Sites' followed by undefined has to
    // stay 'Sites'.
    const given = Object.entries(ariaLabels).filter(([, label]) => label !== undefined);
    Object.assign(merged.ariaLabels, Object.fromEntries(given));
  }
  // Cleared by claims only, so a page with nothing but labels still ends in null.
  let isEmpty = true;
  for (const { what, isMadeBy, take } of claims) {
    // With three claimants the first wins and the second brings on the warning; the third changes
    // nothing.
    const [first, second] = all.filter(isMadeBy);
    if (!first) continue;
    isEmpty = false;
    // No two claims pick the same keys, so the order of the claims doesn't affect the result.
    Object.assign(merged, take(first));
    if (second) {
      devWarnOnce(
        'AppLayout',
        `Another app layout instance on this page already defines ${what} property. This instance will be ignored.`,
      );
    }
  }
  return isEmpty ? null : merged;
}
