/*
 * Turns the address that the page was opened with into something the app can take: a link to the
 * other of two hosts, or the same query and hash as text in a read-only field with a copy button.
 * The page doesn't finish the sign-in itself. Link and text differ only in the host and in the
 * mark that toReturnLink adds.
 */
import { clsx } from 'clsx';
import { type ComponentRef, useId, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { buildSettings, webAddressOfHost } from '#src/model/build-settings';
import { useIsMobile } from '#src/store/use-is-mobile';
import { AppButton } from '#src/widgets/buttons/app-button';
import { Input, Popover, StatusIndicator } from '#src/widgets/kit-facade';
import { isRedirectButtonUrl, redirectPath } from './answer-address';
import styles from './finish-sign-in-page.module.css';
import { CloudLogo, LandingBand } from './landing-band';

/**
 * For a portal's answer that this page didn't ask for: it belongs to the app on this phone, which can take it as
 * a link or as text.
 */
export function FinishSignInPage() {
  const { t } = useTranslation();
  // Without the host: RestartOffer puts the web app's base address in front of such a text again.
  const answer = window.location.search + window.location.hash;
  const isMobile = useIsMobile();
  const instruction = t('welcome.finish_sign_in.additional_instruction');
  const instructionId = useId();
  const field = useRef<ComponentRef<typeof Input>>(null);
  // True from the start, so the popover shows the instruction only after a copy has failed.
  const [hasCopied, setHasCopied] = useState(true);

  async function copy() {
    try {
      await navigator.clipboard.writeText(answer);
      setHasCopied(true);
    } catch {
      setHasCopied(false);
      // The clipboard can be refused, for want of permission for example: the text is then
      // selected, ready to be copied by hand.
      field.current?.select();
    }
  }

  return (
    <div className={clsx(styles.page, isMobile && styles.mobile)}>
      <LandingBand>
        <CloudLogo alt="Kelvra" />
      </LandingBand>
      <main className={styles.body} data-cy="finish-sign-in-screen">
        <h1 className={styles.title}>{t('welcome.finish_sign_in.title')}</h1>
        <p>{t('welcome.finish_sign_in.description')}</p>
        <AppButton variant="primary" href={toReturnLink(answer)}>
          {t('welcome.finish_sign_in.button')}
        </AppButton>
        <p id={instructionId}>{instruction}</p>
        <div className={styles.answer}>
          <Input
            ref={field}
            ariaLabelledby={instructionId}
            value={answer}
            readOnly
            autoFocus
            disableBrowserAutocorrect
            spellcheck={false}
          />
          <Popover
            triggerType="custom"
            position="top"
            dismissButton={false}
            content={
              hasCopied ? (
                <StatusIndicator type="success">
                  {t('welcome.finish_sign_in.copy_auth_code_success')}
                </StatusIndicator>
              ) : (
                instruction
              )
            }
          >
            <AppButton iconName="copy" onClick={copy}>
              {t('welcome.finish_sign_in.copy_auth_code_button')}
            </AppButton>
          </Popover>
        </div>
      </main>
    </div>
  );
}

/** A phone opens the app for links to either host, but only when they leave the host of the page. */
function toReturnLink(answer: string): string {
  // On webAppHost the link goes to signInHost, and from any other host to webAppHost. The hash
  // comes last, so the mark lands in it: "?code=c#/auth/sso" becomes "?code=c#/auth/sso/redirect".
  // An answer that has the mark already gets no second one.
  const { webAppHost, signInHost } = buildSettings;
  const link = webAddressOfHost(window.location.host === webAppHost ? signInHost : webAppHost) + answer;
  return isRedirectButtonUrl(link) ? link : link + redirectPath;
}
