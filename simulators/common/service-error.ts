/*
 * Turns refusals into answers in the service's error format. Code that handles a request throws a
 * ServiceError, directly or through the two checks at the end, and whoever catches it passes it to
 * toErrorAnswer, which looks the HTTP status up by kind.
 */
import type { ApiErrorType } from '#src/model/api-error';
import type { Answer } from './http';

/**
 * The satisfies clause makes a new ApiErrorType without a status fail to compile, yet keeps the
 * literal keys from which ErrorKind is derived.
 */
const statuses = {
  AccessDeniedException: 403,
  ConflictException: 409,
  InternalServerException: 500,
  InvalidRequestException: 400,
  RecalledDeviceException: 400,
  ResourceInUseException: 409,
  ResourceNotFoundException: 404,
  ServiceQuotaExceededException: 402,
  ThrottlingException: 429,
  ValidationException: 400,
} satisfies Record<ApiErrorType | 'InternalServerException', number>;

export type ErrorKind = keyof typeof statuses;

/** A refusal that the program is to hear about. */
export class ServiceError extends Error {
  constructor(
    readonly kind: ErrorKind,
    message: string,
    readonly code?: string,
  ) {
    super(message);
  }
}

export function toErrorAnswer({
  kind,
  message,
  code,
}: Pick<ServiceError, 'kind' | 'message' | 'code'>): Answer {
  // Without a code, ErrorCode is undefined and JSON.stringify leaves it out of the body.
  return {
    status: statuses[kind],
    headers: { 'x-orvanta-errortype': kind },
    body: { Message: message, ErrorCode: code },
  };
}

/** The value, which the request must have named rightly. */
export function known<Value>(
  value: Value | undefined,
  what: string,
  kind: ErrorKind = 'InvalidRequestException',
): Value {
  // Only undefined is refused: null, 0 and an empty text pass as found.
  if (value === undefined) throw new ServiceError(kind, `${what} was not found.`);
  return value;
}

/** Refuses a request unless the condition holds. */
export function demand(
  condition: unknown,
  message: string,
  kind: ErrorKind = 'InvalidRequestException',
): asserts condition {
  // Any falsy value is refused. After the call the compiler treats the condition as true, so
  // callers need no cast.
  if (!condition) throw new ServiceError(kind, message);
}
