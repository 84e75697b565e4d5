import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { isSameUserConfig } from '../../model/project-identity';
import { getHistory } from '../../routing/hash-history';
import { currentSession } from '../../store/session';
import { signOut } from '../../store/slices/identity';
import { useAppDispatch, useAppSelector } from '../../store/store';
import { usePageView } from '../../telemetry/use-page-view';
import { useAppContext } from '../context/app-context';
import { Spacer } from '../widgets/spacer';
import { revokeSession } from './revoke-session';
import { signInContext } from './sign-in-context';
import { SignInScreen } from './sign-in-screen';

/** Ends the session, and offers the ways back. */
export function SignOutPage() {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const dispatch = useAppDispatch();
  const savedProject = useAppSelector(({ projects, userConfig }) =>
    projects.find(({ UserConfig }) => isSameUserConfig(UserConfig, userConfig)),
  );
  usePageView('signOut');

  useEffect(() => {
    const session = currentSession();
    revokeSession().then(() => {
      // With an unreachable proxy that takes seconds: the user may have signed in again.
      if (session === currentSession()) dispatch(signOut());
    });
  }, [dispatch]);

  function leaveFor(address: string) {
    dispatch(signOut());
    getHistory().push(address);
  }

  function signBackIn() {
    signInContext.reason = 'sign_out';
    leaveFor('/');
  }

  return (
    <SignInScreen
      data-cy="sign-out-screen"
      showFallbackBrand
      signInButtonText={t('login.sign_back_in')}
      signInClbk={signBackIn}
      projectPageClbk={() => leaveFor('/projects')}
      description={
        <>
          {t(brandConfig.productDescriptionTrl)}
          <Spacer height={2} />
          {t('login.sign_out_description', { product: t(brandConfig.brandLoginNameTrl) })}
          {savedProject && (
            <p>
              {t('projects.last_sign_in')}
              <br />
              <b>
                {savedProject.Name} - {savedProject.Account}
              </b>
            </p>
          )}
        </>
      }
    />
  );
}
