import { ApiErrorType } from '#src/model/api-error';
import { isCancel, RequestError } from '#src/service/request-error';
import { getErrorCode } from '#src/service/service-errors';
import type { SignInFlowType } from '#src/telemetry/log/sign-in-events';

/** A reply of the sign-in proxy lacks what the next step needs. */
export class EmptySignInResponseError extends Error {}
/** The project's configuration isn't JSON. */
export class InvalidProjectConfigError extends Error {}
/** The project signs in with the build of another partner. */
export class UnsupportedProjectStyleError extends Error {}

interface SignInError {
  /** Text key of what the user is told. A cancelled request has none. */
  message?: string;
  /** What the usage events call it. */
  errorKey: string;
  errorDescription?: string;
}

type SignInPhase = 'start_sso' | 'finish_sso';

export function mapSignInError(failure: unknown, phase: SignInPhase, flowType?: SignInFlowType): SignInError {
  if (isCancel(failure)) return { errorKey: 'canceled' };
  if (failure instanceof RequestError) return mapRequestFailure(failure, phase, flowType);
  if (failure instanceof InvalidProjectConfigError) {
    return { message: 'login.invalid_configuration', errorKey: 'invalid_configuration' };
  }
  if (failure instanceof UnsupportedProjectStyleError) {
    return { message: 'login.unsupported_project_type', errorKey: 'unsupported_project_type' };
  }
  const errorKey = failure instanceof EmptySignInResponseError ? 'empty' : 'signin_error';
  return { message: 'login.signin_error', errorKey };
}

function mapRequestFailure(
  { response, message: errorDescription }: RequestError,
  phase: SignInPhase,
  flowType?: SignInFlowType,
): SignInError {
  const type = response?.headers['x-orvanta-errortype'];
  const code = getErrorCode(response?.data);
  if (type === ApiErrorType.AP_RESOURCE_NOT_FOUND) {
    return { message: 'login.project_not_found', errorKey: 'project_not_found' };
  }
  if (type === ApiErrorType.VALIDATION_EXCEPTION) {
    if (phase === 'start_sso') {
      return { message: 'login.invalid_project_link_message', errorKey: 'validation_error' };
    }
    // Only a typed answer can hold a mistake of the user's.
    return flowType === 'code'
      ? { message: 'login.invalid_auth_code', errorKey: 'validation_error' }
      : { message: 'login.signin_error', errorKey: 'signin_error' };
  }
  if (code === 'LOCKARA_ACCESS_DENIED' || code === 'LOCKARA_KEY_NOT_USABLE') {
    return { message: 'login.invalid_lockara_key', errorKey: 'invalid_lockara_key' };
  }
  const message = 'login.signin_error';
  if (response) return { message, errorKey: 'unknown_response', errorDescription: `${type}::${code}` };
  return { message, errorKey: 'no_response', errorDescription };
}

/** Text keys by the error code that the portal answers with, which comes from outside: hence no plain record. */
export const oidcErrorMessageKeys: ReadonlyMap<string, string> = new Map([
  ['invalid_request', 'login.oidc_error_invalid_request'],
  ['access_denied', 'login.oidc_error_access_denied'],
  ['unsupported_response_type', 'login.oidc_error_unsupported_response_type'],
  ['invalid_scope', 'login.oidc_error_invalid_scope'],
  ['server_error', 'login.oidc_error_server_error'],
  ['temporarily_unavailable', 'login.oidc_error_temporarily_unavailable'],
  ['slow_down', 'login.oidc_error_slow_down'],
]);
