/*
 * Draws an app layout whose panels are opened from a toolbar that several layouts may share. The
 * state of the panels is first turned into sizes; then the layout offers what it has through
 * useMultiAppLayout and gets back the props for the toolbar, or null where it has none to draw.
 * Everything the regions need goes into one internals object, and SkeletonLayout puts the regions
 * in their places. The regions report their heights back into state here, from which the next
 * render computes the offsets.
 */
import { clsx } from 'clsx';
import { useState } from 'react';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { ScreenReaderText } from '#src/kit/core/live-region/screen-reader-text';
import type { AppLayoutVariantProps } from '../app-layout-props';
import { SkeletonLayout } from '../frame/skeleton-layout';
import frame from '../frame/skeleton-layout.module.css';
import { useSplitPanelInternals } from '../frame/split-panel-places';
import { useLayoutPanels } from '../panels/use-layout-panels';
import styles from './toolbar.module.css';
import type { ToolbarAppLayoutInternals } from './toolbar-internals';
import { regions } from './toolbar-regions';
import {
  computeToolbarLayoutSizes,
  computeVerticalOffsets,
  heldBack,
  isCoveredByPanel,
} from './toolbar-sizes';
import { useDiscoveredBreadcrumbs, useMultiAppLayout } from './use-multi-app-layout';

/** The least room in px at both sides of the content. */
const gap = 40;

