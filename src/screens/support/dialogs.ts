import { modalDefinitions } from '../../routing/modal-definitions';
import { offerDialog } from '../../widgets/dialogs/dialog-offers';

offerDialog(
  modalDefinitions.sensorGuide,
  async () => (await import('./sensor-guide-modal')).SensorGuideModal,
);
