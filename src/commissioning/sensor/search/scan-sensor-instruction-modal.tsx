import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../../context/app-context';
import { AppModal } from '../../../widgets/dialogs/app-modal';
import scanPicture from '../../../widgets/pictures/scan-code.svg';
import clockPicture from './clock.svg';
import styles from './scan-sensor-instruction-modal.module.css';

interface InstructionProps {
  /** Goes on to the search. */
  onConfirm: () => void;
  onDismiss: () => void;
}

/** Explains the search by sensor, once on each device. */
export function ScanSensorInstructionModal({ onConfirm, onDismiss }: InstructionProps) {
  const { t } = useTranslation();
  const { savePreference } = useAppContext();
  const leaveWith = (next: () => void) => () => {
    savePreference({ showSensorScanInstruction: false });
    next();
  };

  return (
    <AppModal
      data-cy="search_by_nfc_instruction_modal"
      header={<b>{t('sensor_nfc_search.instruction.title')}</b>}
      confirmText={t('sensor_nfc_search.instruction.continue')}
      onConfirm={leaveWith(onConfirm)}
      onDismiss={leaveWith(onDismiss)}
    >
      <div className={styles.rows}>
        <Row picture={scanPicture} texts="sensor_nfc_search.instruction.how_to_start" />
        <Row picture={clockPicture} texts="sensor_nfc_search.instruction.how_to_search" />
      </div>
    </AppModal>
  );
}

function Row({ picture, texts }: { picture: string; texts: string }) {
  const { t } = useTranslation();
  return (
    <div className={styles.row}>
      <img src={picture} alt={t(`${texts}.title`)} width={24} height={24} />
      <div>
        <b className={styles.title}>{t(`${texts}.title`)}</b>
        {t(`${texts}.text`)}
      </div>
    </div>
  );
}
