/*
 * The series a mixed chart can draw are defined here, together with the guards that tell them
 * apart. The calculations for domains, points and popovers narrow a series with these guards
 * before they read its `data`, `x` or `y`.
 */
import type { ReactNode } from 'react';
import type { ChartXValue } from '../../scales/scales';
import { type ChartDatum, xValueKey } from '../../scales/x-values';

interface SeriesBase {
  title: string;
  color?: string;
}

export interface ChartDataSeries<X extends ChartXValue = ChartXValue> extends SeriesBase {
  type: 'bar' | 'line';
  data: readonly ChartDatum<X>[];
  valueFormatter?(y: number, x: X): ReactNode;
}

/**
 * Both kinds of threshold share one `type`; whether `y` or `x` is present is what separates a
 * horizontal from a vertical one.
 */
interface YThreshold extends SeriesBase {
  type: 'threshold';
  y: number;
  valueFormatter?(y: number): ReactNode;
}

interface XThreshold<X extends ChartXValue = ChartXValue> extends SeriesBase {
  type: 'threshold';
  x: X;
}

export type ChartSeries<X extends ChartXValue = ChartXValue> =
  ChartDataSeries<X> | YThreshold | XThreshold<X>;

export interface InternalChartSeries {
  /** The series' place among all, drawn or not. */
  index: number;
  /**
   * Required here though optional for the caller, so a colour must be settled before a series gets
   * this far.
   */
  color: string;
  series: ChartSeries;
}

export const MIXED_CHART_MARKER_TYPES = { line: 'line', bar: 'rectangle', threshold: 'dashed' } as const;

export function isDataSeries(series: ChartSeries): series is ChartDataSeries {
  return series.type !== 'threshold';
}

/**
 * `in` asks whether the key exists, not what it holds, so a threshold should carry just one of `x`
 * and `y`.
 */
export function isYThreshold(series: ChartSeries): series is YThreshold {
  return series.type === 'threshold' && 'y' in series;
}

export function isXThreshold(series: ChartSeries): series is XThreshold {
  return series.type === 'threshold' && 'x' in series;
}

export function hasBars(list: readonly InternalChartSeries[]): boolean {
  return list.some(({ series }) => series.type === 'bar');
}

/** Where the series have data or a vertical threshold stands, each once, in the order of their appearance. */
export function getXValues(list: readonly InternalChartSeries[]): ChartXValue[] {
  // Values are compared by their key, and a Map keeps the order of insertion: a, b in one series
  // and b, c in the next give a, b, c.
  const values = new Map<number | string, ChartXValue>();
  for (const { series } of list) {
    const places = isDataSeries(series) ? series.data : isXThreshold(series) ? [series] : [];
    for (const { x } of places) {
      if (!values.has(xValueKey(x))) values.set(xValueKey(x), x);
    }
  }
  return [...values.values()];
}
