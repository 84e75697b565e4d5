import type { RangeTimeOffsets } from '../texts/date-time-texts';
import {
  type DateAndTime,
  joinDateTime,
  normalizeTimeText,
  readIsoDate,
  splitDateTime,
} from '../texts/iso-texts';
import {
  formatTimeOffsetIso,
  type Moment,
  readMoment,
  resolveTimeOffset,
  shiftToTimeOffset,
} from '../texts/time-offsets';

/** Both ends are ISO 8601: two dates, or two dates with times. */
export interface AbsoluteDateRange {
  type: 'absolute';
  startDate: string;
  endDate: string;
}

export const RELATIVE_UNITS = ['second', 'minute', 'hour', 'day', 'week', 'month', 'year'] as const;
export const DATE_ONLY_RELATIVE_UNITS = ['day', 'week', 'month', 'year'] as const;
export type RelativeUnit = (typeof RELATIVE_UNITS)[number];

export interface RelativeDateRange {
  type: 'relative';
  /** That of a preset; a custom duration has none. */
  key?: string;
  /** As it was typed: it may be negative, a fraction, or NaN. */
  amount: number;
  unit: RelativeUnit;
}

export type DateRangePickerValue = AbsoluteDateRange | RelativeDateRange | null;

export type RangeValidationResult = { valid: true } | { valid: false; errorMessage: string };

/** What the four inputs hold, complete or not. */
export interface PendingAbsoluteRange {
  start: DateAndTime;
  end: DateAndTime;
}

export interface RangeValueSettings {
  rangeSelectorMode?: 'default' | 'absolute-only' | 'relative-only';
  /** Absolute ranges are whole days. */
  dateOnly?: boolean;
  /** In minutes east of UTC, in place of the device's own. */
  timeOffset?: number;
  /** Comes before `timeOffset`. It is given a clock's reading as if that were UTC. */
  getTimeOffset?: (wallClockAsUtc: Date) => number;
}

export const DAY_START = '00:00:00';
export const DAY_END = '23:59:59';

/** The owner's value as it is shown and edited: times as clocks read at `offsets`. What makes no sense is none. */
export function acceptRangeValue(
  value: DateRangePickerValue | undefined,
  settings: RangeValueSettings,
): { value: DateRangePickerValue; offsets: RangeTimeOffsets } {
  const none = { value: null, offsets: {} };
  if (value?.type === 'relative')
    return settings.rangeSelectorMode === 'absolute-only' ? none : { value, offsets: {} };
  if (value?.type !== 'absolute' || settings.rangeSelectorMode === 'relative-only') return none;
  if (readIsoDate(value.startDate) && readIsoDate(value.endDate)) return { value, offsets: {} };

  const start = readMoment(value.startDate);
  const end = readMoment(value.endDate);
  if (!start || !end) return none;
  const offsets = { startDate: getOffset(start, settings), endDate: getOffset(end, settings) };
  return {
    value: {
      type: 'absolute',
      startDate: shiftToTimeOffset(start, offsets.startDate),
      endDate: shiftToTimeOffset(end, offsets.endDate),
    },
    offsets,
  };
}

export function toPendingRange(value: DateRangePickerValue): PendingAbsoluteRange {
  const { startDate = '', endDate = '' } = value?.type === 'absolute' ? value : {};
  return { start: splitDateTime(startDate), end: splitDateTime(endDate) };
}

/** An incomplete range stays incomplete: the owner's validation judges it. */
export function toAbsoluteRangeValue({ start, end }: PendingAbsoluteRange): AbsoluteDateRange {
  return {
    type: 'absolute',
    startDate: joinDateTime(start.date, normalizeTimeText(start.time || DAY_START)),
    endDate: joinDateTime(end.date, normalizeTimeText(end.time || DAY_END)),
  };
}

/** The form in which a range is reported. Each end has its own offset, as the clocks may change between them. */
export function normalizeRangeValue(
  value: DateRangePickerValue,
  settings: RangeValueSettings,
): DateRangePickerValue {
  if (value?.type !== 'absolute') return value;
  function normalize(text: string) {
    if (settings.dateOnly) return splitDateTime(text).date;
    const moment = readMoment(text);
    return moment ? text + formatTimeOffsetIso(text, getOffset(moment, settings)) : text;
  }
  return { type: 'absolute', startDate: normalize(value.startDate), endDate: normalize(value.endDate) };
}

function getOffset(moment: Moment, { getTimeOffset, timeOffset }: RangeValueSettings): number {
  return resolveTimeOffset(moment, getTimeOffset ? getTimeOffset(moment.wallClockAsUtc) : timeOffset);
}
