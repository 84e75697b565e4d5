/*
 * Explains a position's state: that its sensor is offline, that an anomaly was detected, or both.
 * `getCommentaryData` decides which of these apply, and `Commentary` renders them for both views.
 * The desktop box is always there, with the state badge and the transition buttons beside the
 * text, while the mobile one appears only when there is something to explain. Each view hands in
 * its own wording for the offline message.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { TranslatedText } from '#src/i18n/translated-text';
import type { PositionRecord, SensorRecord } from '#src/model/records';
import type { AssetStateTransition } from '#src/model/wire-records';
import { AssetStateBadge } from '#src/widgets/asset-state/asset-state-badge';
import { ExternalLink } from '#src/widgets/buttons/external-link';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { getCommentaryData } from './commentary-data';
import { ModelStatusList } from './model-status-list';
import { StateTransitionButtons } from './state-transition-buttons';
import styles from './transitions.module.css';

interface CommentaryBoxProps {
  position: PositionRecord;
  /**
   * Optional, as a position may have no sensor paired with it.
   */
  sensor?: SensorRecord;
  /** The transition to explain. */
  transition?: AssetStateTransition;
}

/** A position's state on the desktop: what it is, how it came about, and what to do about it. */
export function CommentaryBox(props: CommentaryBoxProps) {
  const { position } = props;
  // The translation itself marks which part is bold here; on the phone the whole text is.
  const offlineText = (
    <TranslatedText i18nKey="commentary_box.sensor_offline_desktop" components={{ b: <b /> }} />
  );
  // The key remounts the buttons when another position is shown, so that no state inside them
  // carries over.
  return (
    <ContentPanel className={styles.panel} data-cy="commentary-box-panel">
      <div className={styles.columns}>
        <AssetStateBadge
          assetState={position.State}
          connectivityState={position.ConnectivityState}
          showSensorPairingHint
        />
        <div className={styles.middle} data-cy="commentary-box">
          <Commentary {...props} offlineText={offlineText} />
        </div>
        <StateTransitionButtons key={position.Id} asset={position} />
      </div>
    </ContentPanel>
  );
}

/** On the phone the state stands in the header, and this only where there is something to explain. */
export function CommentaryBoxMobile(props: CommentaryBoxProps) {
  const { t } = useTranslation();
  // Asks the same question as `Commentary` does, but before the panel is drawn. Leaving it to
  // `Commentary` alone would put an empty panel on the screen.
  const { isSensorOffline, isAnomalyDetected } = getCommentaryData(
    props.position,
    props.sensor,
    props.transition,
  );
  return (
    (isSensorOffline || isAnomalyDetected) && (
      <ContentPanel noMargin data-cy="commentary-box">
        <Commentary {...props} offlineText={<b>{t('commentary_box.sensor_offline_mobile')}</b>} />
      </ContentPanel>
    )
  );
}

/**
 * Must be given the same position, sensor and transition as the check in `CommentaryBoxMobile`, or
 * the two could disagree on whether there is anything to say.
 */
function Commentary({
  position,
  sensor,
  transition,
  offlineText,
}: CommentaryBoxProps & { offlineText: ReactNode }) {
  const { t } = useTranslation();
  // The link is a translation key rather than an address, so each language can lead to its own
  // page.
  const { helpLinks } = useAppContext().brandConfig;
  const { isSensorOffline, isAnomalyDetected, lastMeasurementTime, stateTransitionTime, modelStatus } =
    getCommentaryData(position, sensor, transition);
  // Matters on the desktop, where the box stays and only its middle column is empty.
  if (!isSensorOffline && !isAnomalyDetected) return null;
  // The two parts don't exclude each other: a sensor can go offline after an anomaly, and then the
  // offline message stands first. Only a transition to `ALARM` is called an alarm; any other, or
  // none at all, reads as a warning. Both times are left out when they aren't known.
  return (
    <div className={styles.commentary}>
      {isSensorOffline && (
        <div data-cy="offline-message">
          {offlineText}{' '}
          {lastMeasurementTime && t('commentary_box.last_measurement', { dateTime: lastMeasurementTime })}{' '}
          <ExternalLink href={t(helpLinks.deviceTroubleshootingTrl)} />
        </div>
      )}
      {isAnomalyDetected && (
        <div>
          <div data-cy="anomaly-message">
            <b>{t(transition?.NewState === 'ALARM' ? 'commentary_box.alarm' : 'commentary_box.warning')}</b>
            <ModelStatusList modelStatus={modelStatus} />
          </div>
          {stateTransitionTime && (
            <div className={styles.time} data-cy="detection-time">
              {stateTransitionTime}
            </div>
          )}
        </div>
      )}
    </div>
  );
}
