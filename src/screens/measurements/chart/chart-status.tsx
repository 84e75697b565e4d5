/*
 * Shows a spinner, or an error with a retry link once hasFailed is set. A retry first hands the
 * focus to the enclosing tab panel and then calls the owner's retryClicked.
 */
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Link, Spinner, StatusIndicator } from '#src/widgets/kit-facade';
import styles from './measurement-chart.module.css';

/** Stands in a chart's place while its measurements are missing. */
export function ChartStatus({ hasFailed, retryClicked }: { hasFailed: boolean; retryClicked: () => void }) {
  const { t } = useTranslation();
  const area = useRef<HTMLDivElement>(null);

  function retry() {
    // The link goes from under the focus.
    area.current?.closest<HTMLElement>('[role=tabpanel]')?.focus({ preventScroll: true });
    // Comes last, as it may swap the link for the spinner, and a focused element that leaves the
    // page loses the focus.
    retryClicked();
  }

  return (
    <div ref={area} className={styles.status} data-cy={hasFailed ? 'chart-error' : 'chart-loading'}>
      {hasFailed ? (
        <>
          <StatusIndicator type="error">{t('measurement.error_loading')}</StatusIndicator>
          <Link onFollow={retry}>{t('measurement.retry')}</Link>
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
