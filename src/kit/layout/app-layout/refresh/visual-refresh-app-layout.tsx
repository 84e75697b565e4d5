/*
 * Joins the shared panel behaviour with the sizes and the drawing of one look. `useLayoutPanels`
 * says what is open, `refreshSizes` turns the measured width into limits and a position for the
 * split panel, and the results fill the slots of `SkeletonLayout`. Several heights are measured
 * from the drawn elements or reported by the content, and come back as state for a further render.
 * The phone and the wide layout differ in where the triggers stand: in a bar above, or in columns
 * beside the content.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { BackgroundOverlapContext } from '#src/kit/core/contexts/background-overlap';
import { getLogicalOffsetInlineStart } from '#src/kit/core/dom/logical-geometry';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import type { AppLayoutVariantProps } from '../app-layout-props';
import { hasToolsOnly } from '../drawers/drawer-lists';
import { LayoutToolbar } from '../frame/layout-toolbar';
import { Notifications } from '../frame/notifications';
import { PanelTriggers, type SplitPanelTrigger } from '../frame/panel-triggers';
import { DrawerPanel, NavigationPanel } from '../frame/side-panel';
import { SkeletonLayout } from '../frame/skeleton-layout';
import { BottomSplitPanel, SideSplitPanel, useSplitPanelInternals } from '../frame/split-panel-places';
import { useLayoutPanels } from '../panels/use-layout-panels';
import { usePageBlock } from '../panels/use-page-block';
import { useShownHeight } from '../panels/use-shown-height';
import { RefreshHeader } from './refresh-header';
import { refreshSizes } from './refresh-sizes';
import { EndTriggers, NavigationTrigger } from './side-triggers';

/** The room in px that the buttons beside the content take, and that is left where there are none. */
const triggersGap = 60;
/** The same without the room between them and the content. */
const togglesWidth = 48;
/**
 * The gaps where no triggers stand beside the content; a phone has the smaller one on both sides,
 * as its triggers are in the bar.
 */
const gap = 40;
const mobileGap = 20;

