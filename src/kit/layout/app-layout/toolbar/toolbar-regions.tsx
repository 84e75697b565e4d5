/*
 * Wraps the parts of the toolbar layout as regions that can be supplied from elsewhere. Each local
 * component translates the shared internals object into the props of a general panel, and
 * makeRegion ties it to a loader that falls back to that same component. ToolbarAppLayout draws
 * from the regions table and not from the local components, so whatever a region needs has to
 * travel through its props.
 */
import type { ComponentType, ReactNode } from 'react';
import { createWidgetLoaderPart } from '#src/kit/core/widget-loader/create-widget-loader-part';
import { createWidgetizedComponent } from '#src/kit/core/widget-loader/create-widgetized-component';
import { TOOLS_DRAWER_ID } from '../drawers/drawer-item';
import { hasToolsOnly } from '../drawers/drawer-lists';
import { Notifications } from '../frame/notifications';
import { DrawerPanel, NavigationPanel } from '../frame/side-panel';
import { BottomSplitPanel, SideSplitPanel, type SplitPanelInternals } from '../frame/split-panel-places';
import { useReportedHeight } from '../panels/use-reported-height';
import type { ToolbarAppLayoutInternals } from './toolbar-internals';
import { UniversalToolbar } from './universal-toolbar';

interface RegionProps {
  appLayoutInternals: ToolbarAppLayoutInternals;
}

function ToolbarNavigation({ appLayoutInternals: internals }: RegionProps) {
  // On mobile an active drawer takes precedence: the navigation is drawn closed while
  // navigationOpen stays true, so it shows again once the drawer is closed.
  const { isMobile, activeDrawer } = internals;
  return (
    <NavigationPanel
      ariaLabels={internals.ariaLabels}
      isOpen={internals.navigationOpen && !(isMobile && activeDrawer)}
      isMobile={isMobile}
      refs={internals.navigationFocusControl.refs}
      onClose={() => internals.onNavigationToggle(false)}
    >
      {internals.navigation}
    </NavigationPanel>
  );
}

function ToolbarDrawer({ appLayoutInternals: internals }: RegionProps) {
  const { refs, loseFocus } = internals.drawersFocusControl;
  // The tools content is looked up by its id whichever drawer is active, and is undefined where
  // the list has no tools.
  return (
    <DrawerPanel
      ariaLabels={internals.ariaLabels}
      activeDrawer={internals.activeDrawer}
      toolsContent={internals.drawers.find(({ id }) => id === TOOLS_DRAWER_ID)?.content}
      hasToolsOnly={hasToolsOnly(internals.drawers)}
      width={internals.activeDrawerSize}
      minWidth={internals.minDrawerSize}
      maxWidth={internals.maxDrawerSize}
      isMobile={internals.isMobile}
      refs={refs}
      onResize={internals.onActiveDrawerResize}
      onLoseFocus={loseFocus}
      onClose={() => internals.onActiveDrawerChange(null)}
    />
  );
}

function ToolbarNotifications({ appLayoutInternals, children }: RegionProps & { children: ReactNode }) {
  // The measured height goes back into the state of ToolbarAppLayout, which needs it for the
  // offsets and for the room that sticky notifications take.
  return (
    <Notifications
      ref={useReportedHeight(appLayoutInternals.setNotificationsHeight)}
      ariaLabels={appLayoutInternals.ariaLabels}
      headerVariant={appLayoutInternals.headerVariant}
      isSticky={appLayoutInternals.stickyNotifications}
    >
      {children}
    </Notifications>
  );
}

interface SplitPanelRegionProps extends RegionProps {
  splitPanelInternals: SplitPanelInternals;
  children: ReactNode;
}

function ToolbarSplitPanelSide({ appLayoutInternals, ...props }: SplitPanelRegionProps) {
  // The id is the one the toolbar's toggle gets as controlId, so both have to come from
  // splitPanelControlId for the trigger to point at its panel.
  return <SideSplitPanel {...props} id={appLayoutInternals.splitPanelControlId} />;
}

function ToolbarSplitPanelBottom({ appLayoutInternals, ...props }: SplitPanelRegionProps) {
  // The same id as at the side causes no clash, since a layout renders only one of the two at a
  // time.
  return <BottomSplitPanel {...props} id={appLayoutInternals.splitPanelControlId} />;
}

/** A hosting console may publish each region itself, so that all of its pages show the same one. */
function makeRegion<Props extends object>(partName: string, Local: ComponentType<Props>) {
  // Local serves twice, as the component to be wrapped and as the fallback of the loader part, so
  // both ways lead to the same props.
  return createWidgetizedComponent(Local)(createWidgetLoaderPart({ partName, Fallback: Local }));
}

/**
 * Made once as the module loads. A region made during a render would be a new component type each
 * time, and React would throw away the panel's state and focus with the old one.
 */
export const regions = {
  Toolbar: makeRegion('AppLayoutToolbar', UniversalToolbar),
  Notifications: makeRegion('AppLayoutNotifications', ToolbarNotifications),
  Navigation: makeRegion('AppLayoutNavigation', ToolbarNavigation),
  Drawer: makeRegion('AppLayoutDrawer', ToolbarDrawer),
  SplitPanelSide: makeRegion('AppLayoutSplitPanelSide', ToolbarSplitPanelSide),
  SplitPanelBottom: makeRegion('AppLayoutSplitPanelBottom', ToolbarSplitPanelBottom),
};
