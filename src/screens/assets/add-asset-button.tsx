import { useAccessRight } from '#src/access/use-access-right';
import { useCurrentLocation } from '#src/access/use-locations';
import { useAppContext } from '#src/context/app-context';
import type { AssetRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { showSuccess } from '#src/store/flash-messages';
import { useAppSelector } from '#src/store/store';
import { ModalButton } from '#src/widgets/dialogs/modal-button';

interface AddAssetButtonProps {
  /** Stands in an empty list, and leaves the dialog to the button above it. */
  isSecond?: boolean;
}

/** Shows nothing to those who may not add assets here. */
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
