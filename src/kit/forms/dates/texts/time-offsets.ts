import { padZeros, readIsoDate } from './iso-texts';

// Offsets are minutes east of UTC throughout.

const MINUTE_MS = 60_000;
const DATE_TIME = /^((\d{4}-\d\d-\d\d)T\d\d:\d\d(?::\d\d)?(?:\.\d{1,3})?)(Z|([+-])(\d\d)(?::(\d\d))?)?$/;

export interface Moment {
  instant: Date;
  /** What the text's clock reads, as if that were UTC: here no change of clocks disturbs the arithmetic. */
  wallClockAsUtc: Date;
  /** Without an offset of its own, a text is in the device's time. */
  hasOffset: boolean;
}

/** The moment that an ISO date and time names, if it names one. */
export function readMoment(text: string): Moment | undefined {
  const [, reading = '', date = '', suffix, sign, hours = 0, minutes = 0] = DATE_TIME.exec(text) ?? [];
  const wallClockAsUtc = new Date(`${reading}Z`);
  if (!readIsoDate(date) || Number.isNaN(wallClockAsUtc.getTime())) return undefined;
  const offset = (sign === '-' ? -1 : 1) * (60 * Number(hours) + Number(minutes));
  const instant = new Date(suffix ? wallClockAsUtc.getTime() - offset * MINUTE_MS : reading);
  return { instant, wallClockAsUtc, hasOffset: Boolean(suffix) };
}

/** The given offset, else the device's at that moment. */
export function resolveTimeOffset({ instant }: Moment, offset: number | undefined): number {
  // Before time zones were agreed on, offsets had seconds.
  return offset ?? Math.round(-instant.getTimezoneOffset());
}

/** What a clock at the offset reads at the moment: YYYY-MM-DDThh:mm:ss. */
export function shiftToTimeOffset({ instant }: Moment, offset: number): string {
  return new Date(instant.getTime() + offset * MINUTE_MS).toISOString().replace(/\..*/, '');
}

/** Such as "-05:30". A text that names no moment has no offset. */
export function formatTimeOffsetIso(text: string, offset?: number): string {
  const moment = readMoment(text);
  if (!moment) return '';
  const { sign, hours, minutes } = splitOffset(resolveTimeOffset(moment, offset));
  return `${sign}${padZeros(hours, 2)}:${padZeros(minutes, 2)}`;
}

/** Such as "(UTC-5:30)". */
export function formatUtcOffsetLabel(offset: number): string {
  if (offset === 0) return '(UTC)';
  const { sign, hours, minutes } = splitOffset(offset);
  return `(UTC${sign}${hours}${minutes ? `:${minutes}` : ''})`;
}

function splitOffset(offset: number) {
  const size = Math.abs(offset);
  return { sign: offset < 0 ? '-' : '+', hours: Math.floor(size / 60), minutes: size % 60 };
}