/** Round buttons beside the content open the panels, and on a phone those of a bar. */
export function VisualRefreshAppLayout(props: AppLayoutVariantProps) {
  const { placement, ariaLabels, headerVariant, navigationHide, notifications } = props;
  // Tools without other drawers become a drawer here too, so the code below can count and draw
  // them through `drawers`.
  const state = useLayoutPanels(props, { hasToolsDrawer: true });
  const { isMobile, navigation, end, split, isNavigationOpen } = state;
  const { drawers = [], activeDrawer } = end;
  // Only on a phone do open panels cover the page. Elsewhere they stand beside the content, which
  // must still scroll.
  const isCovered = isMobile && state.isAnyOpen;
  usePageBlock(isCovered);

  const content = useRef<HTMLDivElement>(null);
  const [mainOffsetLeft, setMainOffsetLeft] = useState(0);
  // After every render, as all panels move it.
  useLayoutEffect(() => {
    // The effect has no dependencies, yet it settles: once the measured offset is the same as
    // before, setting it causes no further change. As a layout effect it corrects the sizes before
    // the browser paints.
    if (content.current) setMainOffsetLeft(getLogicalOffsetInlineStart(content.current));
  });
  // With a width of 1200, an offset of 280 and a least content width of 280, 470 px are left after
  // the 170 held back, so a split panel may stand at the side. An open drawer of 290 leaves 180,
  // which forces it to the bottom.
  const sizes = refreshSizes({
    width: placement.inlineSize,
    mainOffsetLeft,
    minContentWidth: props.minContentWidth,
    isMobile,
    drawerWidth: activeDrawer ? end.activeDrawerSize : 0,
    preferredPosition: split.preferredPosition,
  });
  const splitPanelInternals = useSplitPanelInternals(split, sizes, placement);
  // The position after forcing, not the preferred one. What follows must use this, or the trigger
  // and the panel could end up in different places.
  const isSplitAtSide = sizes.position === 'side';
  // Both places of the split panel take this id, so the trigger's `controlId` matches the panel it
  // opens.
  const splitControlId = usePrefixedId('split-panel-');
  // At the bottom the split panel gets no trigger in the end column. `isDisplayed` is also true
  // for an open panel that wants no toggle, so `displayed` is asked for separately.
  const splitTrigger: SplitPanelTrigger | undefined =
    isSplitAtSide && split.isDisplayed && split.toggle.displayed
      ? {
          ref: split.provided.refs.toggle,
          ariaLabel: split.toggle.ariaLabel,
          controlId: splitControlId,
          active: split.provided.isOpen,
          position: 'side',
          onClick: split.provided.onToggle,
        }
      : undefined;

  // Decides whether the end column exists, and whether it can hide: with one trigger it hides
  // while its panel is open, with two it stays so that the user can switch.
  const triggerCount = drawers.length + (splitTrigger ? 1 : 0);
  // A split panel at the side takes the end side just as a drawer does, so the triggers then stand
  // beside it.
  const isEndOpen = end.isOpen || (isSplitAtSide && split.isDisplayed && split.provided.isOpen);
  // Those that stand over the page.
  const hasStartTriggers = !isMobile && !navigationHide && !isNavigationOpen;
  // Also sets the end gap: 60 px while triggers stand over the page, 40 once a panel is open or
  // there is nothing to open.
  const hasEndTriggers = !isMobile && triggerCount > 0 && !isEndOpen;
  // Shared by the bar and the end column. One needs a phone and the other needs none, so they are
  // never mounted together and can use the same `toggleRef`.
  const triggers = {
    drawers,
    activeDrawerId: end.activeDrawerId,
    ariaLabels,
    isMobile,
    toggleRef: end.refs.toggle,
    onDrawerChange: end.chooseDrawer,
  };

  // A bar with nothing in it isn't drawn: it takes a navigation, breadcrumbs or at least one
  // drawer.
  const hasMobileBar =
    isMobile &&
    !props.__embeddedViewMode &&
    Boolean(!navigationHide || props.breadcrumbs || drawers.length > 0);
  const [mobileBarHeight, mobileBarRef] = useShownHeight(hasMobileBar);
  const [notificationsHeight, notificationsRef] = useShownHeight(Boolean(notifications));
  // Needs a measured height, as 8 px are added below: notifications of 50 px count as 58, but an
  // empty area must stay at 0.
  const hasStickyNotifications = props.stickyNotifications && !isMobile && notificationsHeight > 0;
  // Set by the content through `BackgroundOverlapContext`, and passed to `RefreshHeader`, which
  // stands outside the content and extends its ground by that much.
  const [overlapHeight, setOverlapHeight] = useState(0);

  // On a phone the end panel wins: while it is open the navigation is drawn closed, though its own
  // state stays open. `coveredHeight` counts a split panel at the bottom only, by its real size
  // when open and by its header when closed, since one at the side takes width instead.
  return (
    <SkeletonLayout
      {...props}
      isCovered={isCovered}
      startGap={isMobile ? mobileGap : hasStartTriggers ? triggersGap : gap}
      endGap={isMobile ? mobileGap : hasEndTriggers ? triggersGap : gap}
      startTogglesWidth={hasStartTriggers ? togglesWidth : 0}
      endTogglesWidth={hasEndTriggers ? togglesWidth : 0}
      toolbarHeight={mobileBarHeight}
      stickyNotificationsHeight={hasStickyNotifications ? notificationsHeight + 8 : 0}
      coveredHeight={split.isDisplayed && !isSplitAtSide ? split.coveredHeight : 0}
      toolbar={
        hasMobileBar && (
          <LayoutToolbar
            ref={mobileBarRef}
            isMobile
            hasHighContrast={headerVariant === 'high-contrast'}
            ariaLabels={ariaLabels}
            disabled={isCovered}
            navigation={
              navigationHide
                ? undefined
                : {
                    isOpen: isNavigationOpen,
                    toggleRef: navigation.refs.toggle,
                    onToggle: navigation.onToggle,
                  }
            }
            breadcrumbs={props.breadcrumbs}
            triggers={
              drawers.length > 0 && <PanelTriggers {...triggers} orientation="horizontal" places={2} />
            }
          />
        )
      }
      navigation={
        !navigationHide && (
          <>
            {hasStartTriggers && (
              <NavigationTrigger
                ariaLabels={ariaLabels}
                toggleRef={navigation.refs.toggle}
                onOpen={() => navigation.onToggle(true)}
              />
            )}
            <NavigationPanel
              ariaLabels={ariaLabels}
              isOpen={isNavigationOpen && !(isMobile && end.isOpen)}
              isMobile={isMobile}
              refs={navigation.refs}
              onClose={() => navigation.onToggle(false)}
            >
              {props.navigation}
            </NavigationPanel>
          </>
        )
      }
      notifications={
        notifications && (
          <Notifications
            ref={notificationsRef}
            ariaLabels={ariaLabels}
            headerVariant={headerVariant}
            isSticky={props.stickyNotifications}
          >
            {notifications}
          </Notifications>
        )
      }
      contentHeader={
        <RefreshHeader
          layout={props}
          breadcrumbs={!isMobile && props.breadcrumbs}
          notificationsHeight={notificationsHeight}
          overlapHeight={overlapHeight}
        />
      }
      contentRef={content}
      content={<BackgroundOverlapContext value={setOverlapHeight}>{props.content}</BackgroundOverlapContext>}
      bottomSplitPanel={
        props.splitPanel &&
        !isSplitAtSide && (
          <BottomSplitPanel id={splitControlId} splitPanelInternals={splitPanelInternals}>
            {props.splitPanel}
          </BottomSplitPanel>
        )
      }
      sideSplitPanel={
        props.splitPanel &&
        isSplitAtSide && (
          <SideSplitPanel id={splitControlId} splitPanelInternals={splitPanelInternals}>
            {props.splitPanel}
          </SideSplitPanel>
        )
      }
      tools={
        triggerCount > 0 && (
          <>
            <DrawerPanel
              ariaLabels={ariaLabels}
              activeDrawer={activeDrawer}
              toolsContent={!props.drawers && !props.toolsHide && props.tools}
              hasToolsOnly={hasToolsOnly(drawers)}
              width={end.activeDrawerSize}
              minWidth={end.minDrawerSize}
              maxWidth={sizes.drawerMaxWidth}
              isMobile={isMobile}
              refs={end.refs}
              onResize={end.onActiveDrawerResize}
              onLoseFocus={end.loseFocus}
              onClose={() => {
                // Goes through `chooseDrawer` so that the focus is requested before the drawer
                // goes, and returns to where it came from. With `drawers` set, `toggleTools` makes
                // no focus request of its own.
                end.chooseDrawer(null);
                // Owners of drawers have always heard of closed tools as well.
                if (props.drawers) end.toggleTools(false);
              }}
            />
            {!isMobile && (
              <EndTriggers
                {...triggers}
                splitPanel={splitTrigger}
                isBesidePanel={isEndOpen}
                // It stays, as it knows which trigger takes the focus back.
                isHidden={triggerCount === 1 && isEndOpen}
                coveredHeight={end.isOpen || isSplitAtSide ? split.headerHeight : split.coveredHeight}
              />
            )}
          </>
        )
      }
    />
  );
}
