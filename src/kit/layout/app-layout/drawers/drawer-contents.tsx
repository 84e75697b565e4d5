import type { ReactNode } from 'react';
import { type DrawerItem, TOOLS_DRAWER_ID } from './drawer-item';

interface DrawerContentsProps {
  activeDrawer?: DrawerItem;
  /** Stays mounted behind the other drawers. */
  toolsContent?: ReactNode;
}

export function DrawerContents({ activeDrawer, toolsContent }: DrawerContentsProps) {
  const showsTools = activeDrawer?.id === TOOLS_DRAWER_ID;
  return (
    <>
      {toolsContent && <div hidden={!showsTools}>{toolsContent}</div>}
      {/* Without the key, what was typed into one drawer would show in the next of the same build. */}
      {activeDrawer && !showsTools && <div key={activeDrawer.id}>{activeDrawer.content}</div>}
    </>
  );
}
