import { type ReactNode, useEffect } from 'react';
import { legacyCredentialsKey } from '#src/model/app-config';
import { getHistory } from '#src/routing/hash-history';
import { secureStorage } from '#src/store/secure-storage';
import { useAppSelector } from '#src/store/store';
import { signInContext } from './sign-in-context';
import { SignInGate } from './sign-in-gate';
import { useInAppBrowser } from './use-in-app-browser';
import { useSignInStart } from './use-sign-in-start';
import { useSsoFederation } from './use-sso-federation';
import { useSystemBrowser } from './use-system-browser';

interface PhoneSignInProps {
  projectSwitchDisplayed: boolean;
  children: ReactNode;
}

/** Signs in through a browser beside the app: the app's own one or, where the project asks for it, the phone's. */
export function PhoneSignIn({ projectSwitchDisplayed, children }: PhoneSignInProps) {
  const federation = useSsoFederation();
  const { startSSO, processAuthCode, resetFederationFlow, isAuthenticated } = federation;
  const stage = useAppSelector(({ userConfig }) => userConfig.stage);
  const inAppBrowser = useInAppBrowser(federation);
  const systemBrowser = useSystemBrowser(federation);
  useSignInStart(federation, start, projectSwitchDisplayed);

  async function start() {
    if (secureStorage.isInitialized()) void secureStorage.remove(legacyCredentialsKey);
    const started = await startSSO();
    if (!started) return;
    if (stage === 'mock') await processAuthCode({}, started.federationData, 'default');
    else if (started.projectConfig?.switchToSystemBrowser) systemBrowser.openPortal(started);
    else inAppBrowser.openPortal(started);
  }

  function restart(reason: typeof signInContext.reason) {
    signInContext.reason = reason;
    resetFederationFlow();
  }

  // The task switcher shows the app's last picture.
  useEffect(() => {
    window.hideScreenPlugin?.setHideScreenInBackground(!isAuthenticated);
  }, [isAuthenticated]);

  return (
    <SignInGate
      federation={federation}
      // The usage reports count a restart in the app's own browser as an automatic one.
      restart={() => restart(systemBrowser.isInUse ? 'error_restart' : 'auto')}
      showResetButton={systemBrowser.showResetButton}
      resetButtonClicked={() => restart('manual_restart')}
      handleAuthCode={systemBrowser.handleAuthCode}
      // The app has no address bar in which a mistyped link could be put right.
      onSwitchProject={() => getHistory().push('/welcome')}
    >
      {children}
    </SignInGate>
  );
}
