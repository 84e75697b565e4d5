import type { ReactNode } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import type { ChartScaleType, ChartXValue } from '../scales/scales';
import type { ChartI18nStrings, ChartProps } from './chart-props';

interface TickFormatters<X> {
  /** A line break in the text makes a label of several lines. */
  xTickFormatter?: (x: X) => string;
  yTickFormatter?: (y: number) => string;
}

/** What every chart with two axes takes. */
export interface XYChartProps<Series, X extends ChartXValue = ChartXValue>
  extends ChartProps,
    TickFormatters<X> {
  /** Known by identity, also in `visibleSeries` and `highlightedSeries`: keep them between renders. */
  series?: readonly Series[];
  /** The height of the plot; with `fitHeight` the least one. */
  height?: number;
  xScaleType?: ChartScaleType;
  yScaleType?: 'linear' | 'log';
  /** The two ends, or all categories. By default what the series span. */
  xDomain?: readonly X[];
  yDomain?: readonly [number, number];
  xTitle?: string;
  yTitle?: string;
  detailPopoverFooter?: (x: X) => ReactNode;
  visibleSeries?: readonly Series[];
  onFilterChange?: ComponentEventHandler<{ visibleSeries: Series[] }>;
  highlightedSeries?: Series | null;
  onHighlightChange?: ComponentEventHandler<{ highlightedSeries: Series | null }>;
  i18nStrings?: ChartI18nStrings &
    TickFormatters<X> & { xAxisAriaRoleDescription?: string; yAxisAriaRoleDescription?: string };
}
