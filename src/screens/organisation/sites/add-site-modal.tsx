/*
 * Asks for the name and address of a new site and creates it beneath the root location. The form
 * hook holds what was typed, and the confirm hook sends the request and tells whether it is under
 * way, which in turn locks the name.
 */
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useRootLocation } from '#src/access/use-locations';
import { createSiteRequest } from '#src/service/requests/locations';
import { isValidName60 } from '#src/shared/names-and-ids';
import { useAppSelector } from '#src/store/store';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { SiteAddressFields } from './site-address-fields';
import { SiteNameSection } from './site-name-section';
import { newSitePath } from './site-requests';
import { useSiteForm } from './use-site-form';

export function AddSiteModal({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  const mayWrite = useAccessRight('WRITE', 'SITE');
  const root = useRootLocation();
  // Chooses the message after success: the first site has its own. An unknown root counts as
  // having no sites.
  const hasSites = useAppSelector(({ locations }) =>
    Boolean(locations.locationChildren[root?.Id ?? '']?.length),
  );
  const form = useSiteForm();
  // Without a root there is no path to put the site under, so no request is handed over.
  const { loading, onConfirm } = useConfirmRequest({
    request: root && {
      doRequest() {
        form.clear();
        return createSiteRequest({ Site: { Path: newSitePath(root), ...form.fields } }).doRequest();
      },
    },
    successPhrase: hasSites ? 'site.add.success' : 'site.add.success_first_site',
    successArgs: { siteName: form.name },
    onDismiss,
  });

  // Adding is blocked without the right to write, with an invalid name and during an address
  // lookup. The key of the address fields goes from `false` to `true` when sending starts and back
  // when it ends, and each change mounts them anew.
  return (
    <ResponsiveModal
      header={t('site.add.header')}
      cancelText={t('common.cancel')}
      confirmText={t('common.add')}
      confirmDisabled={!mayWrite || !isValidName60(form.name) || form.isLookingUp}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      <SiteNameSection
        description={t('site.add.description')}
        label={t('site.add.label.name')}
        value={form.name}
        disabled={loading}
        onChange={form.setName}
      />
      {/* The typed address is the fields' own, and is emptied with the rest. */}
      <SiteAddressFields key={String(loading)} {...form.address} />
    </ResponsiveModal>
  );
}
