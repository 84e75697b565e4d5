import { useTranslation } from 'react-i18next';
import { Link, Spinner, StatusIndicator } from '#src/widgets/kit-facade';
import styles from './measurement-chart.module.css';

/** Stands in a chart's place while its measurements are missing. */
export function ChartStatus({ hasFailed, retryClicked }: { hasFailed: boolean; retryClicked: () => void }) {
  const { t } = useTranslation();
  return (
    <div className={styles.status} data-cy={hasFailed ? 'chart-error' : 'chart-loading'}>
      {hasFailed ? (
        <>
          <StatusIndicator type="error">{t('measurement.error_loading')}</StatusIndicator>
          <Link onFollow={retryClicked}>{t('measurement.retry')}</Link>
        </>
      ) : (
        <>
          <Spinner />
          {t('measurement.loading')}
        </>
      )}
    </div>
  );
}
