import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import type { ReactNode } from 'react';

export type FlashMessageType = 'info' | 'success' | 'warning' | 'error';

/** A text that is translated when it is shown. */
export interface PhraseItem {
  phrase: string;
  args?: Record<string, unknown>;
}

export type AlertContent = (PhraseItem | ReactNode)[];

/** A flash message on screen. */
export interface AlertEntry {
  content: AlertContent;
  alertType: FlashMessageType;
  key: string;
  dismissible: boolean;
  /** Nothing but the user takes it away. */
  isStaying?: boolean;
  /** Called when the user closes the message, not when its time is over. */
  onUserDismiss: () => void;
}

export const addAlert = createAction<AlertEntry>('alerts/addAlert');
export const removeAlert = createAction<string>('alerts/removeAlert');
export const updateAlert = createAction<Pick<AlertEntry, 'key' | 'content'>>('alerts/updateAlert');

/**
 * The newest first. Written without `createSlice`, which freezes all that it stores: a view element in a
 * message must be able to set its refs.
 */
export function alertsReducer(alerts: AlertEntry[] = [], action: UnknownAction): AlertEntry[] {
  if (addAlert.match(action)) return [action.payload, ...alerts];
  if (removeAlert.match(action)) return alerts.filter(({ key }) => key !== action.payload);
  if (updateAlert.match(action)) {
    const { key, content } = action.payload;
    return alerts.map((entry) => (entry.key === key ? { ...entry, content } : entry));
  }
  return alerts;
}
