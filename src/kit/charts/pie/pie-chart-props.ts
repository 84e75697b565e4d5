import type { ReactNode } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import type { SeriesSubItem } from '../details/chart-series-details';
import type { ChartI18nStrings, ChartProps } from '../frame/chart-props';
import type { PieChartDatum, PieSize } from './pie-geometry';

export interface PieChartProps<Datum extends PieChartDatum = PieChartDatum> extends ChartProps {
  /** Known by identity, also in `visibleSegments` and `highlightedSegment`: keep them between renders. */
  data?: readonly Datum[];
  variant?: 'pie' | 'donut';
  size?: PieSize;
  hideTitles?: boolean;
  hideDescriptions?: boolean;
  /** The second line of a segment's label. */
  segmentDescription?: (datum: Datum, visibleSum: number) => string;
  /** Rows in place of the value and the percentage. */
  detailPopoverContent?: (datum: Datum, visibleSum: number) => readonly SeriesSubItem[];
  detailPopoverFooter?: (datum: Datum) => ReactNode;
  /** Shown in a donut's hole. */
  innerMetricValue?: string;
  innerMetricDescription?: string;
  visibleSegments?: readonly Datum[];
  onFilterChange?: ComponentEventHandler<{ visibleSegments: Datum[] }>;
  highlightedSegment?: Datum | null;
  onHighlightChange?: ComponentEventHandler<{ highlightedSegment: Datum | null }>;
  i18nStrings?: ChartI18nStrings & {
    detailsValue?: string;
    detailsPercentage?: string;
    segmentAriaRoleDescription?: string;
  };
}
