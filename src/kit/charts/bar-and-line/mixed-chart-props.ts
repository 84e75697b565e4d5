import type { XYChartProps } from '../frame/xy-chart-props';
import type { ChartXValue } from '../scales/scales';
import type { SeriesContent } from './rules/popover-details';
import type { ChartSeries } from './rules/series';

export interface MixedChartProps<X extends ChartXValue = ChartXValue>
  extends XYChartProps<ChartSeries<X>, X> {
  stackedBars?: boolean;
  horizontalBars?: boolean;
  emphasizeBaselineAxis?: boolean;
  detailPopoverSeriesContent?: SeriesContent<X>;
  /** For a footer that lists the values itself. Screen readers are told them all the same. */
  hideDetailPopoverSeries?: boolean;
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
