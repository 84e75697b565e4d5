/** The decoded values of a query's keys. A key that stands there twice has a list. */
export type Query = Partial<Record<string, string | string[]>>;

/** The segments of a path, still encoded. A path that doesn't begin with "/" has none. */
export function splitPathSegments(path: string): string[] {
  const [first, ...segments] = pathOf(path).split('/');
  if (first !== '') return [];
  if (segments.at(-1) === '') segments.pop();
  return segments;
}

/** Whether the path has exactly the pattern's segments; "*" stands for any one that isn't empty. */
export function matchPathSegments(path: string, pattern: string[]): boolean {
  const segments = splitPathSegments(path);
  return (
    segments.length === pattern.length &&
    pattern.every((expected, index) => (expected === '*' ? segments[index] : expected === segments[index]))
  );
}

/** Reads the segments that the pattern names with a leading ":", and the query. */
export function readPathParameters(
  path: string,
  pattern: string[] = [],
): { urlParameters: Partial<Record<string, string>>; query: Query } {
  const urlParameters: Partial<Record<string, string>> = {};
  const segments = splitPathSegments(path);
  for (const [index, expected] of pattern.slice(0, segments.length).entries()) {
    const segment = segments[index] ?? '';
    if (expected.startsWith(':')) urlParameters[expected.slice(1)] = decodeSegment(segment);
    else if (expected !== segment) return { urlParameters: {}, query: {} };
  }
  return { urlParameters, query: parseQuery(path) };
}

export function singleQueryValue(value: string | string[] | undefined): string | undefined {
  return typeof value === 'string' && value !== '' ? value : undefined;
}

/** Decodes a segment; one with a broken escape is returned as it stands. */
export function decodeSegment(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment;
  }
}

/** "?" and the query of the keys that have a value, or an empty text when none has. */
export function toQueryString(values: Partial<Record<string, string>>): string {
  const pairs = Object.entries(values).flatMap(([key, value]) =>
    value === undefined ? [] : [`${encodeURIComponent(key)}=${encodeURIComponent(value)}`],
  );
  return pairs.length > 0 ? `?${pairs.join('&')}` : '';
}

/** The address up to its first "#", with another fragment. */
export function replaceHash(address: string, hash: string): string {
  return `${address.split('#', 1)[0]}#${hash}`;
}

function pathOf(path: string): string {
  return withoutMark(path).split(/[?#]/, 1)[0] ?? '';
}

function parseQuery(path: string): Query {
  const [, search] = /^[^?#]*\?([^#]*)/.exec(withoutMark(path)) ?? [];
  const parameters = new URLSearchParams(search);
  // The keys come from outside: without a prototype, none of them can mean anything but itself.
  const query: Query = Object.create(null);
  for (const key of new Set(parameters.keys())) {
    const values = parameters.getAll(key);
    query[key] = values.length === 1 ? values[0] : values;
  }
  return query;
}

function withoutMark(path: string): string {
  return path.startsWith('#') ? path.slice(1) : path;
}
