import { useTranslation } from 'react-i18next';
import { Button } from '../kit-facade';
// Part of the program: what fails is often the network, and then no file comes any more.
import crash from './crash.svg?inline';
import styles from './crash-page.module.css';

/**
 * Stands in for what failed, and needs nothing that may have failed with it. So it brings its own English, and
 * the kit's button: the program's asks the store whether it is on a phone.
 */
export function CrashPage() {
  const { t } = useTranslation();
  const title = t('errors.app_crash_title', "Can't load the page");
  return (
    <div className={styles.page}>
      <h1 className={styles.title}>{title}</h1>
      <img className={styles.picture} src={crash} alt={title} />
      <p className={styles.help}>
        {t('errors.app_crash_help', 'Something went wrong while loading the page. Try reloading.')}
      </p>
      <Button className={styles.reload} variant="primary" href="/">
        {t('errors.app_crash_reload', 'Reload page')}
      </Button>
    </div>
  );
}
