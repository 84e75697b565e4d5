/*
 * Keeps the width of the open drawer within its limits and builds the handle that changes it. Keys
 * and pointer share one set of settings, so both pass through the same onResize, which limits the
 * size and adds the drawer's id before the caller hears of it.
 */
import type { RefObject } from 'react';
import type { FocusControlRefs } from '../panels/use-focus-control';
import { PanelResizeHandle } from '../resizing/panel-resize-handle';
import type { ResizeSettings } from '../resizing/resize-settings';
import { clampSize, getRelativeSize } from '../resizing/size-range';
import { useKeyboardResize } from '../resizing/use-keyboard-resize';
import { usePointerResize } from '../resizing/use-pointer-resize';
import testHooks from '../test-hooks.module.css';
import type { DrawerItem, DrawerSize } from './drawer-item';

/** All widths are in px. */
export interface ResizableDrawer {
  activeDrawer?: DrawerItem;
  width: number;
  minWidth: number;
  maxWidth: number;
  refs: FocusControlRefs;
  onResize(size: DrawerSize): void;
}

/** The width that the open drawer may have, and the handle that changes it. */
export function useDrawerResize(panelRef: RefObject<HTMLElement | null>, drawer: ResizableDrawer) {
  const { activeDrawer, minWidth, maxWidth, refs, onResize } = drawer;
  const settings: ResizeSettings = {
    position: 'side',
    panelRef,
    onResize(size) {
      // With less room than the least width there is nothing to choose: any size would come out as
      // the minimum and replace the one the user had set.
      if (!activeDrawer || maxWidth < minWidth) return;
      onResize({ id: activeDrawer.id, size: clampSize(minWidth, size, maxWidth) });
    },
  };
  const onKeyDown = useKeyboardResize(settings);
  const onPointerDown = usePointerResize({ ...settings, handleRef: refs.slider, hasTransitions: true });

  // Limited again for display, as the room may have shrunk since the size was set. The caller's
  // own value is left alone, so the drawer widens again with the room.
  const width = clampSize(minWidth, drawer.width, maxWidth);
  const resizeHandle = activeDrawer?.resizable && (
    <PanelResizeHandle
      ref={refs.slider}
      className={testHooks['drawers-slider']}
      position="side"
      ariaLabel={activeDrawer.ariaLabels.resizeHandle}
      ariaValuenow={getRelativeSize(minWidth, width, maxWidth)}
      onKeyDown={onKeyDown}
      onPointerDown={onPointerDown}
    />
  );
  return { width, resizeHandle };
}
