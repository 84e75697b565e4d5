/*
 * Moves an asset under another parent. Dialog holds the filter text and the chosen Id and turns
 * that Id into a destination, from which useMove builds the request, the store action and the
 * success message. What follows depends on the location: at the root the dialog just closes, since
 * the asset remains in that list, while elsewhere the user is led away to the next asset or to the
 * list. Exceeding the service quota opens a second modal next to this one.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useWriteDisabled } from '#src/access/use-access-right';
import { useCurrentLocation } from '#src/access/use-locations';
import { TranslatedText } from '#src/i18n/translated-text';
import { ApiErrorType } from '#src/model/api-error';
import type { AssetRecord } from '#src/model/records';
import { routes } from '#src/routing/routes';
import { useLeavePage } from '#src/routing/use-leave-page';
import { updateAssetParentRequest } from '#src/service/requests/assets';
import { getErrorMessage, getErrorType } from '#src/service/service-errors';
import { useIsMounted } from '#src/shared/use-is-mounted';
import { showError } from '#src/store/flash-messages';
import { moveAsset, updateAsset } from '#src/store/slices/assets';
import { useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { ServiceQuotaModal } from '#src/widgets/dialogs/service-quota-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { ResponsiveSelect } from '#src/widgets/fields/responsive-select';
import { Alert, SpaceBetween } from '#src/widgets/kit-facade';
import { useLocationInfo } from '#src/widgets/locations/use-location-info';
import { useDestinationOptions } from './use-destination-options';

export const MoveAssetModal = withSubject('asset', Dialog);

function Dialog({ asset, onDismiss }: { asset: AssetRecord; onDismiss: () => void }) {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  const isWriteDisabled = useWriteDisabled('ASSET');
  const [filterText, setFilterText] = useState('');
  // Only the Id is stored, and the destination is looked up from it on each render. If the option
  // disappears, destination becomes undefined and the confirm button is disabled.
  const [chosenId, setChosenId] = useState<string>();
  // The select shows matching, but the choice is looked up in options, so typing a filter that
  // excludes the chosen entry doesn't clear it.
  const { options, matching } = useDestinationOptions(asset.ParentId, filterText);
  const destination = options.find(({ value }) => value === chosenId);
  const { loading, onConfirm, quotaModal } = useMove(asset, destination, onDismiss);
  const assetName = asset.DisplayName;

  return (
    <>
      <ResponsiveModal
        header={isMobile ? assetName : t('asset.move.header', { assetName })}
        cancelText={t('common.cancel')}
        confirmText={t('common.move')}
        confirmDisabled={isWriteDisabled || !destination}
        confirmLoading={loading}
        onConfirm={onConfirm}
        onDismiss={onDismiss}
      >
        <SpaceBetween size="m">
          <div>
            <TranslatedText
              i18nKey="asset.move.description"
              values={{ assetName }}
              components={{ b: <b /> }}
            />
          </div>
          <Alert type="info">{t('asset.move.position_info')}</Alert>
          <ResponsiveFormField
            label={t('asset.move.new_parent.label')}
            description={t('asset.move.new_parent.description')}
          >
            <ResponsiveSelect
              options={matching}
              selectedOption={destination ?? null}
              placeholder={t('site.label')}
              filteringType="manual"
              data-cy="asset-move-modal-select"
              onLoadItems={({ detail }) => setFilterText(detail.filteringText)}
              onChange={({ detail }) => setChosenId(detail.selectedOption.value)}
            />
          </ResponsiveFormField>
        </SpaceBetween>
      </ResponsiveModal>
      {quotaModal}
    </>
  );
}

/** The table of service errors passes over these when an asset is moved. */
const untoldErrors = new Set<ApiErrorType | undefined>([
  ApiErrorType.INVALID_REQUEST,
  ApiErrorType.VALIDATION_EXCEPTION,
  ApiErrorType.AP_RESOURCE_NOT_FOUND,
  ApiErrorType.CONFLICT_EXCEPTION,
  ApiErrorType.RESOURCE_IN_USE,
]);

/**
 * Wraps useConfirmRequest and adds the quota modal to what it returns. The caller has to render
 * quotaModal itself, beside its own dialog; it is false while there is nothing to show.
 */
function useMove(
  asset: AssetRecord,
  destination: { value: string; DisplayName: string } | undefined,
  onDismiss: () => void,
) {
  const isMobile = useIsMobile();
  const isMounted = useIsMounted();
  const leavePage = useLeavePage();
  const LocationId = useCurrentLocation()?.Id;
  // The root's list holds the assets of all locations, so the asset stays in it.
  const { isRootLocation } = useLocationInfo(LocationId);
  const ProjectId = useAppSelector(({ project }) => project?.Id ?? '');
  // The neighbour after this asset in the current list: in [A, B, C], moving B gives C and moving
  // C gives undefined. The check for a negative index matters, because -1 + 1 would otherwise
  // select the first asset.
  const nextAssetId = useAppSelector(({ assets: { currentAssetList } }) => {
    const index = currentAssetList.findIndex(({ Id }) => Id === asset.Id);
    return index < 0 ? undefined : currentAssetList[index + 1]?.Id;
  });
  const [isOverQuota, setOverQuota] = useState(false);
  // Empty until a destination is chosen; the dialog keeps its confirm button disabled for that
  // long.
  const ParentId = destination?.value ?? '';
  // Does nothing away from the root, or once the component is unmounted, so onDismiss isn't called
  // for a dialog that has already gone.
  const closeAtRoot = () => isRootLocation && isMounted.current && onDismiss();

  // At the root the stored record is kept and given its new ParentId. Elsewhere moveAsset receives
  // the record as it was before the move.
  const confirmation = useConfirmRequest({
    request: updateAssetParentRequest({ ProjectId, AssetId: asset.Id, ParentId }),
    action: isRootLocation
      ? updateAsset({ asset: { ...asset, ParentId }, isEventualConsistent: false })
      : moveAsset({ asset }),
    successPhrase: 'asset.move.success',
    successArgs: { name: asset.DisplayName, siteName: destination?.DisplayName },
    // Away from the root, a wide screen goes on to the next asset's page; on mobile, or when there
    // is no next asset, the asset list opens instead.
    onSuccess() {
      if (isRootLocation) closeAtRoot();
      else if (nextAssetId && !isMobile) leavePage(routes.assetDetails.url({ AssetId: nextAssetId }));
      else leavePage(routes.assetList.url({ LocationId }));
    },
    // The quota case leaves this dialog open under the quota modal. After other errors it closes
    // at the root but stays open elsewhere, where another destination can be tried.
    onError(error) {
      const type = getErrorType(error);
      // An error without a type isn't in the set, so no message is shown for it here.
      if (untoldErrors.has(type)) void showError('errors.apierror', { message: getErrorMessage(error) });
      if (type === ApiErrorType.SERVICE_QUOTA_EXCEEDED) setOverQuota(true);
      else closeAtRoot();
    },
  });
  return {
    ...confirmation,
    quotaModal: isOverQuota && (
      <ServiceQuotaModal resourceType="asset" onDismiss={() => setOverQuota(false)} />
    ),
  };
}
