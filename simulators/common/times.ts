export const minute = 60_000;
export const hour = 60 * minute;
export const day = 24 * hour;

/** The service's times are whole milliseconds. */
export function daysBefore(time: number, days: number): number {
  return Math.round(time - days * day);
}
