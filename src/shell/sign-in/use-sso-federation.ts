import { useState } from 'react';
import { useAppContext } from '#src/context/app-context';
import { buildSettings } from '#src/model/build-settings';
import type { UserConfig } from '#src/model/project-identity';
import type { ServiceReply } from '#src/model/wire-operations';
import { useRequest } from '#src/service/hooks/use-request';
import { finishSsoFederationRequest, startSsoFederationRequest } from '#src/service/requests/sign-in';
import { endAbandonedSession, hasEndedElsewhere } from '#src/store/other-tabs';
import { beginSignIn } from '#src/store/session';
import { signOut, updateAuthIdentity } from '#src/store/slices/identity';
import { type ProjectConfig, updateProjectConfig } from '#src/store/slices/project-config';
import { useAppDispatch, useAppSelector } from '#src/store/store';
import { logSignInFailed, logSignInStarted, type SignInFlowType } from '#src/telemetry/log/sign-in-events';
import type { AnswerFields } from './answer-address';
import type { FederationData, FederationState } from './federation-storage';
import { signInContext } from './sign-in-context';
import {
  EmptySignInResponseError,
  InvalidProjectConfigError,
  mapSignInError,
  oidcErrorMessageKeys,
  UnsupportedProjectStyleError,
} from './sign-in-errors';

export type SsoFederation = ReturnType<typeof useSsoFederation>;

/** What a started sign-in goes on with. */
export interface StartedSignIn {
  /** The portal's address. */
  redirectUrl: string;
  federationData: FederationData;
  projectConfig: ProjectConfig | null;
}

/** The style of a project that names none. */
export const defaultProjectStyleId = 'VANTORIX';

/**
 * The two requests of a sign-in: one asks where the user shall say who they are, the other trades the portal's
 * answer for a session. What lies between them is the caller's.
 */
export function useSsoFederation(getDefaultFederationState: () => FederationState = () => 'Initial') {
  const dispatch = useAppDispatch();
  const { setBrand } = useAppContext();
  // A sign-in is only shown for a project that is set up.
  const userConfig = useAppSelector((state) => state.userConfig) as UserConfig;
  const isSignedIn = useAppSelector(({ identity }) => Boolean(identity.sessionToken));
  const [federationState, setFederationState] = useState(getDefaultFederationState);
  const [errorMessageKey, setErrorMessageKey] = useState<string>();
  const { doRequest: requestStart } = useRequest(startSsoFederationRequest);
  const { doRequest: requestFinish, cancel: cancelFinish } = useRequest(finishSsoFederationRequest);

  function fail(messageKey: string | undefined) {
    setErrorMessageKey(messageKey);
    setFederationState('Error');
  }

  /** Answers nothing when it failed, or when another start took its place. */
  async function startSSO(): Promise<StartedSignIn | undefined> {
    // Whoever has signed in from another tab is signed in here too.
    if (hasEndedElsewhere(dispatch)) return undefined;
    dispatch(beginSignIn());
    void logSignInStarted({ signInReason: signInContext.reason });
    signInContext.reason = 'auto';
    try {
      const { projectId: ProjectId, kelvraAccountId: KelvraAccountId } = userConfig;
      const data = await requestStart({ ProjectId, KelvraAccountId });
      // Only a demonstration needs no portal. Anything but a page's full address would lead back here, in circles.
      if (userConfig.stage !== 'mock' && !/^https?:\/\//.test(data.RedirectUrl ?? '')) {
        throw new EmptySignInResponseError('No response from Start SSO Federation');
      }
      const projectConfig = parseProjectConfig(data.ProjectConfig);
      const styleId = projectConfig?.projectStyle?.id ?? defaultProjectStyleId;
      if (styleId !== buildSettings.partnerProjectStyleId) throw new UnsupportedProjectStyleError();
      setBrand(styleId);
      dispatch(updateProjectConfig(projectConfig));
      return {
        redirectUrl: buildSsoRedirectUrl(data),
        federationData: { userConfig, data },
        projectConfig,
      };
    } catch (failure) {
      failToStart(failure);
      return undefined;
    }
  }

  function failToStart(failure: unknown) {
    const { message, errorKey, errorDescription } = mapSignInError(failure, 'start_sso');
    void logSignInFailed({
      stage: 'START_SSO_ERROR',
      waap_error: errorKey,
      waap_error_description: errorDescription,
    });
    if (message) fail(message);
  }

  /** Tells whether the user is signed in now. */
  async function processAuthCode(
    answer: AnswerFields,
    { userConfig: startedConfig, data }: Partial<FederationData>,
    signInFlowType: SignInFlowType,
  ): Promise<boolean> {
    dispatch(beginSignIn());
    // The page may have come back from the portal into the session of another tab, or to what one has left behind:
    // nobody shall begin with the rights and locations of somebody else.
    dispatch(signOut());
    void endAbandonedSession(dispatch);
    if (answer.error !== undefined) {
      void logSignInFailed({ stage: 'OIDC_ERROR', oidc_error_response: answer.error, signInFlowType });
      fail(oidcErrorMessageKeys.get(answer.error));
      return false;
    }
    const ProjectId = startedConfig?.projectId;
    const { Method, CSRFToken } = data ?? {};
    if (!ProjectId || !Method || !CSRFToken) {
      void logSignInFailed({ stage: 'INVALID_FEDERATION_DATA', signInFlowType });
      fail('login.signin_error');
      return false;
    }
    try {
      const { kelvraAccountId: KelvraAccountId } = userConfig;
      const { SessionToken } = await requestFinish({
        ProjectId,
        Method,
        CSRFToken,
        AuthParameters: answer,
        KelvraAccountId,
      });
      if (!SessionToken) throw new EmptySignInResponseError('No response from Finish SSO Operation');
      dispatch(updateAuthIdentity({ sessionToken: SessionToken }));
      setFederationState('Initial');
      return true;
    } catch (failure) {
      const { message, errorKey, errorDescription } = mapSignInError(failure, 'finish_sso', signInFlowType);
      void logSignInFailed({
        stage: 'WAAP_ERROR',
        waap_error: errorKey,
        waap_error_description: errorDescription,
        signInFlowType,
      });
      if (message) fail(message);
      return false;
    }
  }

  /** Makes room for another sign-in, which the caller then starts. */
  function resetFederationFlow() {
    cancelFinish();
    dispatch(signOut());
    setErrorMessageKey(undefined);
    setFederationState('Initial');
  }

  return {
    startSSO,
    failToStart,
    processAuthCode,
    resetFederationFlow,
    federationState,
    setFederationState,
    isAuthenticated: isSignedIn && federationState === 'Initial',
    errorMessageKey,
    setErrorMessageKey,
  };
}

function parseProjectConfig(text: string | undefined): ProjectConfig | null {
  if (!text) return null;
  try {
    return JSON.parse(text);
  } catch {
    throw new InvalidProjectConfigError();
  }
}

function buildSsoRedirectUrl({ RedirectUrl, Parameters }: ServiceReply<'StartSSOFederation'>): string {
  return `${RedirectUrl}?${new URLSearchParams(Parameters)}`;
}
