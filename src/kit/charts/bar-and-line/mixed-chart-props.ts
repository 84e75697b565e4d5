import type { ReactNode } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import type { ChartI18nStrings, ChartProps } from '../frame/chart-props';
import type { ChartScaleType, ChartXValue } from '../scales/scales';
import type { SeriesContent } from './rules/popover-details';
import type { ChartSeries } from './rules/series';

interface TickFormatters<X> {
  /** A line break in the text makes a label of several lines. */
  xTickFormatter?: (x: X) => string;
  yTickFormatter?: (y: number) => string;
}

export interface MixedChartProps<X extends ChartXValue = ChartXValue> extends ChartProps, TickFormatters<X> {
  /** Known by identity, also in `visibleSeries` and `highlightedSeries`: keep them between renders. */
  series?: readonly ChartSeries<X>[];
  /** Of the plot; with `fitHeight` the least. */
  height?: number;
  xScaleType?: ChartScaleType;
  yScaleType?: 'linear' | 'log';
  /** The two ends, or all categories. By default what the series span, drawn or not. */
  xDomain?: readonly X[];
  yDomain?: readonly [number, number];
  xTitle?: string;
  yTitle?: string;
  stackedBars?: boolean;
  horizontalBars?: boolean;
  emphasizeBaselineAxis?: boolean;
  detailPopoverSeriesContent?: SeriesContent<X>;
  detailPopoverFooter?: (x: X) => ReactNode;
  /** For a footer that lists the values itself. Screen readers are told them all the same. */
  hideDetailPopoverSeries?: boolean;
  visibleSeries?: readonly ChartSeries<X>[];
  onFilterChange?: ComponentEventHandler<{ visibleSeries: ChartSeries<X>[] }>;
  highlightedSeries?: ChartSeries<X> | null;
  onHighlightChange?: ComponentEventHandler<{ highlightedSeries: ChartSeries<X> | null }>;
  i18nStrings?: ChartI18nStrings &
    TickFormatters<X> & { xAxisAriaRoleDescription?: string; yAxisAriaRoleDescription?: string };
}

/** What the chart's insides get: the props with their defaults. */
export type MixedChartSettings = MixedChartProps &
  Required<
    Pick<
      MixedChartProps,
      | 'series'
      | 'height'
      | 'xScaleType'
      | 'yScaleType'
      | 'stackedBars'
      | 'horizontalBars'
      | 'emphasizeBaselineAxis'
    >
  >;
