/*
 * Renames an asset in a dialog. What the user enters goes into typed, which stays undefined until
 * the first edit, and the field shows the stored name until then. The same undefined picks the
 * request on confirm: an untouched name sends back the one that changeAsset passes in, while an
 * edited name is sent through saveInTurn under the asset's Id.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useWriteDisabled } from '#src/access/use-access-right';
import { pathsOfId } from '#src/model/record-converters';
import type { AssetRecord } from '#src/model/records';
import { changeAsset, saveInTurn } from '#src/service/change-stored';
import { renameAssetRequest } from '#src/service/requests/assets';
import { isValidName60 } from '#src/shared/names-and-ids';
import { showSuccess } from '#src/store/flash-messages';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { DisplayNameField } from '#src/widgets/fields/display-name-field';

export const EditAssetModal = withSubject('asset', Dialog);

function Dialog({ asset, onDismiss }: { asset: AssetRecord; onDismiss: () => void }) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('ASSET');
  const [typed, setTyped] = useState<string>();
  // An emptied field is '' and not undefined, so it stays empty instead of jumping back to the
  // stored name. The confirm button depends on this combined value, so an untouched stored name is
  // validated too.
  const name = typed ?? asset.DisplayName ?? '';
  const rename = (DisplayName?: string) =>
    renameAssetRequest({ Asset: { ...pathsOfId(asset.Id), DisplayName } });
  const { loading, onConfirm } = useConfirmRequest({
    // A name that was left alone is nobody's wish, and may undo a colleague's.
    request:
      typed === undefined
        ? changeAsset(asset, (stored) => rename(stored.DisplayName))
        : saveInTurn(asset.Id, (sendNext) => sendNext(rename(typed))),
    // The message takes the name from the answer, as typed may be undefined here.
    onSuccess: ({ data }) => void showSuccess('asset.editSuccess', { name: data.Asset.DisplayName }),
    onDismiss,
  });

  return (
    <ResponsiveModal
      header={t('asset.edit')}
      cancelText={t('common.cancel')}
      confirmText={t('common.save')}
      confirmDisabled={isWriteDisabled || !isValidName60(name)}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      <DisplayNameField
        label={t('asset.label.name')}
        placeholder={t('asset.placeholder.name')}
        value={name}
        disabled={loading}
        data-cy="name-edit-input"
        onChange={setTyped}
      />
    </ResponsiveModal>
  );
}
