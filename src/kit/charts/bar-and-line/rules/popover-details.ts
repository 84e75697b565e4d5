/*
 * For one x value, this turns the series into the rows of the chart's popover. A series gives one
 * row or none, and a caller's `seriesContent` may replace parts of the row of a line or bar
 * series, with the series' own title, formatter and number as fallbacks.
 */
import type { ReactNode } from 'react';
import type { SeriesDetail, SeriesSubItem } from '../../details/chart-series-details';
import type { ChartXValue } from '../../scales/scales';
import { isSameXValue } from '../../scales/x-values';
import {
  type ChartDataSeries,
  type InternalChartSeries,
  isXThreshold,
  isYThreshold,
  MIXED_CHART_MARKER_TYPES,
} from './series';

/** A caller's own row for one series in the popover. */
export type SeriesContent<X extends ChartXValue = ChartXValue> = (datum: {
  series: ChartDataSeries<X>;
  x: X;
  y: number;
}) => {
  key?: ReactNode;
  value?: ReactNode;
  subItems?: readonly SeriesSubItem[];
  expandable?: boolean;
};

export interface PopoverDetails {
  position: string;
  details: SeriesDetail[];
}

/** What the series have to say at one x. */
export function getPopoverDetails(
  x: ChartXValue,
  list: readonly InternalChartSeries[],
  xTickFormatter: (x: ChartXValue) => string = String,
  seriesContent?: SeriesContent,
): PopoverDetails {
  const details = list.flatMap(({ series, color }): SeriesDetail[] => {
    const row = { key: series.title, markerType: MIXED_CHART_MARKER_TYPES[series.type], color };
    if (isXThreshold(series)) return isSameXValue(series.x, x) ? [{ ...row, value: '' }] : [];
    // A horizontal threshold holds at all x values, so it gives a row whatever `x` is.
    if (isYThreshold(series)) return [{ ...row, value: series.valueFormatter?.(series.y) ?? series.y }];

    const datum = series.data.find((candidate) => isSameXValue(candidate.x, x));
    // NaN marks a gap, which gets no row; the caller's function is therefore not asked about it
    // either.
    if (!datum || Number.isNaN(datum.y)) return [];
    const { key, value, subItems, expandable } = seriesContent?.({ series, x, y: datum.y }) ?? {};
    // Without sub-items there is nothing to unfold, so the row stays a plain one even if
    // `expandable` is set.
    const isExpandable = expandable && Boolean(subItems?.length);
    // In `value`, 0 counts as content though it is falsy, while an empty string or null gives way
    // to the formatter, and that to the bare number.
    return [
      {
        ...row,
        // The key of an expandable row stands in a button, where only text may.
        key: !key || (isExpandable && typeof key !== 'string') ? series.title : key,
        value: value || value === 0 ? value : (series.valueFormatter?.(datum.y, x) ?? datum.y),
        subItems,
        expandableId: isExpandable ? series.title : undefined,
      },
    ];
  });
  return { position: xTickFormatter(x), details };
}
