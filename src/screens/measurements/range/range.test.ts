/*
 * Checks the arithmetic of the ranges: turning them into time windows, judging whether they are
 * valid, and stepping back and forth. The clock stands still at `now`, so every expected time can
 * be written as an exact offset from it.
 */
import type { TFunction } from 'i18next';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { MeasurementRange } from '#src/store/slices/user-settings';
import {
  type RangeUnit,
  rangeToTimeWindow,
  unitLengths,
  validateMeasurementRange,
} from './measurement-range';
import {
  canGoToNextRange,
  canGoToPreviousRange,
  nextMeasurementRange,
  previousMeasurementRange,
} from './range-steps';

const { second, hour, day } = unitLengths;
const now = Date.parse('2025-03-20T12:00:00Z');
const last = (amount: number, unit: RangeUnit): MeasurementRange => ({ type: 'relative', amount, unit });
const between = (startDate: string, endDate: string): MeasurementRange => ({
  type: 'absolute',
  startDate,
  endDate,
});
/**
 * Both arguments are milliseconds before `now`, so the larger one comes first. A negative `end`
 * lies in the future.
 */
const ago = (start: number, end: number) =>
  between(new Date(now - start).toISOString(), new Date(now - end).toISOString());

// The step functions read `Date.now()`, so the clock must be frozen before a test runs for the
// offsets to match to the millisecond.
beforeEach(() => void vi.useFakeTimers({ now }));
afterEach(() => void vi.useRealTimers());

test('a relative range is asked for without an end, and in whole milliseconds', () => {
  // 30.0004 seconds are 30,000.4 ms, and the window has to begin at a whole 30,000 ms before now.
  expect(rangeToTimeWindow(last(30.0004, 'second'))).toEqual({ FromTimeMS: now - 30_000 });
  expect(rangeToTimeWindow(ago(day, hour))).toEqual({ FromTimeMS: now - day, ToTimeMS: now - hour });
});

// Each row holds a name, the range, whether it is judged for a browser, and the expected fault.
// The same 45 days pass in a browser and fail in the app, while seven months fail even in a
// browser.
test.each([
  ['no range', null, true, undefined],
  ['a negative amount', last(-2, 'day'), true, 'end_before_start'],
  ['an empty amount', last(Number.NaN, 'day'), true, 'incomplete'],
  ['a start alone', between('2025-03-01T00:00:00Z', ''), true, 'incomplete'],
  ['45 days in a browser', ago(45 * day, 0), true, undefined],
  ['45 days in the app', ago(45 * day, 0), false, 'too_large'],
  ['July to December', between('2024-07-01T00:00:00Z', '2024-12-31T23:59:59Z'), true, undefined],
  ['seven months', last(7, 'month'), true, 'too_large'],
])('judges %s', (_, range, isBrowser, fault) => {
  // `String` stands in for the translator and returns the key it is given, so the error message
  // can be compared with the bare key.
  expect(validateMeasurementRange(String as unknown as TFunction, isBrowser)(range)).toEqual(
    fault ? { valid: false, errorMessage: `measurement.invalid_range_${fault}` } : { valid: true },
  );
});

test('steps back by its own length, as far as the first measurement', () => {
  const first = { Timestamp: now - 60 * hour };
  const yesterday = previousMeasurementRange(last(1, 'day'), first);
  expect(yesterday).toEqual(ago(2 * day, day));
  expect(canGoToPreviousRange(yesterday, first)).toBe(true);
  expect(canGoToPreviousRange(yesterday, undefined)).toBe(false);

  // A full day back from `yesterday` would start 72 hours ago, before the first measurement at 60.
  // The start is held at 60 and the end follows at 60 - 24 = 36 hours ago, so the length stays a
  // day and the range overlaps `yesterday` by 12 hours.
  const earliest = previousMeasurementRange(yesterday, first);
  expect(earliest).toEqual(ago(60 * hour, 36 * hour));
  expect(canGoToPreviousRange(earliest, first)).toBe(false);
});

// The first row ends 3 days ago, so a step of one day still ends in the past and stays absolute.
// The row of 20 days would end 19 days ahead, so it turns relative: 20 / 7 is 2.86, rounded to 3
// weeks.
test.each([
  [ago(4 * day, 3 * day), ago(3 * day, 2 * day)],
  [ago(25 * second, 5 * second), last(0, 'minute')],
  [ago(48 * hour, 12 * hour), last(36, 'hour')],
  [ago(5 * day, 2 * day), last(3, 'day')],
  [ago(21 * day, day), last(3, 'week')],
  [ago(32 * day, day), last(1, 'month')],
])('steps on from %j to %j', (range, next) => {
  expect(canGoToNextRange(range)).toBe(true);
  expect(nextMeasurementRange(range)).toEqual(next);
});

test('nothing follows a range that reaches the present', () => {
  expect([last(1, 'day'), ago(day, -hour)].map(canGoToNextRange)).toEqual([false, false]);
});
