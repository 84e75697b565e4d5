export type Granularity = 'day' | 'month';

/**
 * The local day that a date, or its beginning, names: a missing month or day counts as the first. The platform
 * would read such a text as UTC, which west of Greenwich is the day before.
 */
export function parseIsoDate(text: string): Date {
  const [year = 0, month, day] = text.split('-').map(Number);
  // The constructor would put the years below 100 into the last century.
  const date = new Date(2000, 0, 1);
  date.setFullYear(year, (month || 1) - 1, day || 1);
  return date;
}

/** The day that a complete date names. None for a half-typed one, or for 30 February. */
export function readIsoDate(text: string): Date | undefined {
  const date = parseIsoDate(text);
  return isIsoDateOnly(text) && formatIsoDate(date) === text ? date : undefined;
}

export function isIsoDateOnly(text: string): boolean {
  return /^\d{4}-\d{2}-\d{2}$/.test(text);
}

export function formatIsoDate(date: Date, granularity: Granularity = 'day'): string {
  const month = `${padZeros(date.getFullYear(), 4)}-${padZeros(date.getMonth() + 1, 2)}`;
  return granularity === 'month' ? month : `${month}-${padZeros(date.getDate(), 2)}`;
}

export interface DateAndTime {
  date: string;
  time: string;
}

export function splitDateTime(text: string): DateAndTime {
  const [date = '', time = ''] = text.split('T');
  return { date, time };
}

export function joinDateTime(date: string, time: string): string {
  return `${date}T${time}`;
}

/** Adds the minutes and seconds that a shorter format leaves out. */
export function normalizeTimeText(time: string): string {
  const [hours, minutes = '00', seconds = '00'] = time.split(':');
  return `${hours}:${minutes}:${seconds}`;
}

export function padZeros(digits: number | string, length: number): string {
  return `${digits}`.padStart(length, '0');
}
