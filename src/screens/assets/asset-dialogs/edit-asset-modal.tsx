import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useWriteDisabled } from '#src/access/use-access-right';
import { pathsOfId } from '#src/model/record-converters';
import type { AssetRecord } from '#src/model/records';
import { readAgain } from '#src/service/changes';
import { renameAssetRequest } from '#src/service/requests/assets';
import { isRecordMissing } from '#src/service/service-errors';
import { isValidName60 } from '#src/shared/names-and-ids';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { DisplayNameField } from '#src/widgets/fields/display-name-field';

export const EditAssetModal = withSubject('asset', Dialog);

function Dialog({ asset, onDismiss }: { asset: AssetRecord; onDismiss: () => void }) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('ASSET');
  const [typed, setTyped] = useState<string>();
  const name = typed ?? asset.DisplayName ?? '';
  const { loading, onConfirm } = useConfirmRequest({
    request: renameAssetRequest({ Asset: { ...pathsOfId(asset.Id), DisplayName: name } }),
    successPhrase: 'asset.editSuccess',
    successArgs: { name },
    // The page of a deleted asset asks for it only once, and would stay.
    onError: (error) => isRecordMissing(error) && readAgain(),
    onDismiss,
  });

  return (
    <ResponsiveModal
      header={t('asset.edit')}
      cancelText={t('common.cancel')}
      confirmText={t('common.save')}
      confirmDisabled={isWriteDisabled || !isValidName60(name)}
      confirmLoading={loading}
      // A name that was left alone is nobody's wish, and may undo a colleague's.
      onConfirm={typed === undefined ? onDismiss : onConfirm}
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
