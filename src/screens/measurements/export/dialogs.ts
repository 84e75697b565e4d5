/*
 * Pairs the download dialog's definition with a loader that imports its code when called.
 */
import { modalDefinitions } from '#src/routing/modal-definitions';
import { offerDialog } from '#src/widgets/dialogs/dialog-offers';

offerDialog(
  modalDefinitions.downloadMeasurements,
  async () => (await import('./download-measurements-modal')).DownloadMeasurementsModal,
);
