/*
 * Lays the chart out in steps that depend on each other: the width gives the bottom axis, the
 * height of its labels gives the plot height, and that gives the left axis. With horizontal bars x
 * is the left axis and y the bottom one, but the model names its scales by meaning, so the rules
 * get `xScale` and `yScale` either way. Bars, groups and positions cover just the visible series,
 * while computed domains cover all of them.
 */
import { useMemo } from 'react';
import { useBlockEndLabelsMeasure } from '../axes/block-end-labels';
import { useAxisFactories } from '../axes/use-axis-factories';
import { usePlotRoom } from '../frame/use-plot-room';
import type { ChartScale, NumericChartScale } from '../scales/scales';
import type { MixedChartSettings } from './mixed-chart-props';
import { type Bar, computeBarGroups, computeBars } from './rules/bars';
import { computeXDomain, computeYDomain, getYValues } from './rules/domains';
import type { HighlightTargets } from './rules/highlight';
import { computeScaledSeries, getXPositions } from './rules/points';
import { hasBars, type InternalChartSeries } from './rules/series';

/** The chart in pixels. It stays the same while only the highlight moves. */
export interface ChartModel extends HighlightTargets {
  width: number;
  height: number;
  horizontalBars: boolean;
  xScale: ChartScale;
  yScale: NumericChartScale;
  bars: ReadonlyMap<number, readonly Bar[]>;
}

/** Measures the room, and lays axes and series out in it. */
export function useChartModel(
  settings: MixedChartSettings,
  all: readonly InternalChartSeries[],
  visible: readonly InternalChartSeries[],
) {
  const { horizontalBars, stackedBars } = settings;
  const { getHeight, ...room } = usePlotRoom(settings.fitHeight);
  const { width, isRTL } = room;
  const { createXAxis, createYAxis } = useMixedAxes(settings, all);

  // The plot has the height that the bottom labels leave, so that axis comes first.
  const createBottom = horizontalBars ? createYAxis : createXAxis;
  // Reading right to left reverses the range: a width of 600 gives [600, 0], and the axis starts
  // at the right edge.
  const bottomAxis = useMemo(
    () => createBottom(isRTL ? [width, 0] : [0, width]),
    [createBottom, isRTL, width],
  );
  const bottomLabels = useBlockEndLabelsMeasure(bottomAxis);
  const height = getHeight(settings.height, bottomLabels.height);
  const createLeft = horizontalBars ? createXAxis : createYAxis;
  // Pixels count from the top, so an upright y axis of height 300 runs from 300 to 0 and grows
  // upwards. With horizontal bars the x axis runs from the top down.
  const leftAxis = useMemo(
    () => createLeft(horizontalBars ? [0, height] : [height, 0]),
    [createLeft, horizontalBars, height],
  );

  const xScale = (horizontalBars ? leftAxis : bottomAxis).scale;
  const yScale = (horizontalBars ? bottomAxis : leftAxis).scale as NumericChartScale;
  // `visible` is compared by identity: a new array with the same series still makes a new model,
  // so callers should pass a stable one.
  const model = useMemo<ChartModel>(
    () => ({
      width,
      height,
      horizontalBars,
      xScale,
      yScale,
      visible,
      isGroupNavigation: hasBars(visible),
      isMirrored: isRTL && !horizontalBars,
      bars: computeBars(visible, { xScale, yScale, stackedBars, horizontalBars }),
      groups: computeBarGroups(visible, xScale, { width, height }, horizontalBars),
      positions: getXPositions(computeScaledSeries(visible, xScale, yScale)),
    }),
    [width, height, horizontalBars, stackedBars, xScale, yScale, visible, isRTL],
  );

  return { ...room, model, bottomAxis, bottomLabels, leftAxis };
}

/** The axes span all series, so that the filter leaves them as they are. */
function useMixedAxes(settings: MixedChartSettings, all: readonly InternalChartSeries[]) {
  const { xScaleType, yScaleType, stackedBars } = settings;
  const xDomain = useMemo(
    () => settings.xDomain ?? computeXDomain(all, xScaleType),
    [settings.xDomain, all, xScaleType],
  );
  const yDomain = useMemo(
    () => settings.yDomain ?? computeYDomain(all, yScaleType, stackedBars),
    [settings.yDomain, all, yScaleType, stackedBars],
  );
  // Things that are counted get no line at two and a half.
  const isCounted = useMemo(() => getYValues(all).every(Number.isInteger), [all]);
  // A domain from 0 to 3 allows at most 3 ticks. The lower limit of 1 covers a domain whose ends
  // are equal. A domain from the settings gets no limit.
  const maxYTickCount =
    isCounted && !settings.yDomain && yScaleType === 'linear'
      ? Math.max(1, yDomain[1] - yDomain[0])
      : undefined;
  return useAxisFactories(settings, { xDomain, yDomain, hasNoBars: !hasBars(all), maxYTickCount });
}
