/*
 * Decides whether a chart can be shown, and renders what stands in its place if not.
 * `getChartStatus` derives the flags from the data and the status; the container takes them
 * together with the texts, and `StatusContent` picks the message.
 */
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { emitEvent } from '#src/kit/core/events/component-event';
import { InternalStatusIndicator } from '#src/kit/display/status/status-indicator/status-indicator';
import { InternalLink } from '#src/kit/display/text/link/link';
import type { ChartStatusProps, ChartStatusType } from './chart-props';
import styles from './frame.module.css';

export interface ChartStatus {
  isEmpty: boolean;
  /** There is data, but the filter hides it. */
  isNoMatch: boolean;
  /**
   * False while loading or after an error, even if there is data.
   */
  showChart: boolean;
}

/** Says why there is no chart. It is always there, so that screen readers hear what comes to stand in it. */
export function ChartStatusContainer(props: ChartStatusProps & ChartStatus) {
  return (
    <div className={styles.status} aria-live="polite" aria-atomic="true">
      {!props.showChart && <StatusContent {...props} />}
    </div>
  );
}

export function getChartStatus(
  externalData: readonly unknown[],
  visibleData: readonly unknown[],
  statusType: ChartStatusType = 'finished',
): ChartStatus {
  // Three series of which the filter hides all are both empty and no match; with no series at all
  // the chart is just empty.
  const isEmpty = visibleData.length === 0;
  return {
    isEmpty,
    isNoMatch: isEmpty && externalData.length > 0,
    showChart: statusType === 'finished' && !isEmpty,
  };
}

function StatusContent({ statusType, onRecoveryClick, ...props }: ChartStatusProps & ChartStatus) {
  const i18n = useKitI18n('[charts]');
  if (statusType === 'loading') {
    return (
      <InternalStatusIndicator type="loading">
        {i18n('loadingText', props.loadingText)}
      </InternalStatusIndicator>
    );
  }
  // Loading and error take precedence; only a finished chart gets to the two messages about
  // missing data.
  if (statusType !== 'error')
    return <div className={styles.empty}>{props.isNoMatch ? props.noMatch : props.empty}</div>;

  const recoveryText = i18n('recoveryText', props.recoveryText);
  return (
    <span>
      <InternalStatusIndicator type="error">{i18n('errorText', props.errorText)}</InternalStatusIndicator>{' '}
      {recoveryText && onRecoveryClick && (
        <InternalLink
          variant="recovery"
          onFollow={(event) => {
            // The link works as a button here, so its own navigation is cancelled.
            event.preventDefault();
            emitEvent(onRecoveryClick, null);
          }}
        >
          {recoveryText}
        </InternalLink>
      )}
    </span>
  );
}
