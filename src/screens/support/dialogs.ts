/*
 * Ties the sensor guide's definition to a loader, so that the modal's code is imported only when
 * the loader runs.
 */
import { modalDefinitions } from '#src/routing/modal-definitions';
import { offerDialog } from '#src/widgets/dialogs/dialog-offers';

offerDialog(
  modalDefinitions.sensorGuide,
  async () => (await import('./sensor-guide-modal')).SensorGuideModal,
);
