import { isRecord } from './is-record';

/** Takes data from outside and returns what can be used of them, which may be nothing. */
export type Shape = (value: unknown) => unknown;

export const text: Shape = (value) => (typeof value === 'string' ? value : undefined);
export const number: Shape = (value) => (typeof value === 'number' ? value : undefined);
/** Milliseconds since the epoch, also from a text. None beyond the reach of a `Date`: formatting it throws. */
export const time: Shape = (value) => {
  const isText = typeof value === 'string' && value !== '';
  if (!isText && typeof value !== 'number') return undefined;
  const milliseconds = new Date(isText && Number.isFinite(Number(value)) ? Number(value) : value).getTime();
  return Number.isNaN(milliseconds) ? undefined : milliseconds;
};
export const flag: Shape = (value) => (typeof value === 'boolean' ? value : undefined);

export function oneOf(...allowed: unknown[]): Shape {
  return (value) => (allowed.includes(value) ? value : undefined);
}

/** An entry that can't be used costs only itself. */
export function listOf(entry: Shape): Shape {
  return (value) =>
    Array.isArray(value) ? value.map(entry).filter((kept) => kept !== undefined) : undefined;
}

export function mapOf(entry: Shape): Shape {
  return (value) => (isRecord(value) ? keepMembers(value, () => entry) : undefined);
}

/** Members that aren't named stay as they are: a later version may know them. */
export function recordOf(members: Record<string, Shape>, needed: string[] = []): Shape {
  const shapeOf = (name: string) => (Object.hasOwn(members, name) ? members[name] : undefined);
  return (value) => {
    if (!isRecord(value)) return undefined;
    const kept = keepMembers(value, shapeOf);
    return needed.every((name) => kept[name] !== undefined) ? kept : undefined;
  };
}

function keepMembers(record: Record<string, unknown>, shapeOf: (name: string) => Shape | undefined) {
  const kept: [string, unknown][] = [];
  for (const [name, value] of Object.entries(record)) {
    const shape = shapeOf(name);
    const usable = shape ? shape(value) : value;
    if (usable !== undefined) kept.push([name, usable]);
  }
  return Object.fromEntries(kept);
}
