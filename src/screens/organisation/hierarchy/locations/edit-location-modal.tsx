/*
 * Edits the name and address of one location. `useSiteForm` starts from the record and yields
 * `changed`, which `changeSite` combines with the record into the request. Confirming is held back
 * while the name is blank or a lookup runs, and a failure goes through `reloadAfterRefusal`.
 */
import { useTranslation } from 'react-i18next';
import type { LocationRecord } from '#src/model/records';
import { showSuccess } from '#src/store/flash-messages';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { SiteAddressFields } from '../../sites/site-address-fields';
import { changeSite, reloadAfterRefusal } from '../../sites/site-requests';
import { useSiteForm } from '../../sites/use-site-form';
import { NameField } from '../name-field';

export const EditLocationModal = withSubject('location', Dialog);

function Dialog({ location, onDismiss }: { location: LocationRecord; onDismiss: () => void }) {
  const { t } = useTranslation();
  const { name, setName, isLookingUp, address, changed } = useSiteForm(location);

  // The request is put together on each render, so it follows the latest `changed`.
  const { loading, onConfirm } = useConfirmRequest({
    request: changeSite(location, changed),
    // The name comes from the service's answer, with an empty text if it has none. The header
    // keeps the record's name while the user types a new one.
    onSuccess: ({ data }) =>
      void showSuccess('hierarchy.modals.edit.success', { name: data.Site.DisplayName ?? '' }),
    onError: reloadAfterRefusal,
    onDismiss,
  });

  return (
    <AppModal
      data-cy="location-edit"
      header={t('hierarchy.modals.edit.title', { name: location.DisplayName })}
      cancelText={t('common.cancel')}
      confirmText={t('common.update')}
      confirmDisabled={!name.trim() || isLookingUp}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      <NameField
        label={t('hierarchy.modals.edit.new_name')}
        description={t('hierarchy.modals.edit.new_name_subtitle')}
        constraintText={t('common.display_name_hint_text')}
        value={name}
        disabled={loading}
        onChange={setName}
      />
      <SiteAddressFields {...address} />
    </AppModal>
  );
}
