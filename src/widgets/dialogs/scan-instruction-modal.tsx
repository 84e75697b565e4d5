/*
 * Renders a dialog of illustrated rows whose two exits share one wrapper. Either exit turns off
 * the preference that the caller named, takes the dialog out of the address, and only then runs
 * the caller's own callback. Header and rows are shown as they are given; only the label of the
 * confirm button is translated here.
 */
import type { ReactElement } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { AppModal } from './app-modal';
import styles from './scan-instruction-modal.module.css';
import { dropFragment } from './use-drop-fragment';

export interface ScanInstructionExits {
  /** Goes on to the scan. */
  onConfirm: () => void;
  onDismiss: () => void;
}

interface ScanInstructionModalProps extends ScanInstructionExits {
  header: string;
  /** A picture is an icon or the address of an image. */
  rows: { picture: ReactElement | string; title: string; text: string }[];
  /** Cleared however the dialog is left. */
  preference: 'showSensorScanInstruction' | 'showGatewayScanInstruction';
  'data-cy': string;
}

/** Explains a scan button, once on each device. */
export function ScanInstructionModal({
  header,
  rows,
  preference,
  onConfirm,
  onDismiss,
  ...props
}: ScanInstructionModalProps) {
  const { t } = useTranslation();
  const { savePreference } = useAppContext();
  const leaveWith = (next: () => void) => () => {
    // The computed key passes on the one preference that was named, so leaving the sensor
    // instruction says nothing about the gateway one.
    savePreference({ [preference]: false });
    // Comes before `next`: a callback that navigates then starts from an address without the
    // fragment, and whatever it puts there is not replaced afterwards.
    dropFragment();
    next();
  };

  return (
    <AppModal
      {...props}
      header={<b>{header}</b>}
      confirmText={t('sensor_nfc_search.instruction.continue')}
      onConfirm={leaveWith(onConfirm)}
      onDismiss={leaveWith(onDismiss)}
    >
      <div className={styles.rows}>
        {rows.map(({ picture, title, text }) => (
          <div key={title} className={styles.row}>
            <span className={styles.picture}>
              {typeof picture === 'string' ? (
                <img src={picture} alt={title} width={24} height={24} />
              ) : (
                picture
              )}
            </span>
            <div>
              <b className={styles.title}>{title}</b>
              {text}
            </div>
          </div>
        ))}
      </div>
    </AppModal>
  );
}
