import { clsx } from 'clsx';
import { type ReactNode, useRef } from 'react';
import { type DrawerItem, type DrawerSize, TOOLS_DRAWER_ID } from '../drawers/drawer-item';
import type { FocusControlRefs } from '../panels/use-focus-control';
import { PanelResizeHandle } from '../resizing/panel-resize-handle';
import type { ResizeSettings } from '../resizing/resize-settings';
import { clampSize, getRelativeSize } from '../resizing/size-range';
import { useKeyboardResize } from '../resizing/use-keyboard-resize';
import { usePointerResize } from '../resizing/use-pointer-resize';
import testHooks from '../test-hooks.module.css';
import { ClassicDrawer, type ClassicDrawerProps, type PanelOffsets } from './classic-drawer';

interface ResizableDrawerProps
  extends PanelOffsets,
    Pick<ClassicDrawerProps, 'width' | 'isMobile' | 'onToggle' | 'onLoseFocus'> {
  activeDrawer?: DrawerItem;
  /** Stays mounted behind the other drawers. */
  toolsContent?: ReactNode;
  minWidth: number;
  maxWidth: number;
  refs: FocusControlRefs;
  onResize(size: DrawerSize): void;
}

/** The panel in which the drawers take turns. It has no strip: the triggers stand beside it. */
export function ResizableDrawer({
  activeDrawer,
  toolsContent,
  minWidth,
  maxWidth,
  refs,
  onResize,
  ...props
}: ResizableDrawerProps) {
  const panelRef = useRef<HTMLDivElement>(null);
  const settings: ResizeSettings = {
    position: 'side',
    panelRef,
    onResize(size) {
      if (!activeDrawer || maxWidth < minWidth) return;
      onResize({ id: activeDrawer.id, size: clampSize(minWidth, size, maxWidth) });
    },
  };
  const onKeyDown = useKeyboardResize(settings);
  const onPointerDown = usePointerResize({ ...settings, handleRef: refs.slider });

  const width = clampSize(minWidth, props.width, maxWidth);
  const labels = activeDrawer?.ariaLabels;
  const showsTools = activeDrawer?.id === TOOLS_DRAWER_ID;
  return (
    <ClassicDrawer
      {...props}
      ref={panelRef}
      id={activeDrawer?.id}
      type="tools"
      contentClassName={clsx(activeDrawer && testHooks['active-drawer'], showsTools && testHooks.tools)}
      closeClassName={clsx(testHooks['active-drawer-close-button'], showsTools && testHooks['tools-close'])}
      ariaLabels={{
        mainLabel: labels?.drawerName,
        openLabel: labels?.triggerButton,
        closeLabel: labels?.closeButton,
      }}
      width={width}
      isOpen
      isHidden={!activeDrawer}
      hideOpenButton
      toggleRefs={refs}
      resizeHandle={
        activeDrawer?.resizable && (
          <PanelResizeHandle
            ref={refs.slider}
            className={testHooks['drawers-slider']}
            position="side"
            ariaLabel={labels?.resizeHandle}
            ariaValuenow={getRelativeSize(minWidth, width, maxWidth)}
            onKeyDown={onKeyDown}
            onPointerDown={onPointerDown}
          />
        )
      }
    >
      {toolsContent && <div hidden={!showsTools}>{toolsContent}</div>}
      {/* Without the key, what was typed into one drawer would show in the next of the same build. */}
      {activeDrawer && !showsTools && <div key={activeDrawer.id}>{activeDrawer.content}</div>}
    </ClassicDrawer>
  );
}
