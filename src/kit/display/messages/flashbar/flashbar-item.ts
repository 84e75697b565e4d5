import type { ReactNode } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import type { ComponentAnalytics } from '#src/kit/core/registration/analytics-metadata';

export type FlashbarItemType = 'success' | 'warning' | 'info' | 'error' | 'in-progress';

export interface FlashbarItem {
  /** Only an item with an id can take the focus when it is added. */
  id?: string;
  type?: FlashbarItemType;
  header?: ReactNode;
  content?: ReactNode;
  /** Shows a spinner, and an "info" whatever the type. */
  loading?: boolean;
  dismissible?: boolean;
  dismissLabel?: string;
  action?: ReactNode;
  /** Makes a button where no action is given. */
  buttonText?: string;
  /** An "alert" takes the focus when it is added, a "status" is announced when there is time. */
  ariaRole?: 'alert' | 'status';
  statusIconAriaLabel?: string;
  analyticsMetadata?: ComponentAnalytics;
  onDismiss?: ComponentEventHandler<object>;
  onButtonClick?: ComponentEventHandler<object>;
}

export function getFlashEffectiveType({ loading, type }: FlashbarItem): FlashbarItemType {
  return loading ? 'in-progress' : (type ?? 'info');
}

/** While it loads, a message has the colour of an "info". */
export function getFlashDisplayType({ loading, type }: FlashbarItem): FlashbarItemType {
  return loading ? 'info' : (type ?? 'info');
}

export function countFlashTypes(items: readonly FlashbarItem[]): Record<FlashbarItemType, number> {
  const counts = { error: 0, info: 0, 'in-progress': 0, success: 0, warning: 0 };
  for (const item of items) counts[getFlashEffectiveType(item)] += 1;
  return counts;
}
