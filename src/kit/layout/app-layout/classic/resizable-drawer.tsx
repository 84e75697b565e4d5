/*
 * Draws one frame for whichever drawer is active. The width and the handle come from
 * useDrawerResize, the frame from ClassicDrawer, and the inside from DrawerContents.
 */
import { clsx } from 'clsx';
import { type ReactNode, useRef } from 'react';
import { DrawerContents } from '../drawers/drawer-contents';
import { TOOLS_DRAWER_ID } from '../drawers/drawer-item';
import { type ResizableDrawer as DrawerState, useDrawerResize } from '../drawers/use-drawer-resize';
import testHooks from '../test-hooks.module.css';
import { ClassicDrawer, type ClassicDrawerProps, type PanelOffsets } from './classic-drawer';

interface ResizableDrawerProps
  extends PanelOffsets,
    DrawerState,
    Pick<ClassicDrawerProps, 'isMobile' | 'onToggle' | 'onLoseFocus'> {
  /**
   * Handed on while another drawer is open too, since DrawerContents hides it without unmounting
   * it.
   */
  toolsContent?: ReactNode;
}

/** The panel in which the drawers take turns. It has no strip: the triggers stand beside it. */
export function ResizableDrawer({ toolsContent, ...props }: ResizableDrawerProps) {
  const { activeDrawer, refs } = props;
  // Shared by the frame, which receives it as its ref, and the resizing, which works on that same
  // panel.
  const panelRef = useRef<HTMLDivElement>(null);
  const { width, resizeHandle } = useDrawerResize(panelRef, props);
  const labels = activeDrawer?.ariaLabels;
  // The tools count as an active drawer as well, so both sets of test classes can apply at once.
  const showsTools = activeDrawer?.id === TOOLS_DRAWER_ID;
  // The frame is rendered without an active drawer too, and isHidden tells it so. isOpen is
  // constant, because closing here means that no drawer is active.
  return (
    <ClassicDrawer
      topOffset={props.topOffset}
      bottomOffset={props.bottomOffset}
      isMobile={props.isMobile}
      onToggle={props.onToggle}
      onLoseFocus={props.onLoseFocus}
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
      resizeHandle={resizeHandle}
    >
      <DrawerContents activeDrawer={activeDrawer} toolsContent={toolsContent} />
    </ClassicDrawer>
  );
}
