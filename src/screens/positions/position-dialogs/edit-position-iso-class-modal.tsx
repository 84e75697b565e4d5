/*
 * Changes the class of an existing position. The picked option is the dialog's one piece of state;
 * until there is one, the field shows the class the position has. A real change brings up a notice
 * and unlocks the confirm button, which sends the choice along with the stored name and state. The
 * success message names the class before and after.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useWriteDisabled } from '#src/access/use-access-right';
import { isKnownIsoClass } from '#src/model/iso-classes';
import type { PositionRecord } from '#src/model/records';
import { changePosition } from '#src/service/change-stored';
import { useRefreshSuspension } from '#src/service/hooks/use-refresh-suspension';
import { showSuccess } from '#src/store/flash-messages';
import { useIsMobile } from '#src/store/use-is-mobile';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { Alert, SpaceBetween } from '#src/widgets/kit-facade';
import { isoClassLabelKey } from '../../asset-classes/iso-class-texts';
import { AssetClassField } from './asset-class-field';
import { type AssetClassOption, useAssetClassOptions } from './use-asset-class-options';

export const EditPositionIsoClassModal = withSubject('position', Dialog);

function Dialog({ position, onDismiss }: { position: PositionRecord; onDismiss: () => void }) {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  const isWriteDisabled = useWriteDisabled('ASSET');
  const classOptions = useAssetClassOptions();
  useRefreshSuspension();
  // The whole option is kept: its choice goes into the request and its label into the success
  // message.
  const [chosen, setChosen] = useState<AssetClassOption>();

  const { IsoClass, AssetClassId, AssetClassName } = position;
  // Opening the dialog changes nothing, and neither does picking the class with the id the
  // position already has. Both leave the confirm button disabled.
  const isChanged = chosen !== undefined && chosen.choice.AssetClassId !== AssetClassId;
  // A class name that is missing or that of a known ISO class is replaced by the translated label.
  // Any other name is shown as it was entered.
  const beforeClass =
    !AssetClassName || isKnownIsoClass(AssetClassName) ? t(isoClassLabelKey(IsoClass)) : AssetClassName;
  // The choice is spread last, so its class fields win over those before it. Name and state are
  // taken from the record handed to the callback, not from the position prop.
  const { loading, onConfirm } = useConfirmRequest({
    request: changePosition(position, ({ DisplayName, State }) => ({
      DisplayName,
      State,
      ...chosen?.choice,
    })),
    onSuccess: ({ data }) =>
      void showSuccess('position.edit_iso_class_success', {
        name: data.Asset.DisplayName,
        beforeClass,
        afterClass: chosen?.label,
      }),
    onDismiss,
  });

  return (
    <ResponsiveModal
      header={t('position.edit_iso_class')}
      cancelText={t('common.cancel')}
      confirmText={t(isMobile ? 'common.save' : 'common.save_changes')}
      confirmDisabled={isWriteDisabled || !isChanged}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      <SpaceBetween size="l">
        <AssetClassField
          classOptions={classOptions}
          choice={chosen?.choice ?? position}
          data-cy="edit-position-iso-class-modal-select"
          onChange={setChosen}
        />
        {isChanged && <Alert type="info">{t('position.edit_iso_class_modal_body')}</Alert>}
      </SpaceBetween>
    </ResponsiveModal>
  );
}
