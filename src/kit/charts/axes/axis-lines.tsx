/*
 * Draws straight lines across a plot: the emphasized baseline at value 0, and the vertical grid
 * lines at the ticks. Both get their pixels from the scale, which may give NaN for a value without
 * a place.
 */
import { memo } from 'react';
import type { NumericChartScale } from '../scales/scales';
import styles from './axes.module.css';
import { TICK_LABEL_OFFSET, TICK_LENGTH } from './tick-labels';

interface EmphasizedBaselineProps {
  /** The axis at the bottom. */
  axis: 'x' | 'y';
  width: number;
  height: number;
  scale: NumericChartScale;
}

/** The line from which values rise. */
export const EmphasizedBaseline = memo(function EmphasizedBaseline({
  axis,
  width,
  height,
  scale,
}: EmphasizedBaselineProps) {
  const zero = scale.map(0);
  if (axis === 'y') {
    // Where 0 lies outside the plot or has no place, the line moves to the start of the range.
    const x = zero >= 0 && zero <= width ? zero : scale.range[0];
    return <line className={styles.baseline} x1={x} x2={x} y2={height + TICK_LENGTH} />;
  }
  // Written as a negation so that NaN, which fails both comparisons, draws nothing too.
  if (!(zero >= 0 && zero <= height)) return null;
  return <line className={styles.baseline} x1={-TICK_LABEL_OFFSET} x2={width} y1={zero} y2={zero} />;
});

interface VerticalGridLinesProps {
  scale: Pick<NumericChartScale, 'map'>;
  ticks: readonly number[];
  height: number;
}

export function VerticalGridLines({ scale, ticks, height }: VerticalGridLinesProps) {
  return ticks.map((tick) => {
    const x = scale.map(tick);
    return !Number.isNaN(x) && <line key={tick} className={styles.grid} x1={x} x2={x} y2={height} />;
  });
}
