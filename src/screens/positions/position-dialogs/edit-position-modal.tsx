/*
 * Edits the name of a position and, where the feature flag allows it, its machine details. The
 * dialog keeps its own copy of the fields, and a hook works out which of them were changed. The
 * request starts from the stored values and lays the changes over them, so fields the user left
 * alone go out as they are stored. Confirming needs the right to write, a valid name and valid
 * details.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useWriteDisabled } from '#src/access/use-access-right';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import type { PositionRecord } from '#src/model/records';
import { changePosition } from '#src/service/change-stored';
import { isValidName60 } from '#src/shared/names-and-ids';
import { showSuccess } from '#src/store/flash-messages';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { useChangedFields } from '#src/widgets/dialogs/use-changed-fields';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { DisplayNameField } from '#src/widgets/fields/display-name-field';
import { SpaceBetween } from '#src/widgets/kit-facade';
import { hasInvalidDetail, type MachineDetails, withoutEmptyDetails } from './machine-details';
import { MachineDetailsFields } from './machine-details-fields';

export const EditPositionModal = withSubject('position', Dialog);

function Dialog({ position, onDismiss }: { position: PositionRecord; onDismiss: () => void }) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('ASSET');
  const { isFeatureFlagEnabled } = useFeatureFlags();
  // The position is read just for the first render. If the store brings in a newer one while the
  // dialog is open, what the user has typed stays.
  const [name, setName] = useState(position.DisplayName ?? '');
  // Starts as the whole position record, of which the fields use Make, Model and SerialNumber.
  // Later changes are merged in, so editing one detail keeps the others.
  const [details, setDetails] = useState<MachineDetails>(position);
  const changed = useChangedFields({ DisplayName: name, ...withoutEmptyDetails(details) });
  // The order inside the object matters: changed comes last and overrides the stored values. If
  // just the Model was edited, Make and SerialNumber are sent as stored, and the Model as typed.
  const { loading, onConfirm } = useConfirmRequest({
    request: changePosition(position, ({ DisplayName, Make, Model, SerialNumber }) => ({
      DisplayName,
      // Sent even where they aren't shown: the service would take their absence for a deletion.
      Make,
      Model,
      SerialNumber,
      ...changed,
    })),
    // The name comes from the service's answer, so the message shows what was stored.
    onSuccess: ({ data }) => void showSuccess('position.editSuccess', { name: data.Asset.DisplayName }),
    onDismiss,
  });

  return (
    <ResponsiveModal
      header={t('position.edit')}
      cancelText={t('common.cancel')}
      confirmText={t('common.save')}
      confirmDisabled={isWriteDisabled || !isValidName60(name) || hasInvalidDetail(details)}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      <SpaceBetween size="l">
        <DisplayNameField
          label={t('position.label.name')}
          placeholder={t('position.placeholder.name')}
          value={name}
          disabled={loading}
          data-cy="name-edit-input"
          onChange={setName}
        />
        {isFeatureFlagEnabled('assetMetadata') && (
          <MachineDetailsFields
            details={details}
            disabled={loading}
            onChange={(changed) => setDetails((before) => ({ ...before, ...changed }))}
          />
        )}
      </SpaceBetween>
    </ResponsiveModal>
  );
}
