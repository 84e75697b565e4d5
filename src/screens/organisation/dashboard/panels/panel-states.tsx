/*
 * Holds what the panels share for showing trouble or emptiness: two notices to render in place of
 * content, and a hook that gives charts the same two texts as props.
 */
import { clsx } from 'clsx';
import { useTranslation } from 'react-i18next';
import { toKitLoadStatus } from '#src/shared/request-status';
import { Icon } from '#src/widgets/kit-facade';
import type { WidgetStatus } from '../data/dashboard-data';
import styles from './panels.module.css';

export function DashboardError() {
  const { t } = useTranslation();
  return (
    <div className={clsx(styles.notice, styles.error)}>
      <span>
        <Icon name="status-negative" variant="error" /> {t('dashboard.components.common.error')}
      </span>
    </div>
  );
}

export function DashboardEmpty() {
  const { t } = useTranslation();
  return <div className={styles.notice}>{t('dashboard.components.common.empty')}</div>;
}

/** Tells a chart of the kit its panel's state, and in which words to show it. */
export function useChartStatusProps(status: WidgetStatus) {
  const { t } = useTranslation();
  // The chart shows empty when the report has no data, and noMatch when there is data but the
  // filter hides all of it.
  return {
    statusType: toKitLoadStatus(status),
    loadingText: t('common.loading'),
    errorText: t('dashboard.components.common.error'),
    empty: t('dashboard.components.common.empty'),
    noMatch: t('dashboard.components.common.no_match'),
  };
}
