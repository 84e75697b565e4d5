/*
 * Asks for the deletion of a custom asset class and lists the positions that still use it. The
 * associations hook supplies both that list and the state of its loading, and together with the
 * typed word they decide whether the delete button can be clicked. The confirm hook holds the
 * request, its loading flag and the success message, and gets onDismiss.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { TranslatedText } from '#src/i18n/translated-text';
import type { AssetClass } from '#src/model/wire-records';
import { deleteAssetClassRequest } from '#src/service/requests/asset-classes';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { ConfirmationWordField } from '#src/widgets/fields/confirmation-word-field';
import { Alert, SpaceBetween } from '#src/widgets/kit-facade';
import { AssetClassPositionsList } from './asset-class-positions-list';
import { useAssetClassAssociations } from './use-asset-class-associations';

/**
 * Dialog can be named before its declaration because function declarations are hoisted. Written as
 * a const below, it would throw as soon as the module loads.
 */
export const DeleteAssetClassModal = withSubject('assetClass', Dialog);

function Dialog({ assetClass, onDismiss }: { assetClass: AssetClass; onDismiss: () => void }) {
  const { t } = useTranslation();
  // displayItems is taken out because the list gets it inverted, as loading; the rest is passed on
  // unchanged.
  const { displayItems, ...list } = useAssetClassAssociations(assetClass);
  const [isWordTyped, setWordTyped] = useState(false);
  // Counts what the store holds, even before loading has ended. One stored position blocks at
  // once, but an empty list proves nothing until displayItems is true, so confirmDisabled checks
  // both.
  const isInUse = list.assetClassAssociationsList.length > 0;
  const named = { assetClass: assetClass.AssetClassName };
  // Translated, so the word to type depends on the language. Label and comparison share this value
  // and can't drift apart.
  const word = t('asset_class.confirm');
  const { loading, onConfirm } = useConfirmRequest({
    request: deleteAssetClassRequest({ AssetClassId: assetClass.AssetClassId ?? '' }),
    successPhrase: 'asset_class.delete.delete_success',
    successArgs: named,
    onDismiss,
  });

  return (
    <AppModal
      size="large"
      header={t('asset_class.delete.title', named)}
      cancelText={t('common.cancel')}
      confirmText={t('common.delete')}
      confirmDisabled={!displayItems || list.hasFailed || isInUse || !isWordTyped}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      <SpaceBetween size="m">
        <div>
          <TranslatedText i18nKey="asset_class.delete.delete_text" values={named} components={{ b: <b /> }} />
        </div>
        <Alert type="warning" statusIconAriaLabel={t('common.info')}>
          {t('asset_class.delete.warning_body')}
        </Alert>
        <div>{t('asset_class.delete.delete_confirm')}</div>
        <ConfirmationWordField
          label={t('asset_class.delete.input_label', { word })}
          word={word}
          comparison="anyCase"
          disabled={isInUse || loading}
          data-cy="delete-confirm"
          onMatchChange={setWordTyped}
        />
        <AssetClassPositionsList {...list} loading={!displayItems} />
      </SpaceBetween>
    </AppModal>
  );
}
