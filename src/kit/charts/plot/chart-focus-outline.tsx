/*
 * Draws a rectangle around another svg element, from that element's measured box widened by the
 * offset on every side.
 */
import { type RefObject, useLayoutEffect, useRef } from 'react';
import styles from './plot.module.css';

export interface FocusOffset {
  x: number;
  y: number;
}

interface ChartFocusOutlineProps {
  elementRef: RefObject<SVGGraphicsElement | null>;
  offset: FocusOffset;
}

/** The focus ring of an element that doesn't hold the focus itself. */
export function ChartFocusOutline({ elementRef, offset }: ChartFocusOutlineProps) {
  const ref = useRef<SVGRectElement>(null);

  // Has no dependency list, because the element can move or grow while its ref stays the same. A
  // box at 10 that is 20 wide, with an offset of 3, gives a ring at 7 that is 26 wide.
  useLayoutEffect(() => {
    const box = elementRef.current?.getBBox();
    const place = box
      ? {
          x: box.x - offset.x,
          y: box.y - offset.y,
          width: box.width + 2 * offset.x,
          height: box.height + 2 * offset.y,
        }
      : { width: 0, height: 0 };
    for (const [name, value] of Object.entries(place)) ref.current?.setAttribute(name, String(value));
  });

  return <rect ref={ref} className={styles['focus-outline']} rx={2} />;
}
