import { differenceInYears } from 'date-fns';
import type { Granularity } from '../texts/iso-texts';
import { CALENDAR_UNITS } from './calendar-units';

type DateTest = (date: Date) => boolean;

/** Which dates can be chosen. Both are given the start of a local day. */
export interface DateRules {
  isDateEnabled?: DateTest;
  /** A disabled date with a reason can still be reached, to read it. */
  dateDisabledReason?: (date: Date) => string;
}

export function resolveDateRules({ isDateEnabled = () => true, dateDisabledReason }: DateRules) {
  const getReason = (date: Date) => (isDateEnabled(date) ? undefined : dateDisabledReason?.(date));
  return {
    isEnabled: isDateEnabled,
    getReason,
    isFocusable: (date: Date) => isDateEnabled(date) || Boolean(getReason(date)),
  };
}

export type ResolvedDateRules = ReturnType<typeof resolveDateRules>;

/** The next focusable date in steps of so many cells; the start itself when there is none for years. */
export function findFocusableDate(
  start: Date,
  isFocusable: DateTest,
  step: number,
  granularity: Granularity,
): Date {
  const { addCells, startOfCell, searchYears } = CALENDAR_UNITS[granularity];
  for (let distance = step; ; distance += step) {
    const candidate = startOfCell(addCells(start, distance));
    if (isFocusable(candidate)) return candidate;
    if (!(Math.abs(differenceInYears(candidate, start)) <= searchYears)) return start;
  }
}

/** The first focusable date of the date's page, else the page's first. */
export function getFirstFocusableDate(date: Date, isFocusable: DateTest, granularity: Granularity): Date {
  const { startOfPage, startOfCell, addCells, isSamePage } = CALENDAR_UNITS[granularity];
  const first = startOfPage(date);
  for (let cell = first; isSamePage(cell, first); cell = startOfCell(addCells(cell, 1))) {
    if (isFocusable(cell)) return cell;
  }
  return first;
}

/** Where the keyboard enters the page of `base`: on the given date, else today, else `base` itself. */
export function getDefaultFocusedDate(
  date: Date | undefined,
  base: Date,
  isFocusable: DateTest,
  granularity: Granularity = 'day',
): Date | undefined {
  const { startOfCell, isSamePage } = CALENDAR_UNITS[granularity];
  return [date, startOfCell(new Date()), base].find(
    (candidate) => candidate && isSamePage(candidate, base) && isFocusable(candidate),
  );
}
