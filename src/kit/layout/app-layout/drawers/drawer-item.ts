import type { ReactNode } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import type { IconName } from '#src/kit/display/icon/icon';

/** One of the panels that take turns on the end side of the layout. */
export interface DrawerItem {
  id: string;
  ariaLabels: { drawerName: string; triggerButton?: string; closeButton?: string; resizeHandle?: string };
  content: ReactNode;
  trigger: { iconName?: IconName; iconSvg?: ReactNode };
  /** A dot on the trigger. */
  badge?: boolean;
  resizable?: boolean;
  /** In px. */
  defaultSize?: number;
  onResize?: ComponentEventHandler<DrawerSize>;
}

export interface DrawerSize {
  id: string;
  size: number;
}

/** Names the drawer that stands for the tools among other drawers. */
export const TOOLS_DRAWER_ID = 'kelvraui-internal-tools';