/** One toolbar above the page opens all panels, also those of other layouts inside. */
export function ToolbarAppLayout(props: AppLayoutVariantProps) {
  const { placement, ariaLabels, breadcrumbs, navigationHide, stickyNotifications = false } = props;
  const state = useLayoutPanels(props, { hasToolsDrawer: true });
  const { isMobile, navigation, end, split, isNavigationOpen } = state;
  const { drawers = [], activeDrawer, activeDrawerId, activeDrawerSize } = end;
  const { isOpen: splitPanelOpen, size, refs: splitPanelRefs, onToggle: onSplitPanelToggle } = split.provided;

  // The size of a drawer counts only while one is active; otherwise 0 is passed, so that a closed
  // drawer takes no room.
  const sizes = computeToolbarLayoutSizes({
    placement,
    minContentWidth: props.minContentWidth,
    isNavigationOpen,
    navigationWidth: props.navigationWidth,
    activeDrawerSize: activeDrawer ? activeDrawerSize : 0,
    splitPanel: { isOpen: splitPanelOpen, size, preferredPosition: split.preferredPosition },
    isMobile,
  });
  // Needs the finished sizes, so it has to come after them.
  const splitPanelInternals = useSplitPanelInternals(split, sizes, placement);
  const splitPanelControlId = usePrefixedId('split-panel');

  // An empty one counts too, as its owner may fill it later.
  const shownNavigation = navigationHide ? undefined : (props.navigation ?? <div />);
  // What is undefined here isn't claimed and leaves its place to another layout. Drawers are
  // undefined only where there are none and toolsHide is set; in other cases even an empty list is
  // handed over, which mergeAppLayoutProps takes for a claim.
  const { isRegistered, isSecondary, toolbarProps } = useMultiAppLayout({
    forceDeduplicationType: props.__forceDeduplicationType,
    ariaLabels,
    navigation: shownNavigation,
    navigationOpen: isNavigationOpen,
    onNavigationToggle: navigation.onToggle,
    navigationFocusRef: navigation.refs.toggle,
    breadcrumbs,
    activeDrawerId,
    drawers: drawers.length > 0 || !props.toolsHide ? drawers : undefined,
    onActiveDrawerChange: end.chooseDrawer,
    drawersFocusRef: end.refs.toggle,
    splitPanel: props.splitPanel,
    splitPanelToggleProps: {
      ...split.toggle,
      active: splitPanelOpen,
      controlId: splitPanelControlId,
      position: sizes.position,
    },
    splitPanelFocusRef: splitPanelRefs.toggle,
    onSplitPanelToggle,
  });
  // An embedded view draws no toolbar, even if this layout was given the props for one. The null
  // check also lets the toolbar region below rely on toolbarProps.
  const hasToolbar = toolbarProps !== null && !props.__embeddedViewMode;
  const discoveredBreadcrumbs = useDiscoveredBreadcrumbs(hasToolbar);

  // Both heights are 0 until the regions have measured themselves, so the first offsets are
  // computed as if neither were there.
  const [toolbarHeight, setToolbarHeight] = useState(0);
  const [notificationsHeight, setNotificationsHeight] = useState(0);
  // Kept here rather than in the toolbar, as the other regions are handed the same state and
  // setter through the internals.
  const [toolbarState, setToolbarState] = useState<ToolbarAppLayoutInternals['toolbarState']>('show');
  // Built anew on each render and shared by all regions, so they draw from the same sizes and the
  // same open states.
  const appLayoutInternals: ToolbarAppLayoutInternals = {
    ariaLabels,
    headerVariant: props.headerVariant,
    isMobile,
    placement,
    verticalOffsets: computeVerticalOffsets({
      topOffset: placement.insetBlockStart,
      toolbarHeight,
      notificationsHeight,
      stickyNotifications,
      isMobile,
    }),
    toolbarState,
    setToolbarState,
    setToolbarHeight,
    breadcrumbs,
    discoveredBreadcrumbs,
    stickyNotifications,
    setNotificationsHeight,
    navigation: shownNavigation,
    navigationOpen: isNavigationOpen,
    navigationFocusControl: navigation,
    onNavigationToggle: navigation.onToggle,
    drawers,
    activeDrawer,
    activeDrawerSize,
    minDrawerSize: end.minDrawerSize,
    maxDrawerSize: sizes.drawerMaxWidth,
    drawersFocusControl: end,
    onActiveDrawerChange: end.chooseDrawer,
    onActiveDrawerResize: end.onActiveDrawerResize,
    splitPanelPosition: sizes.position,
    splitPanelToggleConfig: split.toggle,
    splitPanelOpen,
    splitPanelControlId,
    splitPanelFocusControl: { refs: splitPanelRefs },
    onSplitPanelToggle,
  };

  // Goes by the position that came out of the sizes, not by the preferred one. A panel that
  // changes sides gets another component in another place, so React mounts it anew and component
  // state inside it starts afresh.
  const SplitPanelRegion = sizes.position === 'side' ? regions.SplitPanelSide : regions.SplitPanelBottom;
  const splitPanel = props.splitPanel && (
    <SplitPanelRegion appLayoutInternals={appLayoutInternals} splitPanelInternals={splitPanelInternals}>
      {props.splitPanel}
    </SplitPanelRegion>
  );
  // Just one of the two places below gets the panel, the other gets false. Only an open panel at
  // the bottom adds to the covered height; one at the side adds 0.
  const isSplitAtBottom = sizes.position === 'bottom';
  // The props are spread first, so that whatever is set after them replaces the layout's own
  // value. The content waits for isRegistered, so a layout nested in it can't mount before this
  // one is registered. Sticky notifications count with their height only off mobile. With a
  // minContentWidth of 280 and gaps of 40, the width passed on is 280 + heldBack - 80.
  return (
    <SkeletonLayout
      {...props}
      // The whole page scrolls in this look.
      disableBodyScroll={false}
      // Beside the widest panels the gaps need more than is left for them, or the page would scroll sideways.
      minContentWidth={props.minContentWidth + heldBack - 2 * gap}
      isSecondary={isSecondary}
      isCovered={(isMobile && state.isAnyOpen) || isCoveredByPanel({ isMobile, ...toolbarProps })}
      startGap={gap}
      endGap={gap}
      toolbarHeight={toolbarHeight}
      stickyNotificationsHeight={stickyNotifications && !isMobile ? notificationsHeight : 0}
      coveredHeight={isSplitAtBottom && splitPanelOpen ? split.coveredHeight : 0}
      toolbar={
        hasToolbar ? (
          <regions.Toolbar appLayoutInternals={appLayoutInternals} toolbarProps={toolbarProps} />
        ) : (
          // There the path only offers itself to the layout that has the toolbar.
          breadcrumbs && <ScreenReaderText>{breadcrumbs}</ScreenReaderText>
        )
      }
      notifications={
        props.notifications && (
          <regions.Notifications appLayoutInternals={appLayoutInternals}>
            {props.notifications}
          </regions.Notifications>
        )
      }
      navigation={!navigationHide && <regions.Navigation appLayoutInternals={appLayoutInternals} />}
      contentHeader={
        props.contentHeader && (
          <div className={clsx(styles['content-header'], !props.disableContentPaddings && frame.centred)}>
            {props.contentHeader}
          </div>
        )
      }
      content={isRegistered && props.content}
      bottomSplitPanel={isSplitAtBottom && splitPanel}
      sideSplitPanel={!isSplitAtBottom && splitPanel}
      tools={activeDrawer && <regions.Drawer appLayoutInternals={appLayoutInternals} />}
    />
  );
}
