/*
 * Asks for confirmation and then deletes the sensor mounted at a position. The sensor's id is
 * fixed when the dialog opens, and the request is built from that id, not from the sensor passed
 * in later. After a success the store's position is updated and the project is requested again for
 * its recall flag.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useWriteDisabled } from '#src/access/use-access-right';
import { getAssetStateDefinition } from '#src/model/asset-state';
import type { PositionRecord, SensorRecord } from '#src/model/records';
import { deleteSensorRequest } from '#src/service/requests/sensors';
import { updatePositionDeleteSensor } from '#src/store/slices/assets';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { useDropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { StatusIndicator } from '#src/widgets/kit-facade';
import { refreshRecallFlag } from './refresh-recall-flag';

interface DeleteSensorModalProps {
  sensor?: SensorRecord;
  position: PositionRecord;
  onDismiss: () => void;
}

export function DeleteSensorModal({ sensor, position, onDismiss }: DeleteSensorModalProps) {
  const { t } = useTranslation();
  // The address names only the position, where a colleague may mount another sensor meanwhile.
  const [physicalId] = useState(sensor?.PhysicalId);
  // The condition turns true when another sensor takes the place of the first, and also when the
  // sensor disappears from the props.
  useDropFragment(sensor?.PhysicalId !== physicalId);
  const { canDeleteSensor } = getAssetStateDefinition(position.State ?? 'UNKNOWN');
  // The hook comes first in the || so that it is called in every render. Either reason, a missing
  // write right or an asset state that forbids deletion, blocks the confirm button and shows the
  // same warning.
  const isDisabled = useWriteDisabled('SENSOR') || !canDeleteSensor;
  // Opened without a sensor, the dialog has no id and therefore passes no request.
  const { loading, onConfirm } = useConfirmRequest({
    request: physicalId ? deleteSensorRequest({ PhysicalId: physicalId }) : undefined,
    successPhrase: 'sensor.delete.success',
    successArgs: { physicalId },
    action: updatePositionDeleteSensor({ position }),
    onSuccess: refreshRecallFlag,
    onDismiss,
  });

  return (
    <AppModal
      header={t('sensor.delete.modal_header', { name: position.DisplayName })}
      cancelText={t('common.cancel')}
      confirmText={t('common.delete')}
      confirmDisabled={isDisabled}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      {t('sensor.delete.modal_body')}
      {isDisabled && (
        <StatusIndicator type="warning" addLineBreak="before" data-cy="cannot-delete-warning">
          {t('sensor.delete.disabled')}
        </StatusIndicator>
      )}
    </AppModal>
  );
}
