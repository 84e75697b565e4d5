/*
 * Checks the members of a request against a table that gives a kind for each member name. The
 * table is typed after the request's own interface, so the compiler keeps the two in step, and
 * findFault walks it at run time, using each kind as the key of a predicate. The first fault comes
 * back as a sentence and undefined means there is none, so the caller decides how to refuse.
 */
import { assetStates } from '#src/model/asset-state';
import { AccessRoleName } from '#src/model/enumerations';
import { isRecord } from '#src/shared/is-record';

/** What a member of a request may hold. */
const kinds = {
  text: (value: unknown) => typeof value === 'string',
  id: (value: unknown) => typeof value === 'string' && value !== '',
  // One or more segments, each led by a slash: "/refiner-1/motor" passes, while "/", "motor" and
  // "/refiner-1/" don't.
  path: (value: unknown) => typeof value === 'string' && /^(\/[^/]+)+$/.test(value),
  count: (value: unknown) => Number.isInteger(value) && Number(value) > 0,
  time: (value: unknown) => Number.isInteger(value) && Number(value) >= 0,
  flag: (value: unknown) => typeof value === 'boolean',
  record: isRecord,
  list: (value: unknown) => Array.isArray(value),
  order: (value: unknown) => value === 'ASCENDING' || value === 'DESCENDING',
  state: (value: unknown) => assetStates.some((state) => state === value),
  role: (value: unknown) => Object.values(AccessRoleName).some((role) => role === value),
  // The back reference makes the END label repeat the BEGIN label.
  pem: (value: unknown) =>
    typeof value === 'string' && /^-----BEGIN ([A-Z ]+)-----\s[\w+/=\s]+-----END \1-----\s*$/.test(value),
  base64: (value: unknown) => typeof value === 'string' && /^[\w+/]+={0,2}$/.test(value),
} as const;

type Kind = keyof typeof kinds;

/** The kind of each member of a request; "?" marks those that may be missing. */
export type InputShape<Input> = {
  /**
   * The empty object type extends the picked member only if that member is optional, so "name?:
   * string" demands a kind such as "text?" and "name: string" one without the mark.
   */
  [Member in keyof Input]-?: Record<never, never> extends Pick<Input, Member> ? `${Kind}?` : Kind;
};

/** What is wrong with a request. */
export function findFault(
  input: Record<string, unknown>,
  shape: Record<string, Kind | `${Kind}?`>,
): string | undefined {
  // Looks at own members only, so "toString" counts as unknown although every object inherits it.
  const unknown = Object.keys(input).find((member) => !Object.hasOwn(shape, member));
  if (unknown) return `There is no member ${unknown}.`;
  for (const [member, expected] of Object.entries(shape)) {
    const value = input[member];
    const isOptional = expected.endsWith('?');
    const kind = expected.replace('?', '') as Kind;
    // Just undefined counts as missing. A null goes to the predicate, even for an optional member.
    if (value === undefined ? !isOptional : !kinds[kind](value)) return `${member} must be a valid ${kind}.`;
  }
  return undefined;
}
