/*
 * Works out what a day chosen in the calendar does to a pending range. If one end is there, the
 * day completes the range; otherwise it begins a new one.
 */
import { formatIsoDate, readIsoDate } from '../texts/iso-texts';
import { DAY_END, DAY_START, type PendingAbsoluteRange } from './range-value';

/** The range after a day was chosen in the calendar, and which of its ends that day became. */
export function pickRangeDay(
  pending: PendingAbsoluteRange,
  day: Date,
): { range: PendingAbsoluteRange; picked: keyof PendingAbsoluteRange } {
  const start = readIsoDate(pending.start.date);
  const end = readIsoDate(pending.end.date);
  const asStart = (date: Date) => ({ date: formatIsoDate(date), time: DAY_START });
  const asEnd = (date: Date) => ({ date: formatIsoDate(date), time: DAY_END });

  // An end that keeps its side keeps its time: a start at 10T06:00 stays when the 10th is chosen.
  // A start on the 15th followed by the 10th changes sides and becomes 15T23:59:59.
  if (start && !end) {
    return day < start
      ? { picked: 'start', range: { start: asStart(day), end: asEnd(start) } }
      : { picked: 'end', range: { ...pending, end: asEnd(day) } };
  }
  if (end && !start) {
    return day > end
      ? { picked: 'end', range: { start: asStart(end), end: asEnd(day) } }
      : { picked: 'start', range: { ...pending, start: asStart(day) } };
  }
  // If no end could be read, what is half typed there stays.
  return {
    picked: 'start',
    range: { start: asStart(day), end: start ? { date: '', time: '' } : pending.end },
  };
}
