import { modalDefinitions } from '../../../routing/modal-definitions';
import { offerDialog } from '../../../widgets/dialogs/offered-dialogs';

offerDialog(
  modalDefinitions.sensorDetailsMobile,
  async () => (await import('./sensor-details-modal')).SensorDetailsModal,
);
