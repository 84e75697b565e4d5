const DATE = { day: 'numeric', month: 'long', year: 'numeric' } as const;

export type TimeFormat = 'hh:mm:ss' | 'hh:mm' | 'hh';

const TIME_FIELDS: Record<TimeFormat, Intl.DateTimeFormatOptions> = {
  hh: { hour: '2-digit' },
  'hh:mm': { hour: '2-digit', minute: '2-digit' },
  'hh:mm:ss': { hour: 'numeric', minute: 'numeric', second: 'numeric' },
};

/** The "full" form has the weekday too. */
export function getDateLabel(locale: string, date: Date, form: 'full' | 'short' = 'full'): string {
  return formatFields(locale, date, form === 'full' ? { ...DATE, weekday: 'long' } : DATE);
}

export function getMonthYearLabel(locale: string, date: Date): string {
  return formatFields(locale, date, { month: 'long', year: 'numeric' });
}

export function getWeekdayName(locale: string, date: Date, form: 'short' | 'long'): string {
  return formatFields(locale, date, { weekday: form });
}

export function getTimeLabel(locale: string, date: Date, format: TimeFormat): string {
  return formatFields(locale, date, TIME_FIELDS[format]);
}

/** Making a formatter takes far longer than using it, and a calendar names some eighty days with every key. */
const formatters = new Map<string, Intl.DateTimeFormat>();

export function formatFields(locale: string, date: Date, fields: Intl.DateTimeFormatOptions): string {
  // A formatter keeps the zone that it was made in, which a device that travels leaves.
  const key = JSON.stringify([locale, fields, date.getTimezoneOffset()]);
  const formatter = formatters.get(key) ?? new Intl.DateTimeFormat(locale || undefined, fields);
  formatters.set(key, formatter);
  return formatter.format(date);
}
