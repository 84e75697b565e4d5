/*
 * Shows a dialog that offers no way back to the project: confirming, dismissing and going back all
 * run the same sign-out.
 */
import { useTranslation } from 'react-i18next';
import { getHistory } from '#src/routing/hash-history';
import { useRefreshSuspension } from '#src/service/hooks/use-refresh-suspension';
import { signOutAndRedirect } from '#src/store/sign-out-and-redirect';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useCloseOnBack } from '#src/widgets/dialogs/use-close-on-back';

/** The project is closed to this user. All there is left to do is to sign out. */
export function AccessDeniedModal({ messageKey = 'project.access_denied' }: { messageKey?: string }) {
  const { t } = useTranslation();
  const leave = () => void signOutAndRedirect({ history: getHistory(), isRefused: true });
  // Holds the automatic refresh while the dialog is up, so that requests to a closed project don't
  // go on behind it.
  useRefreshSuspension();
  useCloseOnBack(leave, true);

  return (
    <AppModal
      data-cy="access-denied-modal"
      header={t('common.access_denied')}
      confirmText={t('common.ok')}
      onConfirm={leave}
      onDismiss={leave}
    >
      {t(messageKey)}
    </AppModal>
  );
}
