/*
 * Lays out the classic look: a bar for phones on top, then navigation, main, split panel and tools
 * or drawers in one row. Panel state and the measured room go into classicSizes, and the widths,
 * limits and split panel position that come back are passed to the parts. The panels come through
 * a dynamic import, so the first render may hold just the content, with margins in their place.
 * The heights of the notifications and the phone bar are measured and flow back as offsets for
 * what sticks below them.
 */
import { clsx } from 'clsx';
import { useCallback, useRef } from 'react';
import { onDemand } from '#src/shared/on-demand';
import { useOnDemand } from '#src/shared/use-on-demand';
import type { AppLayoutVariantProps } from '../app-layout-props';
import { bottomPanelMaxHeight } from '../panels/split-panel-sizes';
import { togglesConfig } from '../panels/toggles-config';
import { useLayoutPanels } from '../panels/use-layout-panels';
import { useShownHeight } from '../panels/use-shown-height';
import testHooks from '../test-hooks.module.css';
import styles from './classic-app-layout.module.css';
import { ClassicContent } from './classic-content';
import { ClassicNotifications } from './classic-notifications';
import { classicSizes } from './classic-sizes';

/**
 * Exported so that the panels can be loaded ahead of the first render, as the browser test does.
 */
export const classicPanels = onDemand(() => import('./classic-panels'));

