import type { XYChartProps } from '../frame/xy-chart-props';
import type { ChartXValue } from '../scales/scales';
import type { AreaChartSeries } from './rules/series';

export interface AreaChartProps<X extends ChartXValue = ChartXValue>
  extends XYChartProps<AreaChartSeries<X>, X> {
  /** By default the total is written like a value of the axis. */
  detailTotalFormatter?: (total: number) => string;
  i18nStrings?: XYChartProps<never, X>['i18nStrings'] & {
    detailTotalLabel?: string;
    detailTotalFormatter?: (total: number) => string;
  };
}

/** What the chart's insides get: the props with their defaults. */
export type AreaChartSettings = AreaChartProps &
  Required<Pick<AreaChartProps, 'series' | 'height' | 'xScaleType' | 'yScaleType'>>;
