/*
 * Turns a press on a panel's resize handle into a stream of wanted sizes. The returned handler
 * starts a drag, each tracked move measures panel and handle anew and reports through onResize,
 * and the end of the drag undoes what its start set up. The ref endDrag holds the cleanup of the
 * running drag and is undefined between drags.
 */
import { type RefObject, useEffect, useRef } from 'react';
import { getLogicalClientX, getLogicalRect, isRightToLeft } from '#src/kit/core/dom/logical-geometry';
import { trackPointer } from '#src/kit/core/events/track-pointer';
import { useEventCallback } from '#src/shared/use-event-callback';
import type { ResizeSettings } from './resize-settings';
import styles from './resizing.module.css';

interface PointerResizeSettings extends ResizeSettings {
  handleRef: RefObject<HTMLElement | null>;
  /** The panel glides to a new size, except while it is dragged. */
  hasTransitions?: boolean;
}

const motionClass = styles['with-motion'] ?? '';

/** The pointer-down handler of a panel's resize handle. */
export function usePointerResize(settings: PointerResizeSettings) {
  const { position, panelRef, handleRef, onResize, hasTransitions = false } = settings;
  const endDrag = useRef<() => void>(undefined);
  // Ends a drag that is still running at unmount, or the body would keep its resize classes.
  useEffect(() => () => endDrag.current?.(), []);

  const follow = useEventCallback((event: PointerEvent) => {
    const panel = panelRef.current;
    if (!panel || !handleRef.current) return;
    panel.classList.remove(motionClass);
    const { insetInlineEnd, insetBlockEnd } = getLogicalRect(panel);
    const handle = getLogicalRect(handleRef.current);
    // The pointer is taken to hold the middle of the handle, hence the added half. With the
    // panel's inline end at 1000, the pointer at 700 and a handle 20 wide, the wanted size is 1000
    // - 700 + 10 = 310.
    onResize(
      position === 'side'
        ? insetInlineEnd - getLogicalClientX(event, isRightToLeft(panel)) + handle.inlineSize / 2
        : insetBlockEnd - event.clientY + handle.blockSize / 2,
    );
  });

  return () => {
    endDrag.current?.();
    // Kept for the cleanup, which thus removes the very classes added here, even if the position
    // changes during the drag.
    const bodyClasses = [styles['resize-active'] ?? '', styles[`resize-${position}`] ?? ''];
    document.body.classList.add(...bodyClasses);
    const stop = trackPointer({ onMove: follow, onEnd: () => endDrag.current?.() });
    endDrag.current = () => {
      endDrag.current = undefined;
      stop();
      document.body.classList.remove(...bodyClasses);
      if (hasTransitions) panelRef.current?.classList.add(motionClass);
    };
  };
}
