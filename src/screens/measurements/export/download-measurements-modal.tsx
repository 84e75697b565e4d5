/*
 * Shows the dialog that explains the download, starts it and reports a failure. The hook does the
 * reading and saving and holds the two states shown here: the confirm button loads while a
 * download runs, and the alert stands until the next try clears it. The dialog closes itself when
 * the promise resolves, and stays when it rejects.
 */
import { useTranslation } from 'react-i18next';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { Alert, SpaceBetween } from '#src/widgets/kit-facade';
import { csvMaxMeasurements, useMeasurementsCsvDownload } from './use-measurements-csv-download';

interface DownloadMeasurementsModalProps {
  position: PositionRecord;
  asset: AssetRecord;
  onDismiss?: () => void;
}

export function DownloadMeasurementsModal({ position, asset, onDismiss }: DownloadMeasurementsModalProps) {
  const { t } = useTranslation();
  const { isDownloading, hasFailed, downloadAllMeasurementsToCSV, cancelDownload } =
    useMeasurementsCsvDownload(position, asset);

  // Aborts before closing, so that the download stops even if the owner keeps the dialog mounted.
  // With no download started yet, the abort does nothing.
  function cancel() {
    cancelDownload();
    onDismiss?.();
  }

  return (
    <AppModal
      header={t('measurement.csv.name')}
      cancelText={t('common.cancel')}
      confirmText={t('common.download')}
      confirmLoading={isDownloading}
      data-cy="download-measurements-modal"
      // After a failure the dialog stays for another try; a cancellation has closed it already.
      onConfirm={() => downloadAllMeasurementsToCSV().then(onDismiss, () => {})}
      onDismiss={cancel}
    >
      <SpaceBetween size="m">
        <div>
          {t('measurement.csv.description', { maxMeasurements: csvMaxMeasurements.toLocaleString() })}
        </div>
        {hasFailed && (
          <div role="alert">
            <Alert type="error">{t('measurement.csv.failed')}</Alert>
          </div>
        )}
      </SpaceBetween>
    </AppModal>
  );
}
