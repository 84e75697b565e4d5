import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { getHistory } from '#src/routing/hash-history';
import { topRoutes } from '#src/routing/routes';
import { selectSavedProject } from '#src/store/selectors';
import { useAppSelector } from '#src/store/store';
import { usePageView } from '#src/telemetry/use-page-view';
import { rescueFocus } from '#src/widgets/lost-focus';
import { Spacer } from '#src/widgets/panels/spacer';
import { revokeSession } from './revoke-session';
import { signInContext } from './sign-in-context';
import { SignInScreen } from './sign-in-screen';

/** Ends the session, and offers the way back. */
export function SignOutPage() {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const savedProject = useAppSelector(selectSavedProject);
  // A project that was added by hand has neither before its first sign-in.
  const lastSignIn = [savedProject?.Name, savedProject?.Account].filter(Boolean).join(' - ');
  const isSignedIn = useAppSelector(({ identity }) => Boolean(identity.sessionToken));
  usePageView('signOut');

  // biome-ignore lint/correctness/useExhaustiveDependencies: only the session that this page finds is meant.
  useEffect(() => {
    if (!window.history.state?.isSignedOut) {
      window.history.replaceState({ ...window.history.state, isSignedOut: true }, '');
      void revokeSession();
    } else if (isSignedIn) {
      // The browser has loaded this page again, and another tab has signed in meanwhile.
      getHistory().replace('/');
    }
  }, []);

  function signBackIn() {
    signInContext.reason = 'sign_out';
    // In place of this page: a later step back to it would sign the user out again.
    getHistory().replace('/');
  }

  return (
    <SignInScreen
      data-cy="sign-out-screen"
      showFallbackBrand
      signInButtonText={t('login.sign_back_in')}
      signInClbk={signBackIn}
      projectPageClbk={() => getHistory().replace(topRoutes.projects.url())}
      description={
        <>
          {t(brandConfig.productDescriptionTrl)}
          <Spacer height={2} />
          {/* The focus went with the program. Here it reads out what has happened. */}
          <div ref={rescueFocus} style={{ outline: 'none' }}>
            {t('login.sign_out_description', { product: t(brandConfig.brandLoginNameTrl) })}
          </div>
          {lastSignIn && (
            <p>
              {t('projects.last_sign_in')}
              <br />
              <b>{lastSignIn}</b>
            </p>
          )}
        </>
      }
    />
  );
}
