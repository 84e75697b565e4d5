/*
 * Draws the card that both the sign-in gate and the sign-out page fill with their own description
 * and button. The brand from the app context and the width of the device decide what surrounds it.
 * What the screen doesn't use itself goes on to SignInActions, apart from loading, which also
 * holds back the footer's links.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { useIsMobile } from '#src/store/use-is-mobile';
import { LandingBand } from './landing-band';
import { SignInActions, type SignInActionsProps } from './sign-in-actions';
import styles from './sign-in-screen.module.css';
import { WelcomeFooter } from './welcome-footer';

export interface SignInScreenProps extends SignInActionsProps {
  'data-cy': string;
  description: ReactNode;
  /** Small print at the end of the card. */
  footer?: ReactNode;
  /** Shows a brand that is only a stand-in too. */
  showFallbackBrand?: boolean;
}

/** The card with the product's name that people see until they are signed in. */
export function SignInScreen({
  'data-cy': dataCy,
  description,
  footer,
  showFallbackBrand = false,
  ...actions
}: SignInScreenProps) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const isMobile = useIsMobile();
  const name = t(brandConfig.brandLoginNameTrl);
  // With a fallback brand and no showFallbackBrand this is false: name, icon and description stay
  // in the page but get the hidden class, and the brand's background is left out.
  const isBrandShown = showFallbackBrand || !brandConfig.isFallbackConfig;
  // Undefined on a phone, for a hidden brand, or when the brand has no picture. On wide screens
  // LandingBand then fills the band instead.
  const background = isBrandShown && !isMobile ? brandConfig.welcomeScreenBackground : undefined;
  return (
    <div
      className={clsx(styles.frame, isMobile && styles.mobile)}
      style={background ? { backgroundImage: `url("${background}")` } : undefined}
      data-cy={dataCy}
    >
      {!isMobile && <div className={styles.band}>{!background && <LandingBand />}</div>}
      <main className={styles.card}>
        <div className={clsx(!isBrandShown && styles.hidden)}>
          <img className={styles.icon} src={brandConfig.productIconInvertedImg} alt={name} />
          <h1 className={styles.name} data-cy="welcome-message">
            {name}
          </h1>
          <div className={styles.description}>{description}</div>
        </div>
        <SignInActions {...actions} />
        {footer && <div className={styles.footer}>{footer}</div>}
      </main>
      <WelcomeFooter displayBadges={isMobile} displayLinks={!actions.loading} />
    </div>
  );
}
