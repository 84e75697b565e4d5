import { nearestInSorted } from '../../scales/nearest-in-sorted';
import { type ChartScale, type ChartXValue, getHalfBand, type NumericChartScale } from '../../scales/scales';
import { isSameXValue } from '../../scales/x-values';
import { type AreaChartSeries, getAreaValue, type InternalAreaSeries, isAreaSeries } from './series';
import type { AreaStack } from './stack';

/** The stack in pixels. It stays the same while only the highlight moves. */
export interface AreaChartModel {
  width: number;
  height: number;
  isRTL: boolean;
  stack: AreaStack;
  yScale: NumericChartScale;
  /** Where the edges bend, from left to right. */
  vertices: readonly AreaPosition[];
  /** Those of them in the plot, which pointer and keys can lead to. */
  positions: readonly AreaPosition[];
}

/** An x value that has a place on the axis. */
export interface AreaPosition {
  x: ChartXValue;
  pixel: number;
  /** The value's place in the data of the series. */
  index: number;
}

export interface AreaPoint extends InternalAreaSeries {
  x: number;
  y: number;
  /** What the series itself adds to the total. */
  value: number;
}

/** What is pointed at: all series at one x, or the point of one series there. It names no pixel, so it outlasts a new size. */
export interface AreaHighlight {
  x: ChartXValue;
  /** Which of the positions it was, as an x value may repeat. */
  place: number;
  series?: AreaChartSeries;
}

/** How near the pointer must be to a point to mean it alone. */
const HIT_RADIUS = 6;

/** Leaves out the x values that the scale has no place for. */
export function placeXValues(xValues: readonly ChartXValue[], scale: ChartScale): AreaPosition[] {
  const halfBand = getHalfBand(scale);
  return xValues
    .map((x, index) => ({ x, index, pixel: scale.map(x) + halfBand }))
    .filter(({ pixel }) => !Number.isNaN(pixel))
    .sort((a, b) => a.pixel - b.pixel);
}

/** The pixel of an edge. What a log axis has no place for lies at its bottom. */
export function placeEdge(
  { yScale, height }: Pick<AreaChartModel, 'yScale' | 'height'>,
  edge: number,
): number {
  const pixel = yScale.map(edge);
  return Number.isNaN(pixel) ? height : pixel;
}

/** The points of all series at one x, in the order of the series. Those outside the plot are marked at its edge. */
export function getPointsAt(model: AreaChartModel, { pixel, index }: AreaPosition): AreaPoint[] {
  return model.stack.layers.map(({ series, color, upperEdge }) => ({
    series,
    color,
    x: pixel,
    y: Math.min(model.height, Math.max(0, placeEdge(model, upperEdge[index] ?? 0))),
    value: isAreaSeries(series) ? getAreaValue(series, index) : 0,
  }));
}

/** Which of the positions a highlight means in the chart as it is now: -1 if its x has gone. */
export function findPlace({ positions }: AreaChartModel, { x, place }: AreaHighlight): number {
  const isSameX = (position: AreaPosition | undefined) => position && isSameXValue(position.x, x);
  return isSameX(positions[place]) ? place : positions.findIndex(isSameX);
}

export function isSameHighlight(a: AreaHighlight | null, b: AreaHighlight | null): boolean {
  if (!a || !b) return a === b;
  return a.place === b.place && a.series === b.series && isSameXValue(a.x, b.x);
}

export function findHighlightAt(model: AreaChartModel, x: number, y: number): AreaHighlight | null {
  const { positions } = model;
  if (positions.length === 0) return null;
  const position = nearestInSorted(positions, x, ({ pixel }) => pixel);
  const [nearest] = getPointsAt(model, position).sort((a, b) => Math.abs(a.y - y) - Math.abs(b.y - y));
  const isHit = nearest && Math.abs(nearest.x - x) < HIT_RADIUS && Math.abs(nearest.y - y) < HIT_RADIUS;
  return highlightPlace(model, positions.indexOf(position), isHit ? nearest.series : undefined);
}

export function highlightPlace(
  { positions }: AreaChartModel,
  place: number,
  series?: AreaChartSeries,
): AreaHighlight | null {
  const position = positions[place];
  return position ? { x: position.x, place, series } : null;
}
