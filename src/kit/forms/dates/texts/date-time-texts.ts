/*
 * Turns the ends of a range into display text, either as ISO or in the words of a locale. Both
 * ends go through the same formatter with shared style settings, each with its own offset. A plain
 * date is given midnight where a moment is needed to work out an offset.
 */
import { formatFields, getDateLabel } from './date-labels';
import { isIsoDateOnly, readIsoDate } from './iso-texts';
import { formatTimeOffsetIso, formatUtcOffsetLabel, readMoment, resolveTimeOffset } from './time-offsets';

export type AbsoluteFormat = 'iso' | 'long-localized';

/** For each end of a range; the device's own where there is none. */
export interface RangeTimeOffsets {
  /**
   * Minutes east of UTC, so 60 shows as "+01:00" or "(UTC+1)".
   */
  startDate?: number;
  endDate?: number;
}

interface DateRangeText {
  startDate: string;
  endDate: string;
  timeOffset: RangeTimeOffsets;
  hideTimeOffset?: boolean;
  format: AbsoluteFormat;
  locale: string;
}

export function formatDateRange({ startDate, endDate, timeOffset, ...style }: DateRangeText): string {
  // Times and offsets are left out only if both ends are plain dates.
  const isDateOnly = isIsoDateOnly(startDate) && isIsoDateOnly(endDate);
  return [
    formatDateTime({ ...style, isDateOnly, date: startDate, timeOffset: timeOffset.startDate }),
    formatDateTime({ ...style, isDateOnly, date: endDate, timeOffset: timeOffset.endDate }),
  ].join(' — ');
}

interface DateTimeText {
  date: string;
  hideTimeOffset?: boolean;
  isDateOnly?: boolean;
  timeOffset?: number;
  locale?: string;
}

function formatDateTime({ format, ...text }: DateTimeText & { format: AbsoluteFormat }): string {
  if (format === 'long-localized') return formatLongLocalizedDateTime(text);
  const { date, hideTimeOffset, isDateOnly, timeOffset } = text;
  // At an offset of 60, 2024-03-01T06:00:00 becomes 2024-03-01T06:00:00+01:00. A text that names
  // no moment gets nothing added.
  return hideTimeOffset || isDateOnly ? date : date + formatTimeOffsetIso(withTime(date), timeOffset);
}

const LOCALES_WITHOUT_COMMA = ['ja', 'zh-CN', 'zh-TW'];

/** Such as "March 1, 2024, 06:00:00 (UTC+1)". A text that names no moment is shown as it is. */
export function formatLongLocalizedDateTime({
  date,
  hideTimeOffset,
  isDateOnly,
  timeOffset,
  locale = '',
}: DateTimeText): string {
  // Without a time, a plain date would not be read as a moment and would come back unformatted.
  const moment = readMoment(withTime(date));
  if (!moment) return date;
  // The date is read as a local day because the label is formatted in the device's zone; read as
  // UTC, it could show the day before.
  if (isDateOnly) return getDateLabel(locale, readIsoDate(date) ?? moment.instant, 'short');

  // A reading without an offset may be another zone's, and lie in the hour that the device's clocks skip.
  const [shown, timeZone] = moment.hasOffset ? [moment.instant] : [moment.wallClockAsUtc, 'UTC'];
  const text = [
    formatFields(locale, shown, { day: 'numeric', month: 'long', year: 'numeric', timeZone }),
    formatFields(locale, shown, {
      hour: '2-digit',
      minute: '2-digit',
      second: '2-digit',
      hourCycle: 'h23',
      timeZone,
    }),
  ].join(LOCALES_WITHOUT_COMMA.includes(locale) ? ' ' : ', ');
  // Without a given offset, the label shows the device's at that moment, which may differ between
  // summer and winter.
  return hideTimeOffset ? text : `${text} ${formatUtcOffsetLabel(resolveTimeOffset(moment, timeOffset))}`;
}

function withTime(text: string): string {
  return isIsoDateOnly(text) ? `${text}T00:00` : text;
}
