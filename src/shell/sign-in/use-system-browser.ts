import { useEffect, useRef, useState } from 'react';
import { useAppContext } from '#src/context/app-context';
import { getPhoneShell } from '#src/platform/phone-shell';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useAppSelector } from '#src/store/store';
import {
  logSignInElapsedTime,
  logSignInFinished,
  type SignInFlowType,
} from '#src/telemetry/log/sign-in-events';
import { isRedirectButtonUrl, parseAuthResponse } from './answer-address';
import type { FederationData } from './federation-storage';
import type { SsoFederation, StartedSignIn } from './use-sso-federation';

const systemBrowserResetDelay = 3000;

/**
 * Shows the portal in the phone's own browser. The answer comes back as a link into the app, or the user brings
 * it along as text. Whoever doesn't come back with one may start again.
 */
export function useSystemBrowser({ federationState, setFederationState, processAuthCode }: SsoFederation) {
  const { deepLinking } = useAppContext();
  const isInUse = useAppSelector(({ projectConfig }) => projectConfig?.switchToSystemBrowser === true);
  const isWaiting = isInUse && federationState === 'Redirecting';
  const [showResetButton, setShowResetButton] = useState(false);
  const attempt = useRef<{ federationData: FederationData; startedAt: number }>(undefined);
  const attemptCounter = useRef(0);

  function openPortal({ redirectUrl, federationData }: StartedSignIn) {
    attempt.current = { federationData, startedAt: Date.now() };
    attemptCounter.current += 1;
    setFederationState('Redirecting');
    getPhoneShell()?.inAppBrowser?.open(redirectUrl, '_system');
  }

  /** Tells whether the address carries an answer, before the answer has proved good. */
  function complete(address: string, signInFlowType: SignInFlowType): boolean {
    const answer = parseAuthResponse(address);
    if (!answer || !attempt.current) return false;
    const { federationData, startedAt } = attempt.current;
    // A second tap on the way back must not spoil the first one's sign-in.
    attempt.current = undefined;
    setShowResetButton(false);
    processAuthCode(answer, federationData, signInFlowType).then((isSignedIn) => {
      if (!isSignedIn) return;
      const elapsedTime = Date.now() - startedAt;
      void logSignInFinished({ signInFlowType });
      void logSignInElapsedTime({ elapsedTime, attemptCounter: attemptCounter.current });
      attemptCounter.current = 0;
    });
    return true;
  }

  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setShowResetButton(true), systemBrowserResetDelay);
    return () => {
      clearTimeout(timer);
      setShowResetButton(false);
    };
  }, [isWaiting]);

  const handleDeepLink = useEventCallback((address: string) => {
    complete(address, isRedirectButtonUrl(address) ? 'button' : 'default');
  });
  useEffect(() => {
    if (!isWaiting) return;
    deepLinking.addDeepLinkListener(handleDeepLink);
    return () => deepLinking.removeDeepLinkListener(handleDeepLink);
  }, [isWaiting, deepLinking, handleDeepLink]);

  return {
    isInUse,
    openPortal,
    showResetButton,
    handleAuthCode: (address: string) => complete(address, 'code'),
  };
}
