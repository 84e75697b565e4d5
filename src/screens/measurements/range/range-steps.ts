import type { MeasurementRange } from '#src/store/slices/user-settings';
import type { MeasurementPoint } from '../data/measurement-data';
import { type RangeUnit, rangeDurationMs, rangeToClosedTimeWindow, unitLengths } from './measurement-range';

export function canGoToPreviousRange(range: MeasurementRange, first: MeasurementPoint | undefined): boolean {
  return first !== undefined && rangeToClosedTimeWindow(range).FromTimeMS > first.Timestamp;
}

/** The range before this one is as long, but never begins before the first measurement. */
export function previousMeasurementRange(range: MeasurementRange, first: MeasurementPoint): MeasurementRange {
  const duration = rangeDurationMs(range);
  const start = Math.max(rangeToClosedTimeWindow(range).FromTimeMS - duration, first.Timestamp);
  return { type: 'absolute', startDate: toText(start), endDate: toText(start + duration) };
}

export function canGoToNextRange(range: MeasurementRange): boolean {
  return range.type === 'absolute' && Date.parse(range.endDate) < Date.now();
}

/** Each unit is for the durations below its limit. */
const stepUnits: { unit: RangeUnit; below: number }[] = [
  { unit: 'minute', below: unitLengths.hour },
  { unit: 'hour', below: 2 * unitLengths.day },
  { unit: 'day', below: 2 * unitLengths.week },
  { unit: 'week', below: unitLengths.month },
];

/** A step that reaches the present gives a relative range, which moves with the clock again. */
export function nextMeasurementRange(range: MeasurementRange): MeasurementRange | undefined {
  if (range.type !== 'absolute') return undefined;
  const duration = rangeDurationMs(range);
  const end = Date.parse(range.endDate) + duration;
  if (end < Date.now()) return { type: 'absolute', startDate: range.endDate, endDate: toText(end) };
  const unit = stepUnits.find(({ below }) => duration < below)?.unit ?? 'month';
  return { type: 'relative', amount: Math.round(duration / unitLengths[unit]), unit };
}

function toText(time: number): string {
  return new Date(time).toISOString();
}
