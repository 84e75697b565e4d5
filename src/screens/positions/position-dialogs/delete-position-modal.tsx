/*
 * Asks whether a position should be deleted, and makes sure that its sensors go first. On opening
 * it lists the sensors, and the confirm button stays blocked while the store still shows one. The
 * embedded button deletes the sensors and updates the store; the new state flows back through the
 * selector and the position prop and unlocks the confirm button. Deleting the position then leads
 * to the page of its asset.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { getAssetStateDefinition } from '#src/model/asset-state';
import { pathsOfId } from '#src/model/record-converters';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { routes } from '#src/routing/routes';
import { useLeavePage } from '#src/routing/use-leave-page';
import { useRequest } from '#src/service/hooks/use-request';
import { deleteAssetRequest } from '#src/service/requests/assets';
import { listSensorsRequest } from '#src/service/requests/sensors';
import { isLoadingStatus } from '#src/shared/request-status';
import { selectPositionSensors } from '#src/store/selectors';
import { deletePosition } from '#src/store/slices/assets';
import { useAppSelector } from '#src/store/store';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { Spinner } from '#src/widgets/kit-facade';
import { DeleteSensorsButton } from './delete-sensors-button';
import styles from './position-dialogs.module.css';

interface DeletePositionProps {
  /**
   * May be missing, since the position itself carries the asset's id. The button below gets an
   * object with just that id in its place.
   */
  asset?: AssetRecord;
  /** As the store has it now: the dialog waits for its state to tell that the sensor is gone. */
  position: PositionRecord;
  disabled?: boolean;
  onDismiss: () => void;
}

export const DeletePositionModal = withSubject('position', Dialog);

function Dialog({ asset, position, disabled = false, onDismiss }: DeletePositionProps) {
  const { t } = useTranslation();
  const { online } = useAppContext();
  const leavePage = useLeavePage();
  // The answer isn't read here: the sensors come from the store. The status tells how long to show
  // the spinner in place of the button, and keeps the confirm button loading meanwhile.
  const isListing = isLoadingStatus(useRequest(listSensorsRequest, pathsOfId(position.Id)).status);
  const sensors = useAppSelector((state) => selectPositionSensors(state, position.Id));
  // Remembers that a sensor was deleted in this dialog. Without it, the text would switch to the
  // wording for a position without a sensor as soon as the store is updated, under the eyes of the
  // user.
  const [hadSensor, setHadSensor] = useState(false);
  const { DisplayName: name, State = 'UNKNOWN', AssetId } = position;
  // An empty list isn't enough to unlock the deletion. With no sensors listed but a State other
  // than UNKNOWN, the position still counts as having one; a missing State counts as UNKNOWN.
  const hasSensor = sensors.length > 0 || State !== 'UNKNOWN';

  const { loading, onConfirm } = useConfirmRequest({
    request: deleteAssetRequest(pathsOfId(position.Id)),
    action: deletePosition({ position }),
    successPhrase: 'position.removed',
    successArgs: { count: 1 },
    // The user may be on the page of the position that has just gone, so the way leads to its
    // asset.
    onSuccess: () => leavePage(routes.assetDetails.url({ AssetId })),
    onDismiss,
  });

  return (
    <AppModal
      header={t('position.delete_modal_header', { name })}
      cancelText={t('common.cancel')}
      confirmText={t('common.delete')}
      confirmDisabled={disabled || hasSensor || !online}
      confirmLoading={isListing || loading}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      {t(hasSensor || hadSensor ? 'position.delete_modal_body_with_sensor' : 'position.delete_modal_body', {
        name,
      })}
      {isListing ? (
        <div className={styles.waiting}>
          <Spinner variant="disabled" />
        </div>
      ) : (
        <DeleteSensorsButton
          asset={asset ?? { Id: AssetId }}
          sensors={sensors}
          setHadSensor={setHadSensor}
          disabled={!getAssetStateDefinition(State).canDeleteSensor}
        />
      )}
    </AppModal>
  );
}
