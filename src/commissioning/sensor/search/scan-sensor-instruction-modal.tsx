/*
 * Fills the shared scan instruction dialog with the texts and pictures for finding a sensor, one
 * row on how to start and one on how to search.
 */
import { useTranslation } from 'react-i18next';
import { type ScanInstructionExits, ScanInstructionModal } from '#src/widgets/dialogs/scan-instruction-modal';
import scanPicture from '#src/widgets/pictures/scan-code.svg';
import clockPicture from './clock.svg';

/**
 * The exits are spread first, so the header, preference and rows set after them would win over
 * props of the same name.
 */
export function ScanSensorInstructionModal(exits: ScanInstructionExits) {
  const { t } = useTranslation();
  return (
    <ScanInstructionModal
      {...exits}
      data-cy="search_by_nfc_instruction_modal"
      header={t('sensor_nfc_search.instruction.title')}
      preference="showSensorScanInstruction"
      rows={[
        {
          picture: scanPicture,
          title: t('sensor_nfc_search.instruction.how_to_start.title'),
          text: t('sensor_nfc_search.instruction.how_to_start.text'),
        },
        {
          picture: clockPicture,
          title: t('sensor_nfc_search.instruction.how_to_search.title'),
          text: t('sensor_nfc_search.instruction.how_to_search.text'),
        },
      ]}
    />
  );
}
