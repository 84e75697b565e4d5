/*
 * Decides which drawers a layout has and which one is open. The page's own drawers stand between
 * those of scripts; without own ones the tools may join the list as a drawer. The open id is kept
 * here or by the page, while the tools follow toolsOpen. Sizes set by the user are kept by drawer
 * id.
 */
import { useState } from 'react';
import { emitEvent } from '#src/kit/core/events/component-event';
import { useControlledState } from '#src/kit/core/hooks/use-controlled-state';
import type { AppLayoutLabels, AppLayoutProps } from '../app-layout-props';
import { type DrawerSize, TOOLS_DRAWER_ID } from './drawer-item';
import { mergeToolsIntoDrawers, type ToolsSettings } from './drawer-lists';
import { useRuntimeDrawers } from './use-runtime-drawers';

/** In px. Only a drawer that starts narrower may stay so. */
const usualMinSize = 290;

type DrawerProps = Pick<
  AppLayoutProps,
  'drawers' | 'activeDrawerId' | 'onDrawerChange' | '__disableRuntimeDrawers'
>;

interface ToolsState extends ToolsSettings {
  toolsOpen: boolean;
  toolsWidth: number;
  onToolsToggle(open: boolean): void;
}

/** All drawers of a layout, the one that is open, and its size. Without a list the tools are a plain panel. */
export function useDrawers(props: DrawerProps, ariaLabels: AppLayoutLabels, tools: ToolsState) {
  const { drawers: ownDrawers, onDrawerChange } = props;
  const [storedId, setStoredId] = useControlledState(props.activeDrawerId, onDrawerChange, null, {
    componentName: 'AppLayout',
    controlledProp: 'activeDrawerId',
    changeHandler: 'onChange',
  });
  // Each drawer finds its own width again when it is reopened.
  const [sizes, setSizes] = useState<ReadonlyMap<string, number>>(new Map());

  function onActiveDrawerChange(activeDrawerId: string | null) {
    setStoredId(activeDrawerId);
    // Without own drawers the owner of the tools is told instead. If a script's drawer is chosen
    // while the tools are open, it gets false, and the drawer shows once toolsOpen has followed.
    if (ownDrawers) emitEvent(onDrawerChange, { activeDrawerId });
    else if (!tools.toolsHide) tools.onToolsToggle(activeDrawerId === TOOLS_DRAWER_ID);
  }

  const runtime = useRuntimeDrawers(props.__disableRuntimeDrawers, storedId, onActiveDrawerChange);
  const drawers = ownDrawers
    ? [...runtime.before, ...ownDrawers, ...runtime.after]
    : (mergeToolsIntoDrawers(tools, runtime) ?? undefined);
  // The tools follow `toolsOpen` alone, or their owner couldn't close what the user has opened.
  const showsTools = tools.toolsOpen && !ownDrawers;
  // Open tools hide any other match, so there is at most one active drawer. A stored id that no
  // drawer has gives none.
  const activeDrawer = drawers?.find(({ id }) =>
    id === TOOLS_DRAWER_ID ? showsTools : !showsTools && id === storedId,
  );

  // A size set by the user goes before defaultSize, and that before the width of the tools. A
  // default of 200 lowers the least size to 200; a default of 400 leaves it at 290.
  return {
    ariaLabelsWithDrawers: ariaLabels,
    drawers,
    activeDrawer,
    activeDrawerId: activeDrawer?.id ?? null,
    activeDrawerSize:
      (activeDrawer && sizes.get(activeDrawer.id)) ?? activeDrawer?.defaultSize ?? tools.toolsWidth,
    minDrawerSize: Math.min(activeDrawer?.defaultSize ?? usualMinSize, usualMinSize),
    onActiveDrawerChange,
    onActiveDrawerResize({ id, size }: DrawerSize) {
      // A new map, since React would skip the render for the same one.
      setSizes((previous) => new Map(previous).set(id, size));
      emitEvent(activeDrawer?.onResize, { id, size });
    },
  };
}
