/** All that stands around the content. A layout of content alone never fetches it. */

export { SplitPanelSizeProvider } from '../panels/split-panel-size-provider';
export { ClassicDrawer } from './classic-drawer';
export { ClassicDesktopDrawerTriggers } from './classic-drawer-triggers';
export { ClassicMobileToolbar } from './classic-mobile-toolbar';
export { ResizableDrawer } from './resizable-drawer';
export { SideSplitPanelDrawer } from './side-split-panel-drawer';
