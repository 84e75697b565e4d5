/*
 * Tells the user, below the gateways already found, that the search is still going on.
 */
import { useTranslation } from 'react-i18next';
import { Spinner } from '#src/widgets/kit-facade';
import styles from './screens.module.css';

export function ScanningIndicator() {
  const { t } = useTranslation();
  return (
    <div className={styles.scanning}>
      <Spinner />
      {t('gateway.commissioning.scanning')}
    </div>
  );
}
