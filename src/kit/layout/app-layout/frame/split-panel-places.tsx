/*
 * Connects a split panel to the layout around it. The hook merges the panel's state with the room
 * that the layout grants into one object, and one of the two places, at the bottom or at the side,
 * passes that object to the panel through SplitPanelSizeProvider. The object has to be made first,
 * as both places only hand it on.
 */
import { clsx } from 'clsx';
import { type ComponentProps, type ReactNode, useCallback } from 'react';
import { SplitPanelSizeProvider } from '../panels/split-panel-size-provider';
import { bottomPanelMaxHeight } from '../panels/split-panel-sizes';
import type { useSplitPanelState } from '../panels/use-split-panel-state';
import type { PanelPosition } from '../resizing/resize-settings';
import type { AppLayoutPlacement } from '../use-app-layout-placement';
import styles from './side-panel.module.css';

/** All that a split panel learns of its layout. */
export type SplitPanelInternals = Omit<ComponentProps<typeof SplitPanelSizeProvider>, 'children'>;

interface SplitPanelRoom {
  position: PanelPosition;
  isForcedPosition: boolean;
  splitPanelMaxWidth: number;
}

/**
 * The variable is resolved where the style is applied, so an ancestor there has to set it;
 * otherwise the margins become 0.
 */
const aligned = { marginInline: 'var(--content-margins)' };

export function useSplitPanelInternals(
  split: ReturnType<typeof useSplitPanelState>,
  room: SplitPanelRoom,
  { insetBlockStart, insetBlockEnd }: AppLayoutPlacement,
): SplitPanelInternals {
  // Measures the window when called and not on render, so a resized window counts without a new
  // function. With a window of 900 px and insets of 50 and 30, bottomPanelMaxHeight gets 820. The
  // function's identity changes only with the insets.
  const getMaxHeight = useCallback(
    () => bottomPanelMaxHeight(document.documentElement.clientHeight - insetBlockStart - insetBlockEnd),
    [insetBlockStart, insetBlockEnd],
  );
  // The state is spread first, so that the position, limits and offsets given here win over fields
  // of the same name.
  return {
    ...split.provided,
    position: room.position,
    isForcedPosition: room.isForcedPosition,
    maxWidth: room.splitPanelMaxWidth,
    getMaxHeight,
    // The place that it stands in keeps clear of everything else.
    topOffset: 0,
    bottomOffset: 0,
    leftOffset: 0,
    rightOffset: 0,
    contentWidthStyles: aligned,
  };
}

interface SplitPanelPlaceProps {
  /** What the trigger controls. */
  id: string;
  splitPanelInternals: SplitPanelInternals;
  children: ReactNode;
}

export function BottomSplitPanel({ id, splitPanelInternals, children }: SplitPanelPlaceProps) {
  return (
    <div id={id}>
      <SplitPanelSizeProvider {...splitPanelInternals}>{children}</SplitPanelSizeProvider>
    </div>
  );
}

/**
 * Unlike the bottom place, this one hides itself when closed, by class and aria-hidden, while its
 * children stay mounted.
 */
export function SideSplitPanel({ id, splitPanelInternals, children }: SplitPanelPlaceProps) {
  const { isOpen } = splitPanelInternals;
  return (
    <section
      id={id}
      className={clsx(styles.panel, styles['split-panel'], !isOpen && styles.closed)}
      aria-hidden={!isOpen}
    >
      <SplitPanelSizeProvider {...splitPanelInternals}>{children}</SplitPanelSizeProvider>
    </section>
  );
}
