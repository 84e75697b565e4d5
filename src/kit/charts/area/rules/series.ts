import type { ChartXValue } from '../../scales/scales';
import type { ChartDatum } from '../../scales/x-values';

/** All area series of a chart have the same x values in the same order. */
export interface AreaSeries<X extends ChartXValue = ChartXValue> {
  type: 'area';
  title: string;
  color?: string;
  data: readonly ChartDatum<X>[];
  valueFormatter?(y: number, x: X): string;
}

export interface AreaThreshold {
  type: 'threshold';
  title: string;
  color?: string;
  y: number;
  valueFormatter?(y: number): string;
}

export type AreaChartSeries<X extends ChartXValue = ChartXValue> = AreaSeries<X> | AreaThreshold;

export interface InternalAreaSeries {
  color: string;
  series: AreaChartSeries;
}

export function isAreaSeries(series: AreaChartSeries): series is AreaSeries {
  return series.type === 'area';
}

/** A missing value adds nothing to the stack. */
export function getAreaValue(series: AreaSeries, index: number): number {
  const y = series.data[index]?.y;
  return Number.isFinite(y) ? (y as number) : 0;
}
