import type { ChartScaleType, ChartXValue } from '../../scales/scales';
import { computeStackedBarValues } from './bars';
import { getXValues, type InternalChartSeries, isDataSeries, isYThreshold } from './series';

export function computeXDomain(
  list: readonly InternalChartSeries[],
  scaleType: ChartScaleType,
): ChartXValue[] {
  const values = getXValues(list);
  if (scaleType === 'categorical') return values;
  values.sort((a, b) => Number(a) - Number(b));
  return [...values.slice(0, 1), ...values.slice(-1)];
}

/** The ends of the value axis, which holds 0 and all that is drawn. */
export function computeYDomain(
  list: readonly InternalChartSeries[],
  scaleType: 'linear' | 'log',
  stackedBars: boolean,
): [number, number] {
  const stackEnds = stackedBars
    ? [...computeStackedBarValues(list).values()].flatMap((sums) => [...sums.values()])
    : [];
  let min = 0;
  let max = 0;
  for (const value of [...getYValues(list), ...stackEnds]) {
    min = Math.min(min, value);
    max = Math.max(max, value);
  }
  return scaleType === 'log' && min === 0 && max > 1 ? [1, max] : [min, max];
}

export function getYValues(list: readonly InternalChartSeries[]): number[] {
  return list
    .flatMap(({ series }) =>
      isDataSeries(series) ? series.data.map(({ y }) => y) : isYThreshold(series) ? [series.y] : [],
    )
    .filter(Number.isFinite);
}
