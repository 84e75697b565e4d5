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
