import { type ChartScaleType, type ChartXValue, isPlaceable } from '../../scales/scales';
import { xValueKey } from '../../scales/x-values';
import { type AreaChartSeries, getAreaValue, type InternalAreaSeries, isAreaSeries } from './series';

/** One series in the stack: its upper edge at each x value, in the unit of its values. */
export interface StackLayer extends InternalAreaSeries {
  upperEdge: Float64Array;
}

/** The series on top of each other, the first at the bottom. */
export interface AreaStack {
  xValues: readonly ChartXValue[];
  layers: readonly StackLayer[];
}

export function stackSeries(visible: readonly InternalAreaSeries[]): AreaStack {
  const xValues = getAreaXValues(visible.map(({ series }) => series));
  const totals = new Float64Array(xValues.length);
  const layers = visible.map((entry) => {
    const { series } = entry;
    if (!isAreaSeries(series)) {
      return { ...entry, upperEdge: new Float64Array(xValues.length).fill(series.y) };
    }
    for (let index = 0; index < totals.length; index++) {
      totals[index] = (totals[index] as number) + getAreaValue(series, index);
    }
    return { ...entry, upperEdge: totals.slice() };
  });
  return { xValues, layers };
}

export function computeAreaXDomain(
  xValues: readonly ChartXValue[],
  scaleType: ChartScaleType,
): readonly ChartXValue[] {
  if (scaleType === 'categorical') return [...new Map(xValues.map((x) => [xValueKey(x), x])).values()];
  const placed = xValues.filter((x) => isPlaceable(x, scaleType));
  let [min, max] = [placed[0], placed[0]];
  if (min === undefined || max === undefined) return [];
  for (const x of placed) {
    if (x < min) min = x;
    if (x > max) max = x;
  }
  return [min, max];
}

/** From the lowest to the highest edge: a stack that never comes near 0 is shown where it changes. */
export function computeAreaYDomain(
  { layers }: AreaStack,
  scaleType: 'linear' | 'log',
): readonly [number, number] {
  let min = Number.POSITIVE_INFINITY;
  let max = Number.NEGATIVE_INFINITY;
  let hasUnplaced = false;
  for (const { series, upperEdge } of layers) {
    for (const value of isAreaSeries(series) ? upperEdge : [series.y]) {
      if (!isPlaceable(value, scaleType)) hasUnplaced = true;
      else if (value < min || value > max) [min, max] = [Math.min(min, value), Math.max(max, value)];
    }
  }
  if (min > max) return scaleType === 'log' ? [1, 10] : [0, 0];
  return [hasUnplaced && max > 1 ? Math.min(1, min) : min, max];
}

function getAreaXValues(visible: readonly AreaChartSeries[]): ChartXValue[] {
  return visible.find(isAreaSeries)?.data.map(({ x }) => x) ?? [];
}
