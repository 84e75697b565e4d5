import type { ChartXValue } from './scales';

export interface ChartDatum<X extends ChartXValue = ChartXValue> {
  x: X;
  /** NaN where there is none. */
  y: number;
}

/** Two dates of one instant are one x value. */
export function xValueKey(x: ChartXValue): number | string {
  return x instanceof Date ? x.getTime() : x;
}

export function isSameXValue(a: ChartXValue, b: ChartXValue): boolean {
  return xValueKey(a) === xValueKey(b);
}
