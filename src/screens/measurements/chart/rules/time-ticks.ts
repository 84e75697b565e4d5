import { addDays, isEqual, startOfDay } from 'date-fns';
import type { MeasurementRange } from '#src/store/slices/user-settings';
import { rangeToClosedTimeWindow, unitLengths } from '../../range/measurement-range';

const { minute, hour, day, week, month } = unitLengths;

/** Each step is for the durations below its limit. */
const tickSteps = [
  { below: 2 * hour, step: 6 * minute },
  { below: 6 * hour, step: 30 * minute },
  { below: 2 * day, step: hour },
  { below: week, step: 12 * hour },
  { below: month, step: day },
  { below: 2 * month, step: 2 * day },
];

export function measurementChartTimeTicks(range: MeasurementRange, now = Date.now()): number[] {
  const { FromTimeMS: start, ToTimeMS: end } = rangeToClosedTimeWindow(range, now);
  const step = tickSteps.find(({ below }) => end - start < below)?.step ?? week;
  const ticks: number[] = [];
  for (let tick = firstTick(start, step); tick < end; tick = nextTick(tick, step)) {
    if (tick >= start) ticks.push(tick);
  }
  return ticks;
}

function firstTick(start: number, step: number): number {
  if (step < 30 * minute) return start;
  if (step < day) return Math.ceil(start / hour) * hour;
  return startOfDay(Math.ceil(start / day) * day).getTime();
}

/** Days are the calendar's, so that ticks stay at midnight when the clocks change. */
function nextTick(tick: number, step: number): number {
  return step < day ? tick + step : addDays(tick, step / day).getTime();
}

/** Divisors of a day's hours, so that each day is labelled at the same times. */
const strides = [1, 2, 3, 4, 6, 8, 12, 24];

/** Every n-th tick, so that neighbours lie at least `distance` milliseconds apart. A midnight is among them. */
export function thinTicks(ticks: readonly number[], distance: number): number[] {
  const [first = 0, second = Number.POSITIVE_INFINITY] = ticks;
  const stride = strides.find((count) => count * (second - first) >= distance) ?? ticks.length;
  const midnight = ticks.findIndex((tick) => isEqual(tick, startOfDay(tick)));
  return ticks.filter((_, index) => (index - Math.max(midnight, 0)) % stride === 0);
}
