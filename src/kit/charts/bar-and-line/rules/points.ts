import {
  type ChartScale,
  type ChartXValue,
  getHalfBand,
  isOnAxis,
  type NumericChartScale,
} from '../../scales/scales';
import type { ChartDatum } from '../../scales/x-values';
import { type ChartSeries, getXValues, type InternalChartSeries, isXThreshold, isYThreshold } from './series';

/** A place that pointer and keys can lead to, in pixels along the x and the value axis. */
export interface ScaledPoint {
  x: number;
  /** NaN in a gap, and for a vertical threshold. */
  y: number;
  datum: ChartDatum;
  series: ChartSeries;
  color: string;
}

/** All points at one pixel of the x axis. */
export interface XPosition {
  x: number;
  label: ChartXValue;
  points: ScaledPoint[];
}

/** The points of lines and thresholds in the plot, sorted by their x pixel. */
export function computeScaledSeries(
  visible: readonly InternalChartSeries[],
  xScale: ChartScale,
  yScale: NumericChartScale,
): ScaledPoint[] {
  const [bottom, top] = yScale.range.toSorted((a, b) => a - b) as [number, number];
  // What the value axis leaves out is marked at the plot's edge, where its line goes.
  const placeValue = (y: number) => Math.min(top, Math.max(bottom, yScale.map(y)));
  const toPoint = (datum: ChartDatum, series: ChartSeries, color: string): ScaledPoint => ({
    x: xScale.map(datum.x) + getHalfBand(xScale),
    y: placeValue(datum.y),
    datum,
    series,
    color,
  });
  const verticalThresholds = visible.flatMap(({ series, color }) =>
    isXThreshold(series) ? [toPoint({ x: series.x, y: Number.NaN }, series, color)] : [],
  );

  /** Where a vertical threshold passes between two points of a line, the line can be pointed at too. */
  function getCrossings(line: readonly ScaledPoint[]): ScaledPoint[] {
    return verticalThresholds.flatMap((threshold) => {
      const next = line.findIndex(({ x }) => x >= threshold.x);
      const [before, after] = [line[next - 1], line[next]];
      if (!before || !after || after.x === threshold.x) return [];
      return [{ ...threshold, series: after.series, y: placeValue((before.datum.y + after.datum.y) / 2) }];
    });
  }

  return visible
    .flatMap(({ series, color }) => {
      if (isYThreshold(series))
        return getXValues(visible).map((x) => toPoint({ x, y: series.y }, series, color));
      if (series.type !== 'line') return verticalThresholds.filter((point) => point.series === series);
      const line = series.data.map((datum) => toPoint(datum, series, color)).sort(byX);
      return [...line, ...getCrossings(line)];
    })
    .filter(({ x }) => isOnAxis(xScale, x))
    .sort(byX);
}

export function getXPositions(points: readonly ScaledPoint[]): XPosition[] {
  const positions: XPosition[] = [];
  for (const point of points) {
    const last = positions.at(-1);
    if (last?.x === point.x) last.points.push(point);
    else positions.push({ x: point.x, label: point.datum.x, points: [point] });
  }
  return positions;
}

function byX(a: ScaledPoint, b: ScaledPoint): number {
  return a.x - b.x;
}
