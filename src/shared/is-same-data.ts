/** Whether two values hold the same: lists, plain objects and dates by their content, all else by identity. */
export function isSameData(a: unknown, b: unknown): boolean {
  return isSame(a, b, undefined);
}

/** What is being compared on the way down to a pair of values. */
interface Above {
  a: unknown;
  b: unknown;
  above: Above | undefined;
}

function isSame(a: unknown, b: unknown, above: Above | undefined): boolean {
  if (Object.is(a, b)) return true;
  if (a instanceof Date && b instanceof Date) return a.getTime() === b.getTime();
  if (!isPlainData(a) || !isPlainData(b) || Array.isArray(a) !== Array.isArray(b)) return false;
  // Records may refer to each other: a pair that is met again within itself is decided by all the rest.
  for (let pair = above; pair; pair = pair.above) if (pair.a === a && pair.b === b) return true;
  const here = { a, b, above };
  const keys = Object.keys(a);
  return (
    keys.length === Object.keys(b).length && keys.every((key) => key in b && isSame(a[key], b[key], here))
  );
}

function isPlainData(value: unknown): value is Record<string, unknown> {
  if (typeof value !== 'object' || value === null) return false;
  return Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype;
}
