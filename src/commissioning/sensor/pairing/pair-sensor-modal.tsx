/*
 * Shows the pairing dialog for one position, or closes itself at once if pairing can't take place.
 * The outer component checks the conditions and mounts the inner one inside NfcGate, keyed by
 * position. The inner one gets its whole state from useSensorCommissioning and only draws it: an
 * instruction before a sensor is detected, then a progress view that fades in, with an error below
 * when there is one.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import type { PositionRecord } from '#src/model/records';
import { isIos, isPhoneShell } from '#src/platform/phone-shell';
import { useEventCallback } from '#src/shared/use-event-callback';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { dropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { Icon } from '#src/widgets/kit-facade';
import { NfcGate } from '../touch/nfc-gate';
import { TouchProgress } from '../touch/touch-progress';
import { TouchPrompt } from '../touch/touch-prompt';
import styles from './pair-sensor-modal.module.css';
import { useSensorCommissioning } from './use-sensor-commissioning';

interface PairSensorModalProps {
  /**
   * May be undefined, in which case the dialog draws nothing and dismisses itself.
   */
  pairingPosition?: PositionRecord;
  onDismiss: () => void;
}

export function PairSensorModal({ pairingPosition, onDismiss }: PairSensorModalProps) {
  const canPair = pairingPosition !== undefined && isPhoneShell();
  const giveUp = useEventCallback(() => {
    // Giving up outside the phone shell with a position at hand logs nothing; the message is for a
    // missing position.
    if (!pairingPosition) console.error('Missing position: ', pairingPosition);
    dropFragment();
    onDismiss();
  });
  // Dismissing has to wait for an effect, because onDismiss may set state in the parent, which
  // React doesn't allow during rendering.
  useEffect(() => {
    if (!canPair) giveUp();
  }, [canPair, giveUp]);

  return (
    canPair && (
      <NfcGate onDismiss={onDismiss}>
        {/* A touch that was meant for one position must not go on for another. */}
        <PairSensorNfcModal key={pairingPosition.Id} position={pairingPosition} onDismiss={onDismiss} />
      </NfcGate>
    )
  );
}

function PairSensorNfcModal({ position, onDismiss }: { position: PositionRecord; onDismiss: () => void }) {
  const { t } = useTranslation();
  // nfcDetectionProgress is both switch and opacity. At 0 the instruction shows. Opening the
  // connection covers 0 to 0.4 and reading the identification 0.4 to 1, so half of the reading
  // gives 0.4 + 0.6 * 0.5 = 0.7, and the progress view is drawn at 70 percent opacity.
  const { nfcDetectionProgress, progress, commissioningDone, errorMessage, close } = useSensorCommissioning(
    position,
    onDismiss,
  );
  if (isIos()) return null;

  return (
    <ResponsiveModal
      header={t('sensor.add_sensor')}
      containerTitle={t('sensor.add_sensor_with_nfc')}
      cancelText={commissioningDone ? undefined : t('common.cancel')}
      confirmButton={null}
      onDismiss={close}
    >
      <TouchPrompt pictureWidth="40%">
        {nfcDetectionProgress === 0 ? (
          <div>{t('sensor.nfc_instructions.no_nfc_register_help')}</div>
        ) : (
          <div className={styles.progress} style={{ opacity: nfcDetectionProgress }}>
            <TouchProgress
              label={commissioningDone ? '' : t('sensor.nfc_instructions.dont_move_phone')}
              description={t('sensor.commissioning.progress_bar_description')}
              value={progress.value}
              additionalInfo={progress.text && t(progress.text)}
              status={commissioningDone ? 'success' : 'in-progress'}
              resultText={t('sensor.commissioning.success_result')}
            />
          </div>
        )}
        {errorMessage && (
          <div className={styles.error}>
            <Icon name="status-warning" /> {errorMessage}
          </div>
        )}
      </TouchPrompt>
    </ResponsiveModal>
  );
}
