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

/** Names the year once, unless the range reaches into another. */
export function toDashboardDateRange(from: number | undefined, to: number | undefined) {
  if (from === undefined || to === undefined) return { fromDate: NO_DATE, toDate: NO_DATE };
  const [first, last] = [new Date(from), new Date(to)];
  const withYear = { ...monthAndDay, year: 'numeric' } as const;
  return {
    fromDate: formatLocalDate(first, first.getFullYear() === last.getFullYear() ? monthAndDay : withYear),
    toDate: formatLocalDate(last, withYear),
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
