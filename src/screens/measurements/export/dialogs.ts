import { modalDefinitions } from '../../../routing/modal-definitions';
import { offerDialog } from '../../../widgets/dialogs/dialog-offers';

offerDialog(
  modalDefinitions.downloadMeasurements,
  async () => (await import('./download-measurements-modal')).DownloadMeasurementsModal,
);
