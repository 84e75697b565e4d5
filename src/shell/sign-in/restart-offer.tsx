/*
 * Offers two ways on while a sign-in waits for the portal: the first button starts again through
 * resetButtonClicked, and the field with the second button hands a pasted answer to
 * handleAuthCode.
 */
import { useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { webAppBaseUrl } from '#src/model/build-settings';
import { AppButton } from '#src/widgets/buttons/app-button';
import { Input } from '#src/widgets/kit-facade';
import styles from './sign-in-screen.module.css';

interface RestartOfferProps {
  resetButtonClicked: () => void;
  /**
   * False marks the field as invalid. The result comes at once, so it can't tell whether the
   * sign-in proxy accepts the answer.
   */
  handleAuthCode: (address: string) => boolean;
}

/** For who hasn't come back from the portal: another try, or the answer that the portal's page let them copy. */
export function RestartOffer({ resetButtonClicked, handleAuthCode }: RestartOfferProps) {
  const { t } = useTranslation();
  const [code, setCode] = useState('');
  const [isInvalid, setIsInvalid] = useState(false);
  const labelId = useId();

  function finish() {
    // The pasted text starts at the query, as in "?code=c&state=s#/auth/sso", and the base address
    // makes it whole. Emptying the field also disables the button, so the same answer isn't sent
    // twice.
    if (handleAuthCode(webAppBaseUrl + code.trim())) setCode('');
    else setIsInvalid(true);
  }

  return (
    <>
      <p>{t('login.system_browser.message')}</p>
      <div className={styles.buttons}>
        <AppButton variant="primary" onClick={resetButtonClicked}>
          {t('login.system_browser.button')}
        </AppButton>
      </div>
      <p id={labelId}>{t('login.system_browser.enter_auth_code_text')}</p>
      <Input
        className={styles.code}
        ariaLabelledby={labelId}
        value={code}
        onChange={({ detail }) => setCode(detail.value)}
        invalid={isInvalid}
        disableBrowserAutocorrect
        spellcheck={false}
      />
      <div className={styles.buttons}>
        <AppButton disabled={code === ''} onClick={finish}>
          {t('login.system_browser.enter_auth_code_button')}
        </AppButton>
      </div>
    </>
  );
}
