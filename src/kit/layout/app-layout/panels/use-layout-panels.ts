import { useImperativeHandle } from 'react';
import { useMobileViewport } from '#src/kit/core/looks/use-mobile-viewport';
import type { AppLayoutVariantProps } from '../app-layout-props';
import { useEndPanel } from './use-end-panel';
import { useNavigationPanel } from './use-navigation-panel';
import { useSplitPanelState } from './use-split-panel-state';

interface PanelSettings {
  /** The look shows tools without other drawers as a drawer too. */
  hasToolsDrawer: boolean;
}

/**
 * How the panels of a layout behave in every look: what opens and closes them, who is told, and where the focus
 * goes. A look adds the sizes and the drawing.
 */
export function useLayoutPanels({ ref, ...props }: AppLayoutVariantProps, settings: PanelSettings) {
  const isMobile = useMobileViewport();
  const navigation = useNavigationPanel(props, isMobile);
  const end = useEndPanel(props, settings.hasToolsDrawer);
  const split = useSplitPanelState(props);

  useImperativeHandle(ref, () => ({
    openTools: () => end.toggleTools(true),
    closeNavigationIfNecessary: navigation.closeIfNecessary,
    focusToolsClose: () => end.setFocus(true),
    focusActiveDrawer: () => end.drawers && end.setFocus(true),
    focusSplitPanel: () => split.provided.refs.slider.current?.focus(),
  }));

  const isNavigationOpen = props.navigationOpen && !props.navigationHide;
  return { isMobile, navigation, end, split, isNavigationOpen, isAnyOpen: isNavigationOpen || end.isOpen };
}
