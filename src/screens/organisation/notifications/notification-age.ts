const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;
const year = 365 * day;

const units = [
  ['notification.age.years', year],
  ['notification.age.months', year / 12],
  ['notification.age.days', day],
  ['notification.age.hours', hour],
  ['notification.age.minutes', minute],
] as const;

/** The text for an age in milliseconds, in whole numbers of the largest unit that fits. */
export function notificationAge(age: number): { key: string; count?: number } {
  const unit = units.find(([, length]) => age >= length);
  return unit ? { key: unit[0], count: Math.floor(age / unit[1]) } : { key: 'notification.age.now' };
}
