import { isAxiosError } from 'axios';
import { ApiErrorType } from '../model/api-error';
import { isRecord } from '../shared/is-record';

/** The kind that the service gave a failure; none without a reply, and none for a kind that isn't known. */
export function getErrorType(error: unknown): ApiErrorType | undefined {
  const header = isAxiosError(error) ? error.response?.headers['x-orvanta-errortype'] : undefined;
  return Object.values(ApiErrorType).find((type) => type === header);
}

export function isResourceNotFoundError(error: unknown): boolean {
  return getErrorType(error) === ApiErrorType.AP_RESOURCE_NOT_FOUND;
}

/** The code inside a failure's reply data; some operations send it only in their message, as "Refused: CODE". */
export function getErrorCode(data: unknown): string | undefined {
  const code = readText(data, 'ErrorCode');
  if (code) return code;
  return readText(data, 'Message')?.split(':')[1]?.trim();
}

/** What to tell the user about a failed request: the service's own words, where it had any. */
export function getErrorMessage(error: unknown): string {
  const data = isAxiosError(error) ? error.response?.data : undefined;
  return (
    readText(data, 'Message') ||
    readText(data, 'message') ||
    (error instanceof Error ? error.message : String(error))
  );
}

/** A text member of a reply's data, which may be anything. */
export function readText(data: unknown, member: string): string | undefined {
  const value = isRecord(data) ? data[member] : undefined;
  return typeof value === 'string' ? value : undefined;
}
