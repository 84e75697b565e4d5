/*
 * Asks for a name and creates an asset with it at the given location. The creation hook gets a
 * draft built from the current name on each render, and answers through onCreated or onRefused.
 * After a success the new asset's page is opened; a refusal and a cancel both go through close.
 * The quota message stands beside the dialog, so the typed name outlives it.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useCurrentLocation } from '#src/access/use-locations';
import { readNamedPlace } from '#src/context/place/named-place';
import { toSitePath } from '#src/model/identifiers';
import { toAssetRecord } from '#src/model/record-converters';
import type { AssetRecord } from '#src/model/records';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { useLeavePage } from '#src/routing/use-leave-page';
import { isValidName60, randomId } from '#src/shared/names-and-ids';
import { showSuccess } from '#src/store/flash-messages';
import { setCurrentAsset } from '#src/store/slices/assets';
import { useAppDispatch } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { DisplayNameField } from '#src/widgets/fields/display-name-field';
import { SpaceBetween } from '#src/widgets/kit-facade';
import { useLocationInfo } from '#src/widgets/locations/use-location-info';
import { ProjectLevelCreationWarning } from '#src/widgets/states/project-level-creation-warning';
import { useReopenGettingStarted } from '#src/widgets/use-reopen-getting-started';
import { useAssetCreation } from './use-asset-creation';

/**
 * Without a locationId the dialog still opens, but can't be confirmed.
 */
interface AddAssetModalProps {
  locationId?: string;
  onDismiss?: () => void;
  /** Takes the place of the message that tells of the success. */
  onSuccess?: (created: { Asset: AssetRecord }) => void;
}

/**
 * The default also applies when onSuccess is passed as undefined, which AddAssetButton does
 * outside the guide.
 */
export function AddAssetModal({
  locationId,
  onDismiss,
  onSuccess = ({ Asset }) => void showSuccess('asset.addSuccess', { name: Asset.DisplayName }),
}: AddAssetModalProps) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const isMobile = useIsMobile();
  const mayWrite = useAccessRight('WRITE', 'ASSET');
  // Looks at the location that is open, while the asset is created at locationId.
  const { isRootLocation } = useLocationInfo(useCurrentLocation()?.Id);
  const reopenGettingStarted = useReopenGettingStarted('EXECUTE_STEP2');
  const leavePage = useLeavePage();
  const [name, setName] = useState('');
  // Made once for as long as the dialog lives. A second try after a lost answer then names the
  // same asset and can find out whether the first one arrived; a new path for each request would
  // leave two assets.
  const [AssetPath] = useState(() => `/${randomId()}`);

  // The way out without a new asset: the getting-started guide comes back, then the owner is told.
  function close() {
    reopenGettingStarted();
    onDismiss?.();
  }
  const { loading, onConfirm, quotaModal } = useAssetCreation({
    resourceType: 'asset',
    draft: { DisplayName: name, AssetPath, SitePath: toSitePath(locationId ?? '') },
    onCreated(created) {
      // The spread comes last, so a ParentId in the answer wins over the one assumed here.
      const asset = toAssetRecord({ ParentId: locationId, ...created });
      onSuccess({ Asset: asset });
      // Must run before the place is read below, which asks the history itself because values from
      // hooks would still be those of the last render.
      leavePage(routes.assetDetails.url({ AssetId: asset.Id }));
      // A long list ends before it, and for some seconds the service doesn't find it.
      const isOnScreen = readNamedPlace(getHistory().location).AssetId === asset.Id;
      // Skipped if another page is open by now, so that the new asset doesn't become the current
      // one there.
      if (isOnScreen) dispatch(setCurrentAsset({ asset }));
    },
    onRefused: close,
  });

  return (
    <>
      <ResponsiveModal
        header={t('asset.add')}
        cancelText={t('common.cancel')}
        confirmText={t(isMobile ? 'common.add' : 'asset.add')}
        confirmDisabled={!locationId || !mayWrite || !isValidName60(name)}
        confirmDisabledReason={t('asset.add_disabled_reason')}
        confirmLoading={loading}
        onConfirm={onConfirm}
        onDismiss={close}
      >
        <SpaceBetween size="l">
          {isRootLocation && <ProjectLevelCreationWarning />}
          <DisplayNameField
            label={t('asset.label.name')}
            description={t('asset.display_name_hint_text')}
            placeholder={t('asset.placeholder.name')}
            value={name}
            disabled={loading}
            isScannable
            data-cy="asset-name-input"
            onChange={setName}
          />
        </SpaceBetween>
      </ResponsiveModal>
      {quotaModal}
    </>
  );
}
