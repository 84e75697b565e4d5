import { useAccessRight } from '../../access/use-access-right';
import { useCurrentLocation } from '../../access/use-locations';
import { useAppContext } from '../../context/app-context';
import type { AssetRecord } from '../../model/records';
import { modalDefinitions } from '../../routing/modal-definitions';
import { showSuccess } from '../../store/flash-messages';
import { useAppSelector } from '../../store/store';
import { ModalButton } from '../../widgets/dialogs/modal-button';

interface AddAssetButtonProps {
  /** Stands in an empty list, and leaves the dialog to the button above it. */
  isSecond?: boolean;
}

/** Nothing for those who may not add assets here. */
export function AddAssetButton({ isSecond = false }: AddAssetButtonProps) {
  const { online } = useAppContext();
  const mayWrite = useAccessRight('WRITE', 'ASSET');
  const locationId = useCurrentLocation()?.Id;
  const isGuided = useAppSelector(({ userSettings }) => userSettings.gettingStartedState === 'EXECUTE_STEP2');
  return (
    mayWrite && (
      <ModalButton
        modalDefinition={modalDefinitions.addAsset}
        modalProps={{ locationId, onSuccess: isGuided ? showLastingSuccess : undefined }}
        buttonProps={{ variant: isSecond ? 'normal' : 'primary', disabled: !online }}
        noModal={isSecond}
        data-cy={isSecond ? undefined : 'add-asset'}
      />
    )
  );
}

/** The getting-started guide adds the button for its next step to this message. */
function showLastingSuccess({ Asset }: { Asset: AssetRecord }) {
  void showSuccess('asset.addSuccess', { name: Asset.DisplayName, Asset }, 0);
}
