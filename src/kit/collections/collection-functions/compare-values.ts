import { getItemProperty } from '../tracked-items';

const collator = new Intl.Collator();

/** Orders items by one property. A missing value stands where the empty text does, or 0 among numbers. */
export function compareByField<Item>(field: string): (a: Item, b: Item) => number {
  return (a, b) => {
    const first = getItemProperty(field, a) ?? '';
    const second = getItemProperty(field, b) ?? '';
    if (typeof first === 'string' && typeof second === 'string') return collator.compare(first, second);
    if (getDifference(first, second) < 0) return -1;
    return isLooselyEqual(first, second) ? 0 : 1;
  };
}

/** Negative if the first value is less: two texts by their code units, any other pair as numbers. */
export function getDifference(a: unknown, b: unknown): number {
  if (typeof a !== 'string' || typeof b !== 'string') return Number(a) - Number(b);
  return Number(a > b) - Number(a < b);
}

export function isLooselyEqual(a: unknown, b: unknown): boolean {
  const isNumberAndText = [typeof a, typeof b].sort().join() === 'number,string';
  return isNumberAndText ? Number(a) === Number(b) : String(a) === String(b);
}

/** What a search sees of a value. Otherwise "und" would find every missing field, and "object" every address. */
export function toSearchText(value: unknown): string {
  if (Array.isArray(value)) return value.map(toSearchText).join();
  const hasText = value !== undefined && typeof value !== 'object' && typeof value !== 'function';
  return hasText ? String(value).toLowerCase() : '';
}
