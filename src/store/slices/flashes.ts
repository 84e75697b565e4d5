import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import type { ReactNode } from 'react';

export type FlashMessageType = 'info' | 'success' | 'warning' | 'error';

/** A text that is translated when it is shown. */
export interface PhraseItem {
  phrase: string;
  args?: Record<string, unknown>;
}

export type FlashContent = (PhraseItem | ReactNode)[];

/** A flash message on screen. */
export interface FlashEntry {
  content: FlashContent;
  flashType: FlashMessageType;
  key: string;
  dismissible: boolean;
  /** Nothing but the user takes it away. */
  isStaying?: boolean;
  /** Called when the user closes the message, not when its time is over. */
  onUserDismiss: () => void;
}

export const addFlash = createAction<FlashEntry>('flashes/addFlash');
export const removeFlash = createAction<string>('flashes/removeFlash');
export const updateFlash = createAction<Pick<FlashEntry, 'key' | 'content'>>('flashes/updateFlash');

/**
 * The newest first. Written without `createSlice`, which freezes all that it stores: a view element in a
 * message must be able to set its refs.
 */
export function flashesReducer(flashes: FlashEntry[] = [], action: UnknownAction): FlashEntry[] {
  if (addFlash.match(action)) return [action.payload, ...flashes];
  if (removeFlash.match(action)) return flashes.filter(({ key }) => key !== action.payload);
  if (updateFlash.match(action)) {
    const { key, content } = action.payload;
    return flashes.map((entry) => (entry.key === key ? { ...entry, content } : entry));
  }
  return flashes;
}
