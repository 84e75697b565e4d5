/*
 * Draws the header band of the sign-in pages from the brand's colour and picture, around whatever
 * the parent puts inside, such as the CloudLogo.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { useAppContext } from '#src/context/app-context';
import { useIsMobile } from '#src/store/use-is-mobile';
import styles from './landing-band.module.css';
import cloudLogo from './pictures/cloud-logo.svg?no-inline';
import landing from './pictures/landing.svg?no-inline';

/** The picture that greets people until they are signed in. A brand may bring its own. */
export function LandingBand({ className, children }: { className?: string; children?: ReactNode }) {
  const { brandConfig } = useAppContext();
  const isMobile = useIsMobile();
  const backgroundColor = brandConfig.welcomePageHeaderBackgroundColor;
  // Only a null or undefined brand picture gives way to the bundled one. The quotes keep an
  // address with brackets or spaces in one piece.
  const backgroundImage = `url("${brandConfig.welcomePageHeaderBackgroundImg ?? landing}")`;
  return (
    <header
      className={clsx(styles.band, isMobile && styles.mobile, className)}
      style={{ backgroundColor, backgroundImage }}
    >
      {children}
    </header>
  );
}

export function CloudLogo({ alt }: { alt: string }) {
  return <img className={styles['cloud-logo']} src={cloudLogo} alt={alt} />;
}