/** Panels stand in a row beside the content and take their room from it; on a phone they cover it. */
export function ClassicAppLayout(props: AppLayoutVariantProps) {
  const { placement, ariaLabels, breadcrumbs, notifications, disableBodyScroll = false } = props;
  const { navigationHide, navigationOpen, navigationWidth, toolsHide, toolsWidth } = props;
  const { insetBlockStart: headerHeight, insetBlockEnd: footerHeight } = placement;

  const panelState = useLayoutPanels(props, { hasToolsDrawer: false });
  // What stands at the end side, be it the tools or the drawers, is kept in end; its refs and
  // loseFocus serve both.
  const { isMobile, navigation, end, split } = panelState;
  const { drawers, activeDrawer, activeDrawerId } = end;

  // One call works out the sizes together, as the limits of the split panel and of a drawer depend
  // on what the other panels take. Without an active drawer activeSize is falsy; without drawers
  // the whole entry is.
  const sizes = classicSizes({
    width: placement.inlineSize,
    minContentWidth: props.minContentWidth,
    isMobile,
    navigation: { isShown: !navigationHide, isOpen: navigationOpen, width: navigationWidth },
    tools: { isShown: !toolsHide, isOpen: end.isOpen, width: toolsWidth },
    drawers: drawers && {
      count: drawers.length,
      activeSize: activeDrawer && end.activeDrawerSize,
      minSize: end.minDrawerSize,
    },
    splitPanel: {
      isShown: split.isDisplayed,
      isOpen: split.provided.isOpen,
      width: split.provided.size,
      preferredPosition: split.preferredPosition,
    },
  });
  // The position asked for is just an input; sizes.position is the one in effect and can be
  // forced, so the code below goes by it and not by preferredPosition.
  const isSplitAtBottom = sizes.position === 'bottom';
  // Stays 0 for a panel at the side or one that isn't displayed. Otherwise it becomes the bottom
  // margin of the content, so that the last lines can be scrolled out from under the panel.
  const coveredHeight = split.isDisplayed && isSplitAtBottom ? split.coveredHeight : 0;
  const contentWidthStyles = isMobile ? undefined : { maxWidth: props.maxContentWidth };
  const hasBarContent = Boolean(!toolsHide || !navigationHide || breadcrumbs || drawers?.length);
  // A layout with no bar content and no split panel passes undefined here and doesn't load the
  // panels.
  const { value: panels } = useOnDemand(hasBarContent || props.splitPanel ? classicPanels : undefined);
  // Waits for the panels: an open state alone would make main unfocusable on a phone before there
  // is a panel with a close button.
  const anyPanelOpen = Boolean(panels) && panelState.isAnyOpen;
  const hasMobileBar = Boolean(panels) && isMobile && !props.__embeddedViewMode && hasBarContent;

  const [notificationsHeight, notificationsRef] = useShownHeight(Boolean(notifications));
  const [mobileBarHeight, mobileBarRef] = useShownHeight(hasMobileBar);
  // Messages that scroll away with the content cover nothing for long, so they count as 0 for what
  // sticks.
  const stickyNotificationsHeight = props.stickyNotifications ? notificationsHeight : 0;

  const main = useRef<HTMLElement>(null);
  // A function, because the room is read when it is called and not at render: main has no element
  // during the first render, and the window can change its height later. With a viewport of 900, a
  // header of 60 and a footer of 40, bottomPanelMaxHeight gets 800; when the layout scrolls by
  // itself, it gets the height of main and 0.
  const getMaxHeight = useCallback(
    () =>
      disableBodyScroll
        ? bottomPanelMaxHeight(main.current?.clientHeight ?? 0, 0)
        : bottomPanelMaxHeight(document.documentElement.clientHeight - headerHeight - footerHeight),
    [disableBodyScroll, headerHeight, footerHeight],
  );
  // Falsy until the panels are there. Built once and placed in one of two spots below: at the
  // bottom inside main, or at the side after main, in a drawer of its own. With a header of 60 and
  // sticky messages of 50, topOffset is 110 at the bottom and 60 at the side.
  const splitPanel = panels && props.splitPanel && (
    <panels.SplitPanelSizeProvider
      {...split.provided}
      position={sizes.position}
      isForcedPosition={sizes.isForcedPosition}
      topOffset={headerHeight + (isSplitAtBottom ? stickyNotificationsHeight : 0)}
      bottomOffset={footerHeight}
      leftOffset={placement.insetInlineStart + sizes.startWidth}
      rightOffset={isMobile ? 0 : placement.insetInlineEnd + sizes.endWidth}
      maxWidth={sizes.splitPanelMaxWidth}
      getMaxHeight={getMaxHeight}
      disableContentPaddings={props.disableContentPaddings}
      contentWidthStyles={contentWidthStyles}
    >
      {isSplitAtBottom ? (
        props.splitPanel
      ) : (
        <panels.SideSplitPanelDrawer displayed={split.isDisplayed}>
          {props.splitPanel}
        </panels.SideSplitPanelDrawer>
      )}
    </panels.SplitPanelSizeProvider>
  );

  const offsets = { topOffset: headerHeight, bottomOffset: footerHeight };
  // Shared by the phone bar and the desktop column, so both drive the same active drawer.
  const triggers = { ariaLabels, activeDrawerId, onDrawerChange: end.chooseDrawer };
  // A header of 60 and a footer of 40 give calc(100dvh - 100px). With disableBodyScroll this is a
  // fixed height, so long content has to scroll inside; otherwise it is a minimum, and long
  // content makes the page grow.
  const height = `calc(100dvh - ${headerHeight + footerHeight}px)`;
  return (
    <div
      className={clsx(
        styles.root,
        testHooks.root,
        disableBodyScroll && [styles['root-no-scroll'], testHooks['disable-body-scroll-root']],
      )}
      style={disableBodyScroll ? { height } : { minHeight: height }}
    >
      {panels && hasMobileBar && (
        <panels.ClassicMobileToolbar
          {...triggers}
          mobileBarRef={mobileBarRef}
          toggleRefs={{ navigation: navigation.refs.toggle, tools: end.refs.toggle }}
          topOffset={headerHeight}
          navigationHide={navigationHide}
          toolsHide={toolsHide}
          anyPanelOpen={anyPanelOpen}
          drawers={drawers}
          onNavigationOpen={() => navigation.onToggle(true)}
          onToolsOpen={() => end.toggleTools(true)}
        >
          {breadcrumbs}
        </panels.ClassicMobileToolbar>
      )}
      <div className={styles.layout}>
        {panels && !navigationHide && (
          <panels.ClassicDrawer
            {...offsets}
            type="navigation"
            contentClassName={testHooks.navigation}
            toggleClassName={testHooks['navigation-toggle']}
            closeClassName={testHooks['navigation-close']}
            ariaLabels={togglesConfig.navigation.getLabels(ariaLabels)}
            width={navigationWidth}
            isOpen={navigationOpen}
            isMobile={isMobile}
            toggleRefs={navigation.refs}
            onToggle={navigation.onToggle}
            onClick={navigation.onClick}
          >
            {props.navigation}
          </panels.ClassicDrawer>
        )}
        <main
          ref={main}
          // Their room is kept free, so that the content doesn't jump when the panels arrive.
          style={panels ? undefined : { marginInline: `${sizes.startWidth}px ${sizes.endWidth}px` }}
          className={clsx(styles.main, isMobile && anyPanelOpen && styles.unfocusable)}
        >
          <div style={{ marginBlockEnd: coveredHeight }}>
            {notifications && (
              <ClassicNotifications
                ref={notificationsRef}
                testUtilsClassName={testHooks.notifications}
                labels={ariaLabels}
                sticky={props.stickyNotifications && !isMobile}
                topOffset={disableBodyScroll ? 0 : headerHeight}
                disableContentPaddings={props.disableContentPaddings}
              >
                {notifications}
              </ClassicNotifications>
            )}
            <ClassicContent
              layout={props}
              isMobile={isMobile}
              contentWidthStyles={contentWidthStyles}
              hasNotifications={notificationsHeight > 0}
              stickyNotificationsHeight={stickyNotificationsHeight}
              mobileBarHeight={mobileBarHeight}
              coveredHeight={coveredHeight}
            />
            {isSplitAtBottom && splitPanel}
          </div>
        </main>
        {!isSplitAtBottom && splitPanel}
        {panels && drawers && (
          <panels.ResizableDrawer
            {...offsets}
            activeDrawer={activeDrawer}
            toolsContent={!props.drawers && !toolsHide && props.tools}
            width={end.activeDrawerSize}
            minWidth={end.minDrawerSize}
            maxWidth={sizes.drawerMaxWidth}
            isMobile={isMobile}
            refs={end.refs}
            onResize={end.onActiveDrawerResize}
            onToggle={() => end.chooseDrawer(null)}
            onLoseFocus={end.loseFocus}
          />
        )}
        {panels && !drawers && !toolsHide && (
          <panels.ClassicDrawer
            {...offsets}
            type="tools"
            contentClassName={testHooks.tools}
            toggleClassName={testHooks['tools-toggle']}
            closeClassName={testHooks['tools-close']}
            ariaLabels={togglesConfig.tools.getLabels(ariaLabels)}
            width={toolsWidth}
            isOpen={end.isOpen}
            isMobile={isMobile}
            toggleRefs={end.refs}
            onToggle={end.toggleTools}
            onLoseFocus={end.loseFocus}
          >
            {props.tools}
          </panels.ClassicDrawer>
        )}
        {panels && drawers && drawers.length > 0 && !isMobile && (
          <panels.ClassicDesktopDrawerTriggers
            {...offsets}
            {...triggers}
            drawers={drawers}
            drawerRefs={end.refs}
          />
        )}
      </div>
    </div>
  );
}
