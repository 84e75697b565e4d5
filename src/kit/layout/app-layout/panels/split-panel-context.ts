import { type CSSProperties, useContext } from 'react';
import { createKitContext } from '#src/kit/core/contexts/kit-context';
import type { PanelPosition } from '../resizing/resize-settings';
import type { SplitPanelFocusRefs } from './use-split-panel-focus-control';

/** What a layout hands its split panel. Sizes and offsets are in px. */
export interface SplitPanelContextValue {
  position: PanelPosition;
  /** There is no room at the side, whatever the user prefers. */
  isForcedPosition: boolean;
  isOpen: boolean;
  /** What the layout's fixed bars cover of the viewport. */
  topOffset: number;
  bottomOffset: number;
  /** What a panel at the bottom leaves free at the start and the end. */
  leftOffset: number;
  rightOffset: number;
  size: number;
  /** The wanted size in percent of the allowed range, which it may leave. */
  relativeSize: number;
  disableContentPaddings?: boolean;
  contentWidthStyles?: CSSProperties;
  refs: SplitPanelFocusRefs;
  onResize(size: number): void;
  onToggle(): void;
  onPreferencesChange(preferences: SplitPanelPreferences): void;
  setSplitPanelToggle(toggle: SplitPanelToggle): void;
  reportHeaderHeight(height: number): void;
}

export interface SplitPanelPreferences {
  position: PanelPosition;
}

/** Whether a closed panel leaves something to open it with. */
export interface SplitPanelToggle {
  displayed: boolean;
  ariaLabel?: string;
}

export const SplitPanelContext = createKitContext<SplitPanelContextValue | null>(null);

export function useSplitPanelContext(): SplitPanelContextValue {
  const context = useContext(SplitPanelContext);
  if (!context) throw new Error('Split panel can only be used inside app layout');
  return context;
}
