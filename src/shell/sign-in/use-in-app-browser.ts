import { useEffect, useRef } from 'react';
import { getPhoneShell, type InAppBrowserWindow } from '#src/platform/phone-shell';
import { logSignInElapsedTime, logSignInFailed, logSignInFinished } from '#src/telemetry/log/sign-in-events';
import { parseAuthResponse } from './answer-address';
import type { SsoFederation, StartedSignIn } from './use-sso-federation';

/** Without an address bar, with nobody signed in to the portal yet, and closed by the phone's Back button. */
const browserOptions = 'location=no,clearcache=yes,clearsessioncache=yes,hardwareback=no';

/** Shows the portal in the browser above the app and watches for the answer among the addresses it loads. */
export function useInAppBrowser({ processAuthCode, setFederationState, setErrorMessageKey }: SsoFederation) {
  const waiting = useRef<InAppBrowserWindow>(undefined);
  useEffect(() => () => waiting.current?.close(), []);

  function openPortal({ redirectUrl, federationData }: StartedSignIn) {
    setFederationState('Redirecting');
    const browser = getPhoneShell()?.inAppBrowser?.open(redirectUrl, '_blank', browserOptions);
    if (!browser) {
      fail();
      return;
    }
    waiting.current = browser;
    /** Only the first event that ends the wait has a say; closing the browser is one too. */
    const endWait = () => {
      const isWaiting = waiting.current === browser;
      if (isWaiting) waiting.current = undefined;
      return isWaiting;
    };

    let startedAt: number | undefined;
    browser.addEventListener('loadstart', async ({ url }) => {
      startedAt ??= Date.now();
      const answer = parseAuthResponse(url);
      if (!answer || !endWait()) return;
      const elapsedTime = Date.now() - startedAt;
      console.info(`SSO flow took: ${elapsedTime} ms`);
      if (await processAuthCode(answer, federationData, 'default')) {
        void logSignInFinished({ signInFlowType: 'default' });
        void logSignInElapsedTime({ elapsedTime });
      } else {
        void logSignInFailed({ stage: 'PROCESS_AUTH_CODE', signInFlowType: 'default' });
      }
      browser.close();
    });
    browser.addEventListener('loaderror', () => {
      if (!endWait()) return;
      fail();
      browser.close();
    });
    browser.addEventListener('exit', () => {
      if (endWait()) setFederationState('Initial');
    });
  }

  function fail() {
    void logSignInFailed({ stage: 'BROWSER_FAILURE', signInFlowType: 'default' });
    setErrorMessageKey('login.iab_loaderror');
    setFederationState('Error');
  }

  return { openPortal };
}
