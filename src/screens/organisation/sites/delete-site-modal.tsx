/*
 * Asks before a site is deleted, sends the request and reports how it went. The width of the
 * screen picks one of two forms, which differ in their wording and in that the desk's wants a word
 * typed first. Both take their confirm and cancel props from `useDeletion`, so the request and the
 * handling of a refusal are the same for them.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight, useWriteDisabled } from '#src/access/use-access-right';
import { ApiErrorType } from '#src/model/api-error';
import { toSitePath } from '#src/model/identifiers';
import type { LocationRecord } from '#src/model/records';
import { deleteSiteRequest } from '#src/service/requests/locations';
import { getErrorType } from '#src/service/service-errors';
import { showError } from '#src/store/flash-messages';
import { useIsMobile } from '#src/store/use-is-mobile';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { ConfirmationWordField } from '#src/widgets/fields/confirmation-word-field';
import { reloadAfterRefusal } from './site-requests';
import { useSiteWording } from './use-site-wording';

interface DeleteSiteModalProps {
  site: LocationRecord;
  onDismiss: () => void;
}

export const DeleteSiteModal = withSubject('site', Dialog);

function Dialog(props: DeleteSiteModalProps) {
  // The forms call different hooks and so are components of their own. When `useIsMobile` changes
  // its answer the other form mounts afresh, and a confirmation already typed is lost.
  return useIsMobile() ? <DeleteSiteModalMobile {...props} /> : <DeleteSiteModalDesktop {...props} />;
}

function DeleteSiteModalMobile(props: DeleteSiteModalProps) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('SITE');
  const name = props.site.DisplayName;
  const deletion = useDeletion(props, 'site.deleted', { name });
  return (
    <AppModal
      {...deletion}
      header={t('common.delete_modal_header', { name })}
      confirmText={t('common.delete')}
      confirmDisabled={isWriteDisabled}
    >
      {t('site.delete_modal_body', { name })}
    </AppModal>
  );
}

function DeleteSiteModalDesktop(props: DeleteSiteModalProps) {
  const { t } = useTranslation();
  const mayWrite = useAccessRight('WRITE', 'SITE');
  // Starts as false, so that the desk's confirm button stays disabled until the field reports that
  // the text matches the translated word.
  const [isConfirmed, setConfirmed] = useState(false);
  const siteName = props.site.DisplayName;
  const deletion = useDeletion(props, 'site.delete.success', { siteName });
  return (
    <AppModal
      {...deletion}
      header={t('site.delete.header', { siteName })}
      confirmText={t('site.delete.confirm')}
      confirmDisabled={!mayWrite || !isConfirmed}
    >
      <ConfirmationWordField
        data-cy="site-delete-confirmation-input"
        label={t('site.delete.label.name')}
        word={t('site.delete.placeholder.name')}
        comparison="exactCase"
        disabled={deletion.confirmLoading}
        onMatchChange={setConfirmed}
      />
    </AppModal>
  );
}

/** The props that both forms of the dialog share. */
function useDeletion(
  { site, onDismiss }: DeleteSiteModalProps,
  successPhrase: string,
  successArgs: Record<string, string>,
) {
  const { t } = useTranslation();
  const wording = useSiteWording();
  const { loading, onConfirm } = useConfirmRequest({
    request: deleteSiteRequest({ Path: toSitePath(site.Id) }),
    successPhrase,
    successArgs,
    onError(error) {
      // Only an invalid request gets this message of its own. The reload below it runs for every
      // error that has a type, as the list on the screen may be out of date.
      if (getErrorType(error) === ApiErrorType.INVALID_REQUEST) void showError(wording.notDeleted);
      reloadAfterRefusal(error);
    },
    onDismiss,
  });
  return { cancelText: t('common.cancel'), confirmLoading: loading, onConfirm, onDismiss };
}
