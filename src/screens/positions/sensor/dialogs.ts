/*
 * Offers the phone's sensor details dialog, its code loaded through a dynamic import.
 */
import { modalDefinitions } from '#src/routing/modal-definitions';
import { offerDialog } from '#src/widgets/dialogs/dialog-offers';

offerDialog(
  modalDefinitions.sensorDetailsMobile,
  async () => (await import('./sensor-details-modal')).SensorDetailsModal,
);
