/*
 * The ends of both axes are derived here from the series to be drawn. Values without a place on
 * the chosen scale type are dropped first, so that a zero, for instance, cannot spoil a
 * logarithmic axis.
 */
import { type ChartScaleType, type ChartXValue, isPlaceable } from '../../scales/scales';
import { computeStackedBarValues } from './bars';
import { getXValues, type InternalChartSeries, isDataSeries, isYThreshold } from './series';

export function computeXDomain(
  list: readonly InternalChartSeries[],
  scaleType: ChartScaleType,
): ChartXValue[] {
  const values = getXValues(list).filter((x) => isPlaceable(x, scaleType));
  if (scaleType === 'categorical') return values;
  // The default sort compares as text and would put 10 before 9.
  values.sort((a, b) => Number(a) - Number(b));
  // A single value 5 gives [5, 5], and no values give an empty domain.
  return [...values.slice(0, 1), ...values.slice(-1)];
}

/** The ends of the value axis, which holds all that is drawn, and 0 or, on a logarithmic axis, 1. */
export function computeYDomain(
  list: readonly InternalChartSeries[],
  scaleType: 'linear' | 'log',
  stackedBars: boolean,
): [number, number] {
  // Single values don't show how far a stack reaches: -2 and -3 end at -5.
  const stackEnds = stackedBars
    ? [...computeStackedBarValues(list).values()].flatMap((sums) => [...sums.values()])
    : [];
  let min = scaleType === 'log' ? 1 : 0;
  let max = min;
  for (const value of [...getYValues(list), ...stackEnds]) {
    if (!isPlaceable(value, scaleType)) continue;
    min = Math.min(min, value);
    max = Math.max(max, value);
  }
  return [min, max];
}

export function getYValues(list: readonly InternalChartSeries[]): number[] {
  return list
    .flatMap(({ series }) =>
      isDataSeries(series) ? series.data.map(({ y }) => y) : isYThreshold(series) ? [series.y] : [],
    )
    .filter(Number.isFinite);
}
