/*
 * Draws a position as a row with its name, state and, where asked for, its class and a menu. The
 * row leaves it to its parent what a tap does, and only guards against the second one. The menu is
 * put together from the position's state, its sensor and the shell that the app runs in, so its
 * entries can change while it is on the page.
 */
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { isHealthyOrUnknown } from '#src/model/asset-urgency';
import { isKnownIsoClass } from '#src/model/iso-classes';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { ignoreSecondTap } from '#src/platform/ignore-second-tap';
import { isPhoneShell } from '#src/platform/phone-shell';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { useLocation } from '#src/routing/use-location';
import { selectPositionSensors } from '#src/store/selectors';
import { useAppSelector } from '#src/store/store';
import { AssetStateBadge } from '#src/widgets/asset-state/asset-state-badge';
import { actionMenuHash } from '#src/widgets/buttons/action-menu-hash';
import { actionModalDefinition } from '#src/widgets/buttons/actions-menu';
import { DialogActionsMenu, dialogAction } from '#src/widgets/buttons/dialog-actions-menu';
import { UnstyledButton } from '#src/widgets/buttons/plain-buttons';
import { useLeaveDeletion } from '#src/widgets/buttons/use-leave-deletion';
import { useDialogSubject } from '#src/widgets/dialogs/use-dialog-subject';
import { isoClassLabelKey } from '../../asset-classes/iso-class-texts';
import { editClassDefinition } from '../../positions/position-dialogs/edit-class-definition';
import { DeleteSensorModal } from '../../positions/sensor/delete-sensor-modal';
import styles from './list.module.css';

interface PositionOfAsset {
  asset: AssetRecord;
  position: PositionRecord;
}

interface PositionListItemProps extends PositionOfAsset {
  /**
   * Leaves out the menu even for those who may write, as beneath an unfolded asset in the phone's
   * list.
   */
  noActionsButton?: boolean;
  /**
   * A known ISO class is shown by its translated label, any other by the class name that the
   * position carries.
   */
  showMachineClass?: boolean;
  onClick: () => void;
}

/**
 * The menu sits beside the button and not inside it, so that a tap on the menu doesn't open the
 * position as well. It needs both the right to write and a list that hasn't declined it.
 */
export function PositionListItem({
  asset,
  position,
  noActionsButton = false,
  showMachineClass = false,
  onClick,
}: PositionListItemProps) {
  const { t } = useTranslation();
  const mayWrite = useAccessRight('WRITE', 'ASSET');
  const { Id, DisplayName, IsoClass, AssetClassName, State, ConnectivityState } = position;
  function open() {
    // Its page may have "Acknowledge" under the finger.
    ignoreSecondTap();
    onClick();
  }

  return (
    <div className={styles.row} data-cy={`position-item-${Id}`}>
      <UnstyledButton className={styles.position} onClick={open}>
        <span className={styles.name}>
          {DisplayName}
          {showMachineClass && (
            <span className={styles.class} data-cy="machine-class">
              {isKnownIsoClass(IsoClass) ? t(isoClassLabelKey(IsoClass)) : AssetClassName}
            </span>
          )}
        </span>
        <AssetStateBadge assetState={State} connectivityState={ConnectivityState} />
      </UnstyledButton>
      {mayWrite && !noActionsButton && (
        <div className={styles.actions}>
          <PositionActionsMenu asset={asset} position={position} />
        </div>
      )}
    </div>
  );
}

/**
 * Pairing is offered in the phone shell for a position in state `UNKNOWN`. That state ends with
 * the pairing itself, so while the address names this dialog, the position it began with is held.
 * Otherwise the entry would vanish, and its dialog with it.
 */
function PositionActionsMenu({ asset, position }: PositionOfAsset) {
  const { t } = useTranslation();
  // The first sensor is the one that the menu can delete. A position without sensors gives
  // `undefined` here, and the entry is left out.
  const sensor = useAppSelector((state) => selectPositionSensors(state, position.Id)[0]);
  // The name must stay the same as the value of the delete entry below, which ties this hook to
  // that dialog.
  useLeaveDeletion(position.Id, 'delete_position');
  // The service may tell of the new sensor before the touch that pairs it has ended.
  const unpaired = useDialogSubject(
    isPhoneShell() && position.State === 'UNKNOWN' ? position : undefined,
    useLocation().hash === actionMenuHash('pair_sensor', position.Id),
  );
  // Both values lead to the same dialog for the class. A position in state `HEALTHY` takes the
  // first; one whose state is neither healthy nor unknown takes the second.
  const classValue = isHealthyOrUnknown(position.State) ? 'edit_iso_class' : 'edit_iso_class_unhealthy';
  return (
    <DialogActionsMenu
      id={position.Id}
      variant="overflow"
      ariaLabel={t('mobile_options.position')}
      actions={[
        unpaired !== undefined &&
          dialogAction('pair_sensor', modalDefinitions.addPositionPairSensor_pairSensorStep, {
            initialStep: 'PAIR_SENSOR',
            parentAsset: asset,
            initialPairingPosition: unpaired,
          }),
        dialogAction('edit_position', modalDefinitions.editPosition, { position }),
        dialogAction(classValue, editClassDefinition(position), { position }),
        sensor !== undefined && {
          value: 'delete_sensor',
          textKey: 'sensor.delete.delete',
          modal: actionModalDefinition({ ActionModal: DeleteSensorModal, props: { sensor, position } }),
        },
        dialogAction('delete_position', modalDefinitions.deletePosition, { asset, position }),
      ]}
    />
  );
}
