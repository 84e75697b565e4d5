import { isAxiosError } from 'axios';
import { isRecord } from '../shared/is-record';

/** The kinds of failure that the program knows, by the names that the service gives them in its reply header. */
export const ApiErrorType = {
  ACCESS_DENIED: 'AccessDeniedException',
  INVALID_REQUEST: 'InvalidRequestException',
  RESOURCE_IN_USE: 'ResourceInUseException',
  AP_RESOURCE_NOT_FOUND: 'ResourceNotFoundException',
  VALIDATION_EXCEPTION: 'ValidationException',
  SERVICE_QUOTA_EXCEEDED: 'ServiceQuotaExceededException',
  RECALL_EXCEPTION: 'RecalledDeviceException',
  CONFLICT_EXCEPTION: 'ConflictException',
  THROTTLING: 'ThrottlingException',
} as const;
export type ApiErrorType = (typeof ApiErrorType)[keyof typeof ApiErrorType];

/** A typed failure as the store keeps it until the error handler has dealt with it. */
export interface ApiError {
  type: ApiErrorType;
  /** The request's target, parameters included. */
  target: string;
  body: object;
  errorCode?: string;
  /** The reply's data as it came. */
  errorBody?: unknown;
}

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
