import type { AriaAttributes, Ref } from 'react';
import styles from './plot.module.css';

const POINT_RADIUS = 4;

interface MarkedPoint {
  x: number;
  y: number;
  color: string;
}

interface ChartVerticalMarkerProps {
  /** Given the line, for a popover to point at. */
  ref?: Ref<SVGLineElement>;
  x: number;
  /** How far the line goes across the plot. */
  height: number;
  /** The x axis runs down the side of the plot, so that the line lies. */
  isHorizontal?: boolean;
  showLine: boolean;
  points: readonly MarkedPoint[];
}

/** Marks one place on the x axis, and where the series pass it. */
export function ChartVerticalMarker({
  ref,
  x,
  height,
  isHorizontal,
  showLine,
  points,
}: ChartVerticalMarkerProps) {
  return (
    <>
      <line
        ref={ref}
        className={styles.marker}
        {...(isHorizontal ? { y1: x, y2: x, x2: height } : { x1: x, x2: x, y2: height })}
        visibility={showLine ? undefined : 'hidden'}
      />
      {points.map(({ x, y, color }, index) => (
        <circle
          // biome-ignore lint/suspicious/noArrayIndexKey: points have nothing to keep.
          key={index}
          className={styles['marker-point']}
          cx={x}
          cy={y}
          r={POINT_RADIUS}
          stroke={color}
        />
      ))}
    </>
  );
}

interface ChartHighlightedPointProps extends AriaAttributes {
  ref?: Ref<SVGGElement>;
  point: MarkedPoint;
  role: 'button' | 'group';
}

export function ChartHighlightedPoint({ point: { x, y, color }, ...props }: ChartHighlightedPointProps) {
  return (
    <g {...props}>
      <circle cx={x} cy={y} r={POINT_RADIUS} stroke={color} strokeWidth={2} fill={color} />
    </g>
  );
}
