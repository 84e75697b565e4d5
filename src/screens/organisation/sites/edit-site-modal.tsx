/*
 * Lets the user change the name of a site and, with the feature, its address and company.
 * `useSiteForm` holds what is entered and yields the `changed` fields; `changeSite` puts these
 * over the stored record when the user confirms.
 */
import { useTranslation } from 'react-i18next';
import { useWriteDisabled } from '#src/access/use-access-right';
import type { LocationRecord } from '#src/model/records';
import { isValidName60 } from '#src/shared/names-and-ids';
import { showSuccess } from '#src/store/flash-messages';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { isInvalidLongText, SiteAddressFields } from './site-address-fields';
import { SiteNameSection } from './site-name-section';
import { changeSite, reloadAfterRefusal } from './site-requests';
import { useSiteForm } from './use-site-form';
import { useSiteWording } from './use-site-wording';

export const EditSiteModal = withSubject('site', Dialog);

function Dialog({ site, onDismiss }: { site: LocationRecord; onDismiss: () => void }) {
  const { t } = useTranslation();
  const wording = useSiteWording();
  const isWriteDisabled = useWriteDisabled('SITE');
  const { name, setName, isLookingUp, address, fields, changed } = useSiteForm(site);
  // Address and company may be blank, since `isInvalidLongText` lets empty text pass; the name has
  // to satisfy `isValidName60` in any case.
  const isValid = isValidName60(name) && ![fields.Address, fields.CompanyName].some(isInvalidLongText);
  // `changed` holds a chosen address only once its lookup has answered, which is why `isLookingUp`
  // disables the confirm button below.
  const { loading, onConfirm } = useConfirmRequest({
    request: changeSite(site, changed),
    // Names the site as the service's answer has it, not as it was typed.
    onSuccess: ({ data }) => void showSuccess('site.editSuccess', { name: data.Site.DisplayName }),
    onError: reloadAfterRefusal,
    onDismiss,
  });

  return (
    <ResponsiveModal
      header={t(wording.edit)}
      cancelText={t('common.cancel')}
      confirmText={t('common.save')}
      confirmDisabled={isWriteDisabled || !isValid || isLookingUp}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      <SiteNameSection
        description={t(wording.editDescription)}
        label={t(wording.name)}
        placeholder={t('site.add.placeholder.name')}
        value={name}
        disabled={loading}
        onChange={setName}
      />
      <SiteAddressFields {...address} />
    </ResponsiveModal>
  );
}
