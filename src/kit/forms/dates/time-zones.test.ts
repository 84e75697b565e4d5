/*
 * Runs the date functions of the kit under three device time zones, two that change their clocks
 * and one that doesn't. Most expectations are the same in each zone, so a result that leans on the
 * device's clock fails in at least one of them. The rest take their expected offsets from the
 * zone's row. Values pass through the same steps as in the range picker: a pending range is
 * completed, normalized or accepted, and then formatted as text.
 */
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest';
import { getCalendarWeeks } from './calendar/calendar-rows';
import { findFocusableDate } from './calendar/focusable-date';
import {
  acceptRangeValue,
  normalizeRangeValue,
  toAbsoluteRangeValue,
  toPendingRange,
} from './range-picker/range-value';
import { getDateLabel } from './texts/date-labels';
import { formatDateRange } from './texts/date-time-texts';
import { formatIsoDate, parseIsoDate } from './texts/iso-texts';

/**
 * With one argument the range starts and ends at the same text.
 */
const absolute = (startDate: string, endDate = startDate) =>
  ({ type: 'absolute', startDate, endDate }) as const;

// Each with the offsets on 1 March and 1 April 2024, and the second half of the hour that it has twice in autumn.
describe.each([
  ['Europe/Berlin', '+01:00', '+02:00', '2024-10-27T02:30:00+01:00'],
  ['Asia/Kolkata', '+05:30', '+05:30', '2024-10-27T02:30:00+05:30'],
  ['America/New_York', '-05:00', '-04:00', '2024-11-03T01:30:00-05:00'],
])('on a device in %s', (zone, winter, summer, repeatedHour) => {
  // The zone is set in a hook, since the bodies of all describe blocks run before the first test
  // and the last zone would then hold for all of them. For the same reason the tables hold texts
  // and not Date objects.
  beforeAll(() => void vi.stubEnv('TZ', zone));
  afterAll(() => void vi.unstubAllEnvs());

  // Sends one text through acceptance and formatting and returns how its start reads, or null when
  // no absolute value was accepted.
  function show(text: string, timeOffset?: number, format: 'iso' | 'long-localized' = 'iso') {
    const { value, offsets } = acceptRangeValue(absolute(text), { timeOffset });
    if (value?.type !== 'absolute') return null;
    return formatDateRange({ ...value, timeOffset: offsets, format, locale: 'en-US' }).split(' — ')[0];
  }

  // The walk has 367 steps: step 1 reaches 1 January 2024, step 366 reaches 31 December, and step
  // 367 reaches 1 January 2025.
  test('a day at a time, a leap year is walked without a day lost or doubled', () => {
    let day = parseIsoDate('2023-12-31');
    for (let count = 1; count <= 367; count++) {
      day = findFocusableDate(day, () => true, 1, 'day');
      // The expected date is counted in UTC, which has no change of clocks. A day number beyond
      // the month rolls over, so 32 is 1 February.
      const text = new Date(Date.UTC(2024, 0, count)).toISOString().slice(0, 10);
      // The Date is compared as well as its text, because a shift by an hour after a change of
      // clocks could leave the text right.
      expect([formatIsoDate(day), day]).toEqual([text, parseIsoDate(text)]);
    }
  });

  test.each([
    ['2024-03-31', 1, '2024-02-26', '2024-04-07'],
    ['2024-11-03', 0, '2024-10-27', '2024-12-07'],
    ['2026-02-10', 0, '2026-02-01', '2026-03-14'],
    ['2025-01-01', 6, '2024-12-28', '2025-02-07'],
  ])('the page of %s with weeks from day %i runs from %s to %s', (date, firstDay, first, last) => {
    const days = getCalendarWeeks(parseIsoDate(date), firstDay).flatMap((week) =>
      week.map((day) => formatIsoDate(day)),
    );
    // A page has six weeks of seven days. The set would be smaller than 42 if a day came twice.
    expect([days[0], days.at(-1), new Set(days).size]).toEqual([first, last, 42]);
  });

  test('a date is named as it is written, also in the first century', () => {
    expect(getDateLabel('en-US', parseIsoDate('2024-03-01'))).toBe('Friday, March 1, 2024');
    // The Date constructor reads the years 0 to 99 as 1900 to 1999, so year 24 would come back as
    // 1924 if it were passed on plainly.
    expect(formatIsoDate(parseIsoDate('0024-02-29'))).toBe('0024-02-29');
  });

  // In the first row 10:00 at +05:00 is 05:00 in UTC, and 330 minutes less is 23:30 on the day
  // before, which is 29 February. 02:30 on 31 March doesn't exist in Berlin, nor on 10 March in
  // New York, yet both must survive. A plain date is not moved by the offset, and impossible dates
  // give null instead of rolling over.
  test.each([
    [
      '2024-03-01T10:00:00+05:00',
      -330,
      '2024-02-29T23:30:00-05:30',
      'February 29, 2024, 23:30:00 (UTC-5:30)',
    ],
    ['2024-03-31T04:30:00+02:00', -330, '2024-03-30T21:00:00-05:30', 'March 30, 2024, 21:00:00 (UTC-5:30)'],
    ['2024-03-31T02:30:00.123Z', 0, '2024-03-31T02:30:00+00:00', 'March 31, 2024, 02:30:00 (UTC)'],
    ['2024-03-10T02:30Z', 0, '2024-03-10T02:30:00+00:00', 'March 10, 2024, 02:30:00 (UTC)'],
    ['2024-12-31T23:15+05', 345, '2025-01-01T00:00:00+05:45', 'January 1, 2025, 00:00:00 (UTC+5:45)'],
    ['2024-03-01', 60, '2024-03-01', 'March 1, 2024'],
    ['2024-13-45T10:00:00', 0, null, null],
    ['2023-02-29T10:00:00Z', 0, null, null],
    ['2024-03-01T25:00', 0, null, null],
    ['2024-02-30', 0, null, null],
  ])('%s at the offset %i reads %s, or %s', (text, offset, iso, inWords) => {
    expect([show(text, offset), show(text, offset, 'long-localized')]).toEqual([iso, inWords]);
  });

  // The moment goes in as UTC and without an offset, so the device's zone has to supply it. In
  // Berlin 01:30 UTC is the second 02:30 of that night, at +01:00, while the first one had +02:00.
  test('a moment in the repeated hour is shown with its own offset', () => {
    expect(show(new Date(repeatedHour).toISOString())).toBe(repeatedHour);
  });

  test('a range across the change of clocks is reported with an offset for each end', () => {
    // The start is filled up to 10:00:00 and the end, which has no time, to 23:59:59.
    const candidate = toAbsoluteRangeValue(toPendingRange(absolute('2024-03-01T10', '2024-04-01')));
    expect(normalizeRangeValue(candidate, {})).toEqual(
      absolute(`2024-03-01T10:00:00${winter}`, `2024-04-01T23:59:59${summer}`),
    );
    expect(normalizeRangeValue(candidate, { dateOnly: true })).toEqual(absolute('2024-03-01', '2024-04-01'));
  });

  // The callback gets a Date whose UTC fields hold the clock reading, and its answer wins over the
  // fixed timeOffset of 60. An answer of -30 must keep its sign although its hours are zero. The
  // half-typed end passes through unchanged and causes no call.
  test('the owner is asked for the offset of a clock reading, and never of a half-typed one', () => {
    const getTimeOffset = vi.fn((_: Date) => -30);
    const candidate = absolute('2024-03-31T02:30:00', '2024-0T23:59:59');
    expect(normalizeRangeValue(candidate, { getTimeOffset, timeOffset: 60 })).toEqual(
      absolute('2024-03-31T02:30:00-00:30', '2024-0T23:59:59'),
    );
    expect(getTimeOffset.mock.calls).toEqual([[new Date('2024-03-31T02:30:00Z')]]);
  });
});
