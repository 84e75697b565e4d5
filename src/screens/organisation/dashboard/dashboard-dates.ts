import { addDays, differenceInCalendarDays } from 'date-fns';
import { formatLocalDate, formatLocalDateTime } from '#src/shared/dates';

const NO_DATE = '----';
const monthAndDay = { month: 'long', day: 'numeric' } as const;

export function toDashboardDateTime(time: number | undefined): string {
  if (time === undefined) return NO_DATE;
  return formatLocalDateTime(new Date(time), { hour: '2-digit', minute: '2-digit', timeZoneName: 'short' });
}

export function toDashboardDate(time: number | undefined): string {
  return time === undefined ? NO_DATE : formatLocalDate(new Date(time), monthAndDay);
}

/** Names the year once, unless the range reaches into another: at its end, or where the year comes first. */
export function toDashboardDateRange(from: number | undefined, to: number | undefined, language?: string) {
  if (from === undefined || to === undefined) return { fromDate: NO_DATE, toDate: NO_DATE };
  const [first, last] = [new Date(from), new Date(to)];
  const withYear = { ...monthAndDay, year: 'numeric', language } as const;
  const withoutYear = { ...monthAndDay, language };
  const startsWithYear = new Intl.DateTimeFormat(language, withYear).formatToParts()[0]?.type === 'year';
  const isOneYear = first.getFullYear() === last.getFullYear();
  return {
    fromDate: formatLocalDate(first, isOneYear && !startsWithYear ? withoutYear : withYear),
    toDate: formatLocalDate(last, isOneYear && startsWithYear ? withoutYear : withYear),
  };
}

export function toDashboardTickDate(date: Date | undefined): string {
  return date ? formatLocalDate(date, { month: 'short', day: 'numeric' }) : '';
}

/** More empty days in a row would only squeeze the others. */
const LONGEST_GAP = 7;

/** The days of the reports, and between them those without one, so that a gap in the reports can be seen. */
export function withMissingDays(times: readonly number[]): Date[] {
  return times.flatMap((time, index) => {
    const daysToNext = differenceInCalendarDays(times[index + 1] ?? time, time);
    return Array.from({ length: Math.max(1, Math.min(daysToNext, LONGEST_GAP + 1)) }, (_, days) =>
      addDays(time, days),
    );
  });
}
