import { modalDefinitions } from '../../../routing/modal-definitions';
import { offerDialog } from '../../../widgets/dialogs/dialog-offers';

offerDialog(
  modalDefinitions.sensorDetailsMobile,
  async () => (await import('./sensor-details-modal')).SensorDetailsModal,
);
