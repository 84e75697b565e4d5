// biome-ignore-all lint/a11y: the rules take an SVG group for a control, and ask for HTML in its place.

import { clsx } from 'clsx';
import { memo } from 'react';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { linePath, type Vertex } from '../../plot/line-path';
import styles from '../../plot/series-shapes.module.css';
import { type ChartXValue, getHalfBand } from '../../scales/scales';
import { isSameXValue } from '../../scales/x-values';
import type { Bar } from '../rules/bars';
import { type ChartSeries, isXThreshold, isYThreshold } from '../rules/series';
import type { ChartModel } from '../use-chart-model';
import { roundedRectPath } from './rounded-rect-path';

interface DataSeriesProps {
  model: ChartModel;
  /**
   * Compared by identity with the series of the model, so an equal copy would dim them all. Null
   * dims none.
   */
  highlightedSeries: ChartSeries | null;
  highlightedCategory: ChartXValue | undefined;
}

/** All bars, lines and thresholds. */
export const DataSeries = memo(function DataSeries({
  model,
  highlightedSeries,
  highlightedCategory,
}: DataSeriesProps) {
  // A clip path is looked up by id in the whole document, so charts on one page need ids of their
  // own.
  const barAreaId = usePrefixedId('kelvraui-mixed-line-bar-chart__chart-area-');
  const lineAreaId = usePrefixedId('kelvraui-line-chart__chart-area-');
  // Each visible entry carries its own index, which is both its key and its key in the bars map.
  // Its position in the filtered list could differ and would fetch the bars of another series.
  const { width, height, visible, bars, isGroupNavigation } = model;

  return (
    <g role="group" aria-hidden={isGroupNavigation || undefined}>
      <clipPath id={barAreaId}>
        <rect width={width} height={height} />
      </clipPath>
      {/* A line along the plot's edge keeps its whole stroke. */}
      <clipPath id={lineAreaId}>
        <rect x={-1} y={-1} width={width + 2} height={height + 2} />
      </clipPath>
      {visible.map(({ series, color, index }) => (
        <g
          key={index}
          role="group"
          aria-label={series.title}
          className={clsx(styles.series, highlightedSeries && highlightedSeries !== series && styles.dimmed)}
          clipPath={`url(#${series.type === 'bar' ? barAreaId : lineAreaId})`}
        >
          {series.type === 'bar' ? (
            <BarSeries bars={bars.get(index) ?? []} color={color} highlightedCategory={highlightedCategory} />
          ) : (
            <LineSeries model={model} series={series} color={color} />
          )}
        </g>
      ))}
    </g>
  );
});

interface BarSeriesProps extends Pick<DataSeriesProps, 'highlightedCategory'> {
  bars: readonly Bar[];
  color: string;
}

function BarSeries({ bars, color, highlightedCategory }: BarSeriesProps) {
  // A tiny bar gets half the radius, so 2 in place of 4.
  const radius = isVisualRefresh() ? 4 : 0;
  return bars.map((bar, index) => (
    <path
      // biome-ignore lint/suspicious/noArrayIndexKey: a category may repeat.
      key={index}
      className={clsx(
        styles.bar,
        highlightedCategory !== undefined &&
          !isSameXValue(bar.category, highlightedCategory) &&
          styles.dimmed,
      )}
      d={roundedRectPath(bar, bar.isTiny ? radius / 2 : radius, bar.outerSides)}
      fill={color}
    />
  ));
}

interface LineSeriesProps {
  model: ChartModel;
  series: ChartSeries;
  color: string;
}

/**
 * Takes no highlight, so a change of the highlighted series or category does not compute the path
 * again while the model stays the same.
 */
const LineSeries = memo(function LineSeries({ model, series, color }: LineSeriesProps) {
  return (
    <path
      className={clsx(styles.line, series.type === 'threshold' && styles.threshold)}
      d={linePath(getVertices(model, series), model.horizontalBars)}
      stroke={color}
    />
  );
});

/**
 * Gives pairs of x and y pixels also when bars are horizontal; linePath gets that flag separately.
 */
function getVertices({ xScale, yScale }: ChartModel, series: ChartSeries): Vertex[] {
  // Half a band moves a point from the start of its category to the middle: a band of 40 that
  // starts at 100 gives 120.
  const toPixel = (x: ChartXValue) => xScale.map(x) + getHalfBand(xScale);
  // A threshold needs just the two ends of the other axis: with an x range of [0, 300] and y at
  // pixel 40, the line runs from [0, 40] to [300, 40].
  if (isYThreshold(series)) return xScale.range.map((end) => [end, yScale.map(series.y)]);
  const vertices: Vertex[] = isXThreshold(series)
    ? yScale.range.map((end) => [toPixel(series.x), end])
    : series.data.map(({ x, y }) => [toPixel(x), yScale.map(y)]);
  // Drops points whose x has no place on the axis. A NaN in the y pixel is not filtered here and
  // reaches linePath.
  return vertices.filter(([along]) => !Number.isNaN(along));
}
