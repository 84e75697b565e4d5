/*
 * Offers the two dialogs for finding a sensor, each with a loader that imports its modal only when
 * called.
 */
import { modalDefinitions } from '#src/routing/modal-definitions';
import { offerDialog } from '#src/widgets/dialogs/dialog-offers';

offerDialog(
  modalDefinitions.scanSensorInstruction,
  async () => (await import('./search/scan-sensor-instruction-modal')).ScanSensorInstructionModal,
);
offerDialog(
  modalDefinitions.scanSensorByNFC,
  async () => (await import('./search/scan-sensor-by-nfc-modal')).ScanSensorByNFCModal,
);
