/*
 * Turns the length of an axis into a number of ticks, and corrects the ticks that a scale offers
 * for such a number where they would crowd or fall unevenly.
 */
import { addDays, differenceInCalendarDays } from 'date-fns';
import type { ChartScale, ChartXValue, NumericChartScale } from './scales';

export function getXTickCount(axisLength: number): number {
  return Math.ceil(axisLength / 100);
}

export function getYTickCount(axisLength: number): number {
  return Math.ceil(axisLength / 50);
}

export function getYTicks(scale: NumericChartScale, count: number): number[] {
  const ticks = scale.ticks(count);
  // A logarithmic scale may offer far more ticks than asked for.
  return scale.scaleType === 'log' && ticks.length > 10 ? scale.ticks(3) : ticks;
}

export function createXTicks(scale: ChartScale, count: number): ChartXValue[] {
  const ticks = scale.ticks(count);
  const [first] = ticks;
  if (scale.scaleType !== 'time' || first === undefined) return ticks;

  // "Every second day" starts anew with each month, which puts the 31st next to the 1st.
  const gaps = ticks.slice(1).map((tick, at) => Math.abs(differenceInCalendarDays(tick, ticks[at] ?? tick)));
  if (!gaps.includes(1) || !gaps.includes(2)) return ticks;
  const end = Number(scale.domain.at(-1));
  const evenTicks: Date[] = [];
  // The end is left out, so a domain up to June 6 stops at June 4.
  for (let day = new Date(first); day.getTime() < end; day = addDays(day, 2)) evenTicks.push(day);
  return evenTicks;
}
