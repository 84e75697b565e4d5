/*
 * Shows the header of an asset: its name, its site and, for those who may write, a button that
 * adds a position and a menu of further actions. The two actions are components of their own, so
 * their hooks run only once mayWrite holds. Each renders its dialog beside its control.
 */
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useSiteRights } from '#src/access/use-site-rights';
import { useAppContext } from '#src/context/app-context';
import type { AssetRecord } from '#src/model/records';
import { isPhoneShell } from '#src/platform/phone-shell';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { AppButton } from '#src/widgets/buttons/app-button';
import { DialogDropdown } from '#src/widgets/buttons/dialog-dropdown';
import { useModalMenuItem } from '#src/widgets/dialogs/use-modal-menu-item';
import { useLocationInfo } from '#src/widgets/locations/use-location-info';
import { useAddPositionPairSensorModal } from '../../positions/pairing/use-add-position-pair-sensor-modal';
import { BandHeader } from './band-header';

export function AssetHeaderDesktop({ asset }: { asset: AssetRecord }) {
  const mayWrite = useAccessRight('WRITE', 'ASSET');
  // The site comes from the asset's own parent, not from the location that the user has open.
  const { siteDisplayName } = useLocationInfo(asset.ParentId);
  return (
    <BandHeader name={asset.DisplayName} facts={[siteDisplayName]} data-cy="asset-details-header">
      {mayWrite && (
        <>
          <AddPositionButton asset={asset} />
          <AssetActionsDropdown asset={asset} />
        </>
      )}
    </BandHeader>
  );
}

function AddPositionButton({ asset }: { asset: AssetRecord }) {
  const { t } = useTranslation();
  const { online } = useAppContext();
  // The hook gives the function that opens the dialog and the dialog itself. Both are needed:
  // without the element rendered below, a click would show nothing.
  const { addPositionPairSensorModal, showAddPositionPairSensorModal } = useAddPositionPairSensorModal({
    parentAsset: asset,
  });
  return (
    <>
      <AppButton
        variant="primary"
        disabled={!online}
        data-cy="add-position"
        onClick={showAddPositionPairSensorModal}
      >
        {t('position.add')}
      </AppButton>
      {addPositionPairSensorModal}
    </>
  );
}

function AssetActionsDropdown({ asset }: { asset: AssetRecord }) {
  const { canAccessMultipleSites } = useSiteRights();
  // Hooks may not be called conditionally, so the items are made for everybody, and rights and
  // platform are applied when the entries are put together. An entry that doesn't apply becomes
  // false there.
  const edit = useModalMenuItem(modalDefinitions.editAsset, { asset });
  const move = useModalMenuItem(modalDefinitions.moveAsset, { asset });
  const remove = useModalMenuItem(modalDefinitions.deleteAsset, { asset });
  const guide = useModalMenuItem(modalDefinitions.sensorGuide, {});
  // The chain of || renders the first open dialog, so two dialogs of this menu can't be on screen
  // together.
  return (
    <>
      <DialogDropdown
        entries={[edit, canAccessMultipleSites && move, remove, !isPhoneShell() && guide]}
        data-cy="asset-actions"
      />
      {edit.modal || move.modal || remove.modal || guide.modal}
    </>
  );
}
