/*
 * Builds two functions that turn a range of pixels into a complete axis: scale, ticks, formatter
 * and titles. Domains and settings are bound beforehand, so a caller can ask for the same axis at
 * another size. Each function stays the same between renders until one of its inputs changes.
 */
import { useMemo } from 'react';
import type { XYChartProps } from '../frame/xy-chart-props';
import {
  type ChartXValue,
  createChartScale,
  createNumericChartScale,
  type NumericChartScale,
  type PixelRange,
} from '../scales/scales';
import { createXTicks, getXTickCount, getYTickCount, getYTicks } from '../scales/ticks';
import type { ChartAxisProps } from './tick-labels';

type AxisSettings = Pick<
  XYChartProps<never>,
  | 'xScaleType'
  | 'yScaleType'
  | 'yDomain'
  | 'xTitle'
  | 'yTitle'
  | 'xTickFormatter'
  | 'yTickFormatter'
  | 'i18nStrings'
>;

interface AxisDomains {
  /** Keep them between renders: each new one draws the chart anew. */
  xDomain: readonly ChartXValue[];
  /**
   * This domain sets the scale, while the yDomain among the settings only decides whether it is
   * rounded. A new array with equal numbers still makes a new createYAxis.
   */
  yDomain: readonly [number, number];
  hasNoBars: boolean;
  maxYTickCount?: number;
}

/** Both axes of a chart, each for any range of pixels. */
export function useAxisFactories(
  { xScaleType = 'linear', yScaleType = 'linear', ...settings }: AxisSettings,
  { xDomain, yDomain, hasNoBars, maxYTickCount = Number.POSITIVE_INFINITY }: AxisDomains,
) {
  // The default object is new in each render, but only its fields reach the dependencies below, so
  // the memos hold.
  const { xTitle, yTitle, i18nStrings = {} } = settings;
  const { xAxisAriaRoleDescription, yAxisAriaRoleDescription } = i18nStrings;
  // A formatter given directly goes before the one in i18nStrings.
  const { xTickFormatter = i18nStrings.xTickFormatter, yTickFormatter = i18nStrings.yTickFormatter } =
    settings;
  // A domain that the owner chose is kept as it is; any other grows to round values.
  const isRounded = !settings.yDomain;

  const createXAxis = useMemo(
    () =>
      (range: PixelRange): ChartAxisProps => {
        const scale = createChartScale(xScaleType, xDomain, range, hasNoBars);
        return {
          axis: 'x',
          scale,
          ticks: createXTicks(scale, getXTickCount(Math.max(...range))),
          tickFormatter: xTickFormatter,
          title: xTitle,
          ariaRoleDescription: xAxisAriaRoleDescription,
        };
      },
    [xScaleType, xDomain, hasNoBars, xTickFormatter, xTitle, xAxisAriaRoleDescription],
  );

  const createYAxis = useMemo(
    () =>
      (range: PixelRange): ChartAxisProps & { scale: NumericChartScale } => {
        // The larger end of the range is its length even when it runs backwards: [100, 0] gives
        // 100. The default limit of infinity leaves the count to the room.
        const tickCount = Math.min(getYTickCount(Math.max(...range)), maxYTickCount);
        // The count that rounds the domain also picks the ticks; undefined leaves the domain as it
        // is.
        const scale = createNumericChartScale(yScaleType, yDomain, range, isRounded ? tickCount : undefined);
        return {
          axis: 'y',
          scale,
          ticks: getYTicks(scale, tickCount),
          tickFormatter: yTickFormatter,
          title: yTitle,
          ariaRoleDescription: yAxisAriaRoleDescription,
        };
      },
    [yScaleType, yDomain, isRounded, maxYTickCount, yTickFormatter, yTitle, yAxisAriaRoleDescription],
  );

  return { createXAxis, createYAxis };
}
