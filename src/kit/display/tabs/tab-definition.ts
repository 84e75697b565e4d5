import type { ReactNode } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';

export interface TabDefinition {
  id: string;
  label: ReactNode;
  content?: ReactNode;
  disabled?: boolean;
  /** Keeps a disabled tab within reach of the keyboard, to tell why. */
  disabledReason?: string;
  /** Only a click with a modifier key follows it. */
  href?: string;
  /** Stands after the label, such as a menu. */
  action?: ReactNode;
  dismissible?: boolean;
  dismissLabel?: string;
  dismissDisabled?: boolean;
  /** The owner removes the tab. */
  onDismiss?: ComponentEventHandler<object>;
}

export function isTabFocusable(tab: TabDefinition): boolean {
  return !tab.disabled || Boolean(tab.disabledReason);
}

export function getTabElementId({ namespace, tabId }: { namespace: string; tabId: string }): string {
  return `${namespace}-${tabId}`;
}

export function getTabPanelId(tab: { namespace: string; tabId: string }): string {
  return `${getTabElementId(tab)}-panel`;
}
