import { type ReactNode, useEffect, useState } from 'react';
import { isSameUserConfig } from '#src/model/project-identity';
import { getHistory } from '#src/routing/hash-history';
import { topRoutes } from '#src/routing/routes';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useVisibilityState } from '#src/shared/use-visibility-state';
import { endAbandonedSession } from '#src/store/other-tabs';
import { updateProjectConfig } from '#src/store/slices/project-config';
import { updateUserConfig } from '#src/store/slices/user-config';
import { useAppDispatch, useAppSelector } from '#src/store/store';
import { logSignInElapsedTime, logSignInFinished } from '#src/telemetry/log/sign-in-events';
import { parseAuthResponse } from './answer-address';
import {
  readFederationData,
  readFederationState,
  readSignInStarted,
  readStoredProjectConfig,
  writeFederationData,
  writeFederationState,
  writeSignInStarted,
  writeStoredProjectConfig,
} from './federation-storage';
import { FinishSignInPage } from './finish-sign-in-page';
import { signInContext } from './sign-in-context';
import { SignInGate } from './sign-in-gate';
import { usePortalAnswer } from './use-portal-answer';
import { useSignInStart } from './use-sign-in-start';
import { type SsoFederation, useSsoFederation } from './use-sso-federation';

/** Signs in with the whole page: it leaves for the portal and comes back with the answer in its address. */
export function WebSignIn({ children }: { children: ReactNode }) {
  const dispatch = useAppDispatch();
  const federation = useSsoFederation(readFederationState);
  const stage = useAppSelector(({ userConfig }) => userConfig.stage);
  const hasUnaskedAnswer = Boolean(usePortalAnswer()) && federation.federationState !== 'Redirecting';
  useReturnFromPortal(federation);
  const wasVisible = useWasVisible();
  useSignInStart(federation, start, hasUnaskedAnswer || !wasVisible);

  async function start() {
    const started = await federation.startSSO();
    if (!started) return;
    const { redirectUrl, federationData, projectConfig } = started;
    writeFederationState('Redirecting');
    writeFederationData(federationData);
    writeStoredProjectConfig(projectConfig);
    writeSignInStarted();
    if (stage === 'mock') {
      const isSignedIn = await federation.processAuthCode({}, federationData, 'default');
      writeFederationState('Initial');
      if (isSignedIn) clearAddress();
      return;
    }
    // No earlier: whoever has followed an old link goes back to their work.
    await endAbandonedSession(dispatch);
    window.location.assign(redirectUrl);
  }

  function restart() {
    signInContext.reason = 'error_restart';
    federation.resetFederationFlow();
  }

  if (hasUnaskedAnswer) return <FinishSignInPage />;
  return (
    <SignInGate
      federation={federation}
      restart={restart}
      // A link may have named a project that doesn't exist, and the next visit still goes there.
      projectPageClbk={() => getHistory().push(topRoutes.projects.url())}
    >
      {children}
    </SignInGate>
  );
}

/**
 * Whether the page has been seen so far. A tab that was opened in the background would sign in unseen where the portal
 * asks nothing, and keep a session that no other tab knows to end.
 */
function useWasVisible(): boolean {
  const isVisible = useVisibilityState() === 'visible';
  const [wasVisible, setWasVisible] = useState(isVisible);
  // Never again false: a sign-in that runs would begin anew at each return.
  if (isVisible && !wasVisible) setWasVisible(true);
  return wasVisible;
}

/** Goes on with the sign-in for which the page was left. */
function useReturnFromPortal({ federationState, setFederationState, processAuthCode }: SsoFederation) {
  const dispatch = useAppDispatch();
  const userConfig = useAppSelector((state) => state.userConfig);

  const goOn = useEventCallback(async () => {
    const answer = parseAuthResponse(window.location.href);
    if (!answer) {
      setFederationState('Initial');
      return;
    }
    const federationData = readFederationData();
    const { userConfig: startedConfig } = federationData;
    if (startedConfig && !isSameUserConfig(startedConfig, userConfig)) {
      // The project for which the sign-in was started comes here again.
      dispatch(updateUserConfig(startedConfig));
      dispatch(updateProjectConfig(readStoredProjectConfig()));
      return;
    }
    // An answer counts once: neither a reload nor the program behind the sign-in shall find it.
    writeFederationState('Initial');
    // What a reload finds until then is the project's link: it begins again, and joins no other tab's session.
    clearAddress(`?${new URLSearchParams({ ...userConfig })}`);
    const isSignedIn = await processAuthCode(answer, federationData, 'default');
    clearAddress();
    if (!isSignedIn) return;
    void logSignInFinished({ signInFlowType: 'default' });
    const elapsedTime = Date.now() - readSignInStarted();
    if (!Number.isNaN(elapsedTime)) void logSignInElapsedTime({ elapsedTime });
  });

  useEffect(() => {
    if (federationState === 'Redirecting') void goOn();
  }, [federationState, goOn]);
}

/** Leaves the start page, by default without a query, and with nothing that the Back button could return to. */
function clearAddress(query = '') {
  window.history.replaceState(null, '', `/${query}`);
  getHistory().replace('/');
}
