import { isRecord } from './is-record';

/** The record that a storage holds under a key; an empty one where there is none, or anything else. */
export function readStoredRecord(
  kind: 'localStorage' | 'sessionStorage',
  key: string,
  complaint = `Stored "${key}" can't be read`,
): Record<string, unknown> {
  try {
    const value: unknown = JSON.parse(globalThis[kind].getItem(key) ?? '{}');
    return isRecord(value) ? value : {};
  } catch (error) {
    // Only the error's name: its message quotes the stored text, which may hold a session token.
    console.error(`${complaint}: ${error instanceof Error ? error.name : 'unknown error'}`);
    return {};
  }
}

/** Browsers say in several ways that a storage is full. */
export function isQuotaExceeded(error: unknown): boolean {
  if (!(error instanceof DOMException)) return false;
  return (
    ['QuotaExceededError', 'NS_ERROR_DOM_QUOTA_REACHED'].includes(error.name) ||
    [22, 1014].includes(error.code)
  );
}
