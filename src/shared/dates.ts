/** A local date and time; the month counts from 0. */
export interface DateParts {
  year: number;
  monthIndex: number;
  day: number;
  hours?: number;
  minutes?: number;
  seconds?: number;
  milliseconds?: number;
}

/** The date that a number or a text denotes, or now. */
export function toDate(value?: number | string | DateParts): Date {
  if (value === undefined) return new Date();
  if (typeof value !== 'object') return new Date(value);
  const { year, monthIndex, day, hours = 0, minutes = 0, seconds = 0, milliseconds = 0 } = value;
  return new Date(year, monthIndex, day, hours, minutes, seconds, milliseconds);
}

type Parts<Part extends keyof Intl.DateTimeFormatOptions> = Pick<Intl.DateTimeFormatOptions, Part> & {
  /** The device's own when absent, as the time zone. */
  language?: string;
  timezone?: string;
};

const dateParts = { year: 'numeric', month: 'short', day: 'numeric' } as const;

export function formatLocalDate(date: Date, options: Parts<'year' | 'month' | 'day'> = dateParts): string {
  const { language, timezone, ...parts } = options;
  return date.toLocaleDateString(language, { ...parts, timeZone: timezone });
}

export function formatLocalDateTime(
  date: Date,
  options: Parts<'year' | 'month' | 'day' | 'hour' | 'minute' | 'second' | 'timeZoneName'> = {
    ...dateParts,
    hour: 'numeric',
    minute: '2-digit',
  },
): string {
  const { language, timezone, ...parts } = options;
  return date.toLocaleString(language, { ...parts, timeZone: timezone });
}

/** In the device's own language, as "Jun 15, 2024, 3:04 PM". */
export function formatDateTimeMedium(time: number | string): string {
  return toDate(time).toLocaleString(undefined, { dateStyle: 'medium', timeStyle: 'short' });
}

/** The Monday of a sensor's production week. The code 2523 stands for week 25 of 2023. */
export function weekCodeToDateText(code: number): string {
  const year = 2000 + (code % 100);
  const week = Math.floor(code / 100);
  // The first week of a year is the one with 4 January in it.
  const weekday = (new Date(year, 0, 4).getDay() + 6) % 7;
  return formatLocalDate(new Date(year, 0, 4 - weekday + 7 * (week - 1)));
}
