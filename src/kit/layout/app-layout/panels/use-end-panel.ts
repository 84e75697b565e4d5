import { emitEvent } from '#src/kit/core/events/component-event';
import { useControlledState } from '#src/kit/core/hooks/use-controlled-state';
import type { AppLayoutVariantProps } from '../app-layout-props';
import { useDrawers } from '../drawers/use-drawers';
import { useFocusControl } from './use-focus-control';

/** The panel on the end side. It shows either the tools or one of the drawers, so one focus control serves both. */
export function useEndPanel(props: Omit<AppLayoutVariantProps, 'ref'>, hasToolsDrawer: boolean) {
  const { tools, toolsHide, toolsWidth, onToolsChange, ariaLabels } = props;
  const [toolsOpen, setToolsOpen] = useControlledState(props.toolsOpen, onToolsChange, false, {
    componentName: 'AppLayout',
    controlledProp: 'toolsOpen',
    changeHandler: 'onToolsChange',
  });

  function changeTools(open: boolean) {
    setToolsOpen(open);
    emitEvent(onToolsChange, { open });
  }

  const { onActiveDrawerChange, ...drawerState } = useDrawers(props, ariaLabels, {
    tools,
    toolsOpen,
    toolsHide,
    toolsWidth,
    ariaLabels,
    onToolsToggle: changeTools,
    disableDrawersMerge: !hasToolsDrawer,
  });
  const { drawers, activeDrawerId } = drawerState;
  const isOpen = drawers ? activeDrawerId !== null : toolsOpen && !toolsHide;
  const focus = useFocusControl(isOpen, true, activeDrawerId);

  return {
    ...drawerState,
    ...focus,
    isOpen,
    toggleTools(open: boolean) {
      // A request that changes nothing would wait, and take the focus at some later change.
      if (open !== toolsOpen && !toolsHide && !props.drawers) focus.setFocus();
      changeTools(open);
    },
    chooseDrawer(id: string | null) {
      if (id !== activeDrawerId) focus.setFocus();
      onActiveDrawerChange(id);
    },
  };
}
