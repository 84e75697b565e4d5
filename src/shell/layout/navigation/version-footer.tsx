/*
 * Draws the foot of both menus: a logo if the brand's configuration asks for it, the version and a
 * link to the legal page.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { getShortAppVersion } from '#src/platform/platform-info';
import { routes } from '#src/routing/routes';
import { PoweredByLogo } from '../../sign-in/powered-by-logo';
import styles from './version-footer.module.css';

/** Which program this is, at the end of every menu. */
export function VersionFooter({
  imageStyle,
  onLeave,
}: {
  /**
   * Passed on to the logo: the desktop's column asks for light, the phone's panel for dark.
   */
  imageStyle: 'dark' | 'light';
  /**
   * Called when the legal link is followed, so that a menu lying over the page can close. Left out
   * where the menu stays open beside it.
   */
  onLeave?: () => void;
}) {
  const { t } = useTranslation();
  const { displayPoweredByKelvra } = useAppContext().brandConfig;
  return (
    <footer className={styles.footer}>
      {displayPoweredByKelvra && <PoweredByLogo size="medium" margin="medium" imageStyle={imageStyle} />}
      <div className={styles.line}>
        <span>
          {t('common.version')} {getShortAppVersion()}
        </span>
        <a href={`#${routes.legal.url()}`} onClick={onLeave}>
          {t('navigation.legal_about')}
        </a>
      </div>
    </footer>
  );
}
