/*
 * Shows the brand's landing band, a message on how to get to a project, and the footer. What the
 * message offers depends on the platform: in a browser it is plain text, while in the phone shell
 * it contains a button that swaps message and picture for the manual sign-in. That one piece of
 * state lives in the page, and the brand's configuration supplies names and pictures.
 */
import { clsx } from 'clsx';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import { TranslatedText } from '#src/i18n/translated-text';
import { isPhoneShell } from '#src/platform/phone-shell';
import { useIsMobile } from '#src/store/use-is-mobile';
import { usePageView } from '#src/telemetry/use-page-view';
import { CloudLogo, LandingBand } from './landing-band';
import { ManualSignIn } from './manual-sign-in';
import clickedLink from './pictures/clicked-link.svg?no-inline';
import { WelcomeFooter } from './welcome-footer';
import styles from './welcome-page.module.css';

/** Greets whoever has no project yet, and tells where to get one. */
export function WelcomePage() {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const isMobile = useIsMobile();
  // Goes only from false to true, and only by the button in the phone shell's message. Nothing
  // here leads back to the message until the page is mounted anew.
  const [isEnteringLink, setIsEnteringLink] = useState(false);
  usePageView('welcome');
  // The platform is passed as an argument because a hook must not be called conditionally.
  useAllowInAppUpdate(isPhoneShell());

  const brandName = t(brandConfig.brandNameTrl);
  const productNameShort = t(brandConfig.brandShortNameTrl);

  // The tag named a in the translated message is drawn as a button, since it changes this page's
  // state and leads to no address. Its label comes from the translation, so the element is given
  // no text here.
  return (
    <div className={clsx(styles.page, isMobile && styles.mobile)} data-cy="welcome-page">
      <LandingBand className={styles.band}>
        <BrandPictures />
        <CloudLogo alt="Kelvra logo" />
        {brandConfig.productIconImg && (
          <img className={styles['product-icon']} src={brandConfig.productIconImg} alt={brandName} />
        )}
        <h1 className={styles.name}>{brandName}</h1>
        <p className={styles.description}>{t(brandConfig.productDescriptionTrl)}</p>
      </LandingBand>

      <main className={styles.body}>
        {isEnteringLink ? (
          <ManualSignIn />
        ) : (
          <>
            <p data-cy="welcome-message">
              {isPhoneShell() ? (
                <TranslatedText
                  i18nKey="welcome.manual_sign_in.description"
                  values={{ productNameShort }}
                  components={{
                    a: (
                      <button
                        type="button"
                        className={styles['enter-link']}
                        onClick={() => setIsEnteringLink(true)}
                      />
                    ),
                  }}
                />
              ) : (
                t('welcome.description', { productNameShort })
              )}
            </p>
            <img
              className={styles['clicked-link']}
              src={clickedLink}
              alt={t('login.welcome_description', { productNameShort })}
            />
          </>
        )}
      </main>
      <WelcomeFooter displayBadges />
    </div>
  );
}

/** What a brand adds to the landing picture. */
function BrandPictures() {
  // Both pictures are optional, and the top one is also dropped on a mobile layout. A brand with
  // both shows two on a wide screen and only the bottom one on a mobile.
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const isMobile = useIsMobile();
  const { brandNameTrl, welcomePageHeaderBackgroundTopImg: top } = brandConfig;
  const bottom = brandConfig.welcomePageHeaderBackgroundBottomImg;
  return (
    <>
      {top && !isMobile && <img className={styles['top-picture']} src={top} alt={t(brandNameTrl)} />}
      {bottom && <img className={styles['bottom-picture']} src={bottom} alt={t(brandNameTrl)} />}
    </>
  );
}
