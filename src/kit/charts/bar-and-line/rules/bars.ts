import type { ChartScale, ChartXValue, NumericChartScale } from '../../scales/scales';
import { xValueKey } from '../../scales/x-values';
import { type InternalChartSeries, isDataSeries, isYThreshold } from './series';

export interface Rectangle {
  x: number;
  y: number;
  width: number;
  height: number;
}

export type Side = 'left' | 'right' | 'top' | 'bottom';

export interface Bar extends Rectangle {
  category: ChartXValue;
  isTiny: boolean;
  /** The sides at which its stack ends. */
  outerSides: Side[];
}

/** One category's band across the plot. */
export interface BarGroup {
  x: ChartXValue;
  hasData: boolean;
  position: Rectangle;
}

interface BarLayout {
  xScale: ChartScale;
  yScale: NumericChartScale;
  stackedBars: boolean;
  horizontalBars: boolean;
}

const GROUP_GAP = 4;
const MIN_THICKNESS = 4;
const STACK_GAP = 3;
const BAR_INSET = 1;
/** Bars below this length get no gap, and smaller corners. */
const TINY_LENGTH = 4;
/** One alarm among two thousand machines would be a fraction of a pixel, and so not be seen. */
const MIN_LENGTH = 2;

/** The bars of every bar series, by the series' index. */
export function computeBars(visible: readonly InternalChartSeries[], layout: BarLayout): Map<number, Bar[]> {
  const { xScale, yScale, stackedBars, horizontalBars } = layout;
  if (xScale.scaleType !== 'categorical') return new Map();

  const barSeries = visible.flatMap(({ series, index }) =>
    series.type === 'bar' ? [{ data: series.data, index }] : [],
  );
  const stacks = stackedBars ? computeStackedBarValues(visible) : undefined;
  const count = stackedBars ? 1 : barSeries.length;
  const thickness = Math.max((xScale.bandwidth - GROUP_GAP * (count - 1)) / count, MIN_THICKNESS);
  const [lowSide, highSide] = getValueSides(layout);
  // A logarithmic scale has no zero: there bars rise from the start of the axis.
  const toPixel = (value: number) =>
    value === 0 && yScale.scaleType === 'log' ? yScale.range[0] : yScale.map(value);

  /** The pixels at which the segment that ends at `sum` begins and ends. Longer segments make room for slivers. */
  function getSpan(sum: number, allSums: readonly number[]): [from: number, to: number] {
    const base = toPixel(0);
    const direction = Math.sign(sum * (yScale.range[1] - yScale.range[0]));
    const ends = [...new Set(allSums)].filter((end) => end * sum > 0);
    const toEdge = (place: number) => {
      const limits = ends
        .slice(place)
        .map((end, between) => direction * (toPixel(end) - base) - between * MIN_LENGTH);
      return base + direction * Math.max((place + 1) * MIN_LENGTH, Math.min(...limits));
    };
    const place = ends.indexOf(sum);
    return [place === 0 ? base : toEdge(place - 1), toEdge(place)];
  }

  function computeBar(category: ChartXValue, value: number, index: number, slot: number): Bar[] {
    const sums = stacks?.get(xValueKey(category));
    const sum = sums?.get(index) ?? value;
    const allSums = sums ? [...sums.values()] : [sum];
    const [from, to] = getSpan(sum, allSums);
    const across = xScale.map(category) + slot * (thickness + GROUP_GAP) + BAR_INSET;
    const length = Math.abs(to - from);
    if (!value || Number.isNaN(across + length)) return [];

    const isTiny = length < TINY_LENGTH;
    // One alarm among sixty machines is five pixels high: the gap must leave most of that.
    const gap = stackedBars && !isTiny ? Math.min(STACK_GAP, length / 4) : 0;
    const along = Math.min(from, to) + gap / 2;
    const breadth = thickness - 2 * BAR_INSET;
    const outerSides = [
      ...(sum === Math.min(...allSums) ? [lowSide] : []),
      ...(sum === Math.max(...allSums) ? [highSide] : []),
    ];
    const rectangle = horizontalBars
      ? { x: along, y: across, width: length - gap, height: breadth }
      : { x: across, y: along, width: breadth, height: length - gap };
    return [{ ...rectangle, category, isTiny, outerSides }];
  }

  return new Map(
    barSeries.map(({ data, index }, slot) => [
      index,
      data.flatMap(({ x, y }) => computeBar(x, y, index, stackedBars ? 0 : slot)),
    ]),
  );
}

/** For each x, where each bar series' segment ends. Negative values hang in a stack of their own. */
export function computeStackedBarValues(list: readonly InternalChartSeries[]) {
  const stacks = new Map<number | string, Map<number, number>>();
  for (const { series, index } of list) {
    if (series.type !== 'bar') continue;
    for (const { x, y } of series.data) {
      if (!Number.isFinite(y)) continue;
      const sums = stacks.get(xValueKey(x)) ?? new Map<number, number>();
      const reached = (y < 0 ? Math.min : Math.max)(0, ...sums.values());
      stacks.set(xValueKey(x), sums.set(index, reached + y));
    }
  }
  return stacks;
}

export function computeBarGroups(
  visible: readonly InternalChartSeries[],
  xScale: ChartScale,
  plot: { width: number; height: number },
  horizontalBars: boolean,
): BarGroup[] {
  if (xScale.scaleType !== 'categorical') return [];
  const hasThreshold = visible.some(({ series }) => isYThreshold(series));
  const filled = new Set(
    visible.flatMap(({ series }) => (isDataSeries(series) ? series.data.map(({ x }) => xValueKey(x)) : [])),
  );
  return xScale.domain.map((x) => ({
    x,
    hasData: hasThreshold || filled.has(xValueKey(x)),
    position: horizontalBars
      ? { x: 0, y: xScale.map(x), width: plot.width, height: xScale.bandwidth }
      : { x: xScale.map(x), y: 0, width: xScale.bandwidth, height: plot.height },
  }));
}

function getValueSides({ horizontalBars, yScale: { range } }: BarLayout): [low: Side, high: Side] {
  if (!horizontalBars) return ['bottom', 'top'];
  return range[0] < range[1] ? ['left', 'right'] : ['right', 'left'];
}
