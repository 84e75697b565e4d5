import { isRecord } from '#src/shared/is-record';

/** The object in a JSON text; none for anything else. */
export function parseRecord(text: unknown): Record<string, unknown> | undefined {
  try {
    const value: unknown = typeof text === 'string' && JSON.parse(text);
    return isRecord(value) ? value : undefined;
  } catch {
    return undefined;
  }
}
