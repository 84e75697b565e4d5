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
        <Row
          picture={scanPicture}
          title={t('sensor_nfc_search.instruction.how_to_start.title')}
          text={t('sensor_nfc_search.instruction.how_to_start.text')}
        />
        <Row
          picture={clockPicture}
          title={t('sensor_nfc_search.instruction.how_to_search.title')}
          text={t('sensor_nfc_search.instruction.how_to_search.text')}
        />
      </div>
    </AppModal>
  );
}

function Row({ picture, title, text }: { picture: string; title: string; text: string }) {
  return (
    <div className={styles.row}>
      <img src={picture} alt={title} width={24} height={24} />
      <div>
        <b className={styles.title}>{title}</b>
        {text}
      </div>
    </div>
  );
}
