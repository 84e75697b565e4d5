import { addDays, addMonths, startOfDay, startOfMonth, startOfYear } from 'date-fns';

/** Always six, so that nothing around a calendar moves when its page is turned. */
const WEEK_COUNT = 6;

/** The weeks of the date's month, filled up with days of its neighbours. 0 is Sunday. */
export function getCalendarWeeks(date: Date, firstDayOfWeek: number): Date[][] {
  const first = startOfMonth(date);
  const daysBefore = (first.getDay() - firstDayOfWeek + 7) % 7;
  return makeRows(WEEK_COUNT, 7, (index) => startOfDay(addDays(first, index - daysBefore)));
}

export function getCalendarQuarters(date: Date): Date[][] {
  return makeRows(4, 3, (index) => addMonths(startOfYear(date), index));
}

function makeRows(rowCount: number, columnCount: number, getDate: (index: number) => Date): Date[][] {
  return Array.from({ length: rowCount }, (_, row) =>
    Array.from({ length: columnCount }, (_, column) => getDate(row * columnCount + column)),
  );
}
