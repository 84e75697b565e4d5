import { isPhoneShell } from '#src/platform/phone-shell';
import { sendDebugEntry } from './send-app-log-entry';
import { sendLogMessage } from './send-log-message';

/** How the portal's answer came back: by itself, through a button of the answer page, or typed by the user. */
export type SignInFlowType = 'default' | 'button' | 'code';

export interface SignInFailure {
  /** The step that failed. */
  stage:
    | 'START_SSO_ERROR'
    | 'OIDC_ERROR'
    | 'INVALID_FEDERATION_DATA'
    | 'WAAP_ERROR'
    | 'PROCESS_AUTH_CODE'
    | 'BROWSER_FAILURE';
  signInFlowType?: SignInFlowType;
  /** What the portal answered. */
  oidc_error_response?: string;
  /** What the sign-in proxy answered. */
  waap_error?: string;
  waap_error_description?: string;
}

export function logSignInStarted(params: { signInReason: string }): Promise<void> {
  return sendLogMessage({ type: nameForPlatform('SIGN_IN_STARTED'), params });
}

export function logSignInFinished(params: { signInFlowType: SignInFlowType }): Promise<void> {
  return sendLogMessage({ type: nameForPlatform('SIGN_IN_FINISHED'), params });
}

export function logSignInFailed(failure: SignInFailure): Promise<void> {
  return sendLogMessage({ type: nameForPlatform('SIGN_IN_FAILED'), params: { ...failure } });
}

export function logSignInElapsedTime(parameters: {
  /** Milliseconds. */
  elapsedTime: number;
  attemptCounter?: number;
}): Promise<void> {
  return sendDebugEntry(nameForPlatform('SIGN_IN_ELAPSED_TIME'), { parameters });
}

/** Sign-ins in a browser are counted apart from those on a phone. */
const namesInBrowser = {
  SIGN_IN_STARTED: 'SIGN_IN_STARTED_WEB',
  SIGN_IN_FINISHED: 'SIGN_IN_FINISHED_WEB',
  SIGN_IN_FAILED: 'SIGN_IN_FAILED_WEB',
  SIGN_IN_ELAPSED_TIME: 'SIGN_IN_ELAPSED_TIME_WEB',
};

function nameForPlatform(type: keyof typeof namesInBrowser): string {
  return isPhoneShell() ? type : namesInBrowser[type];
}
