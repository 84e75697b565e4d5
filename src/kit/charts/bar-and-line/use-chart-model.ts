import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import { isRightToLeft } from '#src/kit/core/dom/logical-geometry';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useBlockEndLabelsMeasure } from '../axes/block-end-labels';
import type { ChartAxisProps } from '../axes/tick-labels';
import { useContainerWidth, useHeightMeasure } from '../frame/use-container-size';
import {
  type ChartScale,
  createChartScale,
  createNumericChartScale,
  type NumericChartScale,
  type PixelRange,
} from '../scales/scales';
import { createXTicks, getXTickCount, getYTickCount, getYTicks } from '../scales/ticks';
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

/** For a chart that has not been measured, or is hidden. */
const DEFAULT_WIDTH = 500;
/** Of the container's width, besides the labels themselves: 12 px before the plot and 4 px after it. */
const PLOT_MARGINS = 16;

/** Measures the room, and lays axes and series out in it. */
export function useChartModel(
  settings: MixedChartSettings,
  all: readonly InternalChartSeries[],
  visible: readonly InternalChartSeries[],
) {
  const { horizontalBars, stackedBars } = settings;
  const containerRef = useRef<HTMLDivElement>(null);
  const [containerWidth, widthRef] = useContainerWidth(DEFAULT_WIDTH);
  const [roomHeight, plotRoomRef] = useHeightMeasure(!settings.fitHeight);
  const [labelsWidth, setLabelsWidth] = useState(0);
  const [isRTL, setRTL] = useState(false);
  useLayoutEffect(() => setRTL(isRightToLeft(containerRef.current)), [containerWidth]);

  const maxLabelsWidth = Math.round((containerWidth || DEFAULT_WIDTH) / 2);
  const width = containerWidth
    ? Math.max(0, containerWidth - Math.min(labelsWidth, maxLabelsWidth) - PLOT_MARGINS)
    : DEFAULT_WIDTH;
  const createAxis = useAxisFactories(settings, all);

  // The plot has the height that the bottom labels leave, so that axis comes first.
  const createBottom = horizontalBars ? createAxis.y : createAxis.x;
  const bottomAxis = useMemo(
    () => createBottom(isRTL ? [width, 0] : [0, width]),
    [createBottom, isRTL, width],
  );
  const bottomLabels = useBlockEndLabelsMeasure(bottomAxis);
  const height = roomHeight === undefined ? settings.height : Math.max(0, roomHeight - bottomLabels.height);
  const createLeft = horizontalBars ? createAxis.x : createAxis.y;
  const leftAxis = useMemo(
    () => createLeft(horizontalBars ? [0, height] : [height, 0]),
    [createLeft, horizontalBars, height],
  );

  const xScale = (horizontalBars ? leftAxis : bottomAxis).scale;
  const yScale = (horizontalBars ? bottomAxis : leftAxis).scale as NumericChartScale;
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

  const measuredRef = useMergeRefs<HTMLDivElement>(containerRef, widthRef);
  return {
    model,
    isRTL,
    bottomAxis,
    bottomLabels,
    leftAxis,
    labelsWidth,
    maxLabelsWidth,
    setLabelsWidth,
    containerRef,
    measuredRef,
    plotRoomRef,
  };
}

/** Both axes, each for any range of pixels. They span all series, so that the filter leaves them as they are. */
function useAxisFactories(settings: MixedChartSettings, all: readonly InternalChartSeries[]) {
  const {
    xScaleType,
    yScaleType,
    xDomain,
    yDomain,
    xTitle,
    yTitle,
    stackedBars,
    i18nStrings = {},
  } = settings;
  const { xAxisAriaRoleDescription, yAxisAriaRoleDescription } = i18nStrings;
  const { xTickFormatter = i18nStrings.xTickFormatter, yTickFormatter = i18nStrings.yTickFormatter } =
    settings;

  const x = useMemo(() => {
    const domain = xDomain ?? computeXDomain(all, xScaleType);
    return (range: PixelRange): ChartAxisProps => {
      const scale = createChartScale(xScaleType, domain, range, !hasBars(all));
      const ticks = createXTicks(scale, getXTickCount(Math.max(...range)));
      return {
        axis: 'x',
        scale,
        ticks,
        tickFormatter: xTickFormatter,
        title: xTitle,
        ariaRoleDescription: xAxisAriaRoleDescription,
      };
    };
  }, [all, xDomain, xScaleType, xTickFormatter, xTitle, xAxisAriaRoleDescription]);

  const y = useMemo(() => {
    const domain = yDomain ?? computeYDomain(all, yScaleType, stackedBars);
    // Things that are counted get no line at two and a half.
    const isCounted = !yDomain && yScaleType === 'linear' && getYValues(all).every(Number.isInteger);
    const maxTickCount = isCounted ? Math.max(1, domain[1] - domain[0]) : Number.POSITIVE_INFINITY;
    return (range: PixelRange): ChartAxisProps => {
      const tickCount = Math.min(getYTickCount(Math.max(...range)), maxTickCount);
      const scale = createNumericChartScale(yScaleType, domain, range, yDomain ? undefined : tickCount);
      const ticks = getYTicks(scale, tickCount);
      return {
        axis: 'y',
        scale,
        ticks,
        tickFormatter: yTickFormatter,
        title: yTitle,
        ariaRoleDescription: yAxisAriaRoleDescription,
      };
    };
  }, [all, yDomain, yScaleType, stackedBars, yTickFormatter, yTitle, yAxisAriaRoleDescription]);

  return { x, y };
}
