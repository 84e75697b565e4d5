import '#src/i18n/set-up';
import { t } from 'i18next';
import { ApiErrorType } from '#src/model/api-error';
import { isRecord } from '#src/shared/is-record';
import { errorKindOf, getErrorData, RequestError } from './request-error';

/** The kind that the service gave a failure; none without a reply, and none for a kind that isn't known. */
export function getErrorType(error: unknown): ApiErrorType | undefined {
  const kind = error instanceof RequestError ? errorKindOf(error.response) : undefined;
  return Object.values(ApiErrorType).find((type) => type === kind);
}

export function isResourceNotFoundError(error: unknown): boolean {
  return getErrorType(error) === ApiErrorType.AP_RESOURCE_NOT_FOUND;
}

/** Whether the record is gone. Some operations say so by the kind of the failure, others only in its message. */
export function isRecordMissing(error: unknown): error is RequestError {
  const isInvalid = getErrorType(error) === ApiErrorType.INVALID_REQUEST;
  const message = readText(getErrorData(error), 'Message') ?? '';
  return isResourceNotFoundError(error) || (isInvalid && message.includes('was not found'));
}

/** How the service refuses to read an asset or a position that it doesn't have. */
const unknownAsset: unknown[] = [
  ApiErrorType.INVALID_REQUEST,
  ApiErrorType.VALIDATION_EXCEPTION,
  ApiErrorType.AP_RESOURCE_NOT_FOUND,
];

/** Whether the asset or position that was to be read is gone. */
export function isAssetMissing(error: unknown): boolean {
  return unknownAsset.includes(getErrorType(error));
}

/** The code inside a failure's reply data; some operations send it only in their message, as "Refused: CODE". */
export function getErrorCode(data: unknown): string | undefined {
  const code = readText(data, 'ErrorCode');
  if (code) return code;
  return readText(data, 'Message')?.split(':')[1]?.trim();
}

/** What to tell the user about a failed request: the service's own words, where it had any. */
export function getErrorMessage(error: unknown): string {
  if (!(error instanceof RequestError)) return error instanceof Error ? error.message : String(error);
  const data = error.response?.data;
  return readText(data, 'Message') || readText(data, 'message') || t(plainWords[error.reason]);
}

/** Text keys for failures about which the service said nothing itself. */
export const plainWords: Record<RequestError['reason'], string> = {
  unreachable: 'errors.request.unreachable',
  timeout: 'errors.request.timeout',
  refused: 'errors.request.refused',
  unreadable: 'errors.request.unreadable',
};

/** A text member of a reply's data, which may be anything. */
export function readText(data: unknown, member: string): string | undefined {
  const value = isRecord(data) ? data[member] : undefined;
  return typeof value === 'string' ? value : undefined;
}
