import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { AppButton } from '#src/widgets/buttons/app-button';
import { FormErrorHint } from '#src/widgets/fields/form-error-hint';
import { Spinner } from '#src/widgets/kit-facade';
import { RestartOffer } from './restart-offer';
import styles from './sign-in-screen.module.css';

export interface SignInActionsProps {
  /** A sign-in is under way. */
  loading?: boolean;
  /** Offers to start the sign-in that is under way again, or to end it by hand. */
  showResetButton?: boolean;
  resetButtonClicked?: () => void;
  /** Takes the portal's answer as an address, and tells whether it is one. */
  handleAuthCode?: (address: string) => boolean;
  signInButtonText: string;
  signInClbk?: () => void;
  projectPageClbk?: () => void;
  errorMessageKey?: string;
  /** Leads away from a project that may be the wrong one. */
  onSwitchProject?: () => void;
}

/** How the sign-in goes, and what the user can do about it. */
export function SignInActions({
  loading = false,
  showResetButton = false,
  resetButtonClicked,
  handleAuthCode,
  signInButtonText,
  signInClbk,
  projectPageClbk,
  errorMessageKey,
  onSwitchProject,
}: SignInActionsProps) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const isPaused = usePauseAfterError(errorMessageKey);

  if (loading && showResetButton && resetButtonClicked && handleAuthCode) {
    return <RestartOffer resetButtonClicked={resetButtonClicked} handleAuthCode={handleAuthCode} />;
  }
  if (loading) {
    return (
      <div role="status" className={styles.waiting}>
        <Spinner size="large" />
        <p>{t('login.loading_message')}</p>
      </div>
    );
  }
  if (!signInClbk) return null;
  return (
    <>
      <div className={styles.buttons}>
        <AppButton variant="primary" disabled={isPaused} onClick={signInClbk}>
          {signInButtonText}
        </AppButton>
        {projectPageClbk && (
          <AppButton data-cy="select-new-project" onClick={projectPageClbk}>
            {t('projects.new_project')}
          </AppButton>
        )}
        {onSwitchProject && (
          <AppButton data-cy="switch-project" onClick={onSwitchProject}>
            {t('login.switch_project')}
          </AppButton>
        )}
      </div>
      {errorMessageKey && (
        <div role="alert">
          <FormErrorHint className={styles.error}>
            {t(errorMessageKey, { product: t(brandConfig.brandLoginNameTrl) })}
          </FormErrorHint>
        </div>
      )}
    </>
  );
}

/** Time to read the message, and to keep an impatient finger from a service in trouble. */
const errorPause = 5000;

function usePauseAfterError(errorMessageKey: string | undefined): boolean {
  const [isPaused, setIsPaused] = useState(false);
  useEffect(() => {
    if (!errorMessageKey) return;
    setIsPaused(true);
    const timer = setTimeout(() => setIsPaused(false), errorPause);
    return () => clearTimeout(timer);
  }, [errorMessageKey]);
  return isPaused;
}
