import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../../context/app-context';
import { getShortAppVersion } from '../../../platform/platform-info';
import { PoweredByLogo } from '../../sign-in/powered-by-logo';
import styles from './version-footer.module.css';

/** Which program this is, at the end of every menu. */
export function VersionFooter({ imageStyle }: { imageStyle: 'dark' | 'light' }) {
  const { t } = useTranslation();
  const { displayPoweredByKelvra } = useAppContext().brandConfig;
  return (
    <footer className={styles.footer}>
      {displayPoweredByKelvra && <PoweredByLogo size="medium" margin="medium" imageStyle={imageStyle} />}
      <div>
        {t('common.version')} {getShortAppVersion()}
      </div>
    </footer>
  );
}
