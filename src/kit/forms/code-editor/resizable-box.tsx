/*
 * Draws its children in a box of a given height with a handle at the bottom. Pressing the handle
 * stores the grip, which starts the tracking of the pointer; each move is turned into a height for
 * the caller, and the end of the drag clears the grip. The box keeps no height itself, so it grows
 * only when the caller passes the new one back.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { trackPointer } from '#src/kit/core/events/track-pointer';
import { InternalIcon } from '#src/kit/display/icon/icon';
import { useEventCallback } from '#src/shared/use-event-callback';
import styles from './resizable-box.module.css';

interface ResizableBoxProps {
  /** In px, as the least one. */
  height: number;
  minHeight: number;
  children: ReactNode;
  onResize(height: number): void;
}

/** Its bottom edge can be dragged. */
export function ResizableBox({ height, minHeight, children, onResize }: ResizableBoxProps) {
  const box = useRef<HTMLDivElement>(null);
  /** How far above the bottom edge the pointer holds the handle while it is dragged. */
  const [grip, setGrip] = useState<number>();

  const resize = useEventCallback(({ clientY }: PointerEvent) => {
    if (!box.current || grip === undefined) return;
    // Adding the grip keeps the edge from jumping to the pointer. With the top at 100, a grip of 6
    // and the pointer at 394, the height is 394 + 6 - 100 = 300.
    onResize(Math.max(clientY + grip - box.current.getBoundingClientRect().top, minHeight));
  });
  // Compared with undefined because a grip of 0, right on the edge, is a drag too.
  const isDragged = grip !== undefined;
  useEffect(() => {
    if (!isDragged) return;
    const bodyClass = styles['resize-active'] ?? '';
    document.body.classList.add(bodyClass);
    const stop = trackPointer({ onMove: resize, onEnd: () => setGrip(undefined) });
    // Runs also when the box is unmounted in the middle of a drag, so neither the tracking nor the
    // class on the body outlasts it.
    return () => {
      stop();
      document.body.classList.remove(bodyClass);
    };
  }, [isDragged, resize]);

  return (
    <div ref={box} className={styles.box} style={{ blockSize: height }}>
      {children}
      <div
        className={styles.handle}
        onPointerDown={({ button, clientY }) => {
          // Only the main button starts a drag.
          if (button === 0 && box.current) setGrip(box.current.getBoundingClientRect().bottom - clientY);
        }}
      >
        <InternalIcon name="resize-area" size="small" variant="subtle" />
      </div>
    </div>
  );
}
