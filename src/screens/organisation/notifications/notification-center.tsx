/*
 * Runs the hook that polls the notifications and takes pushes, and shows the list as a panel or,
 * on mobile, as a modal while it is visible. Clearing everything first opens a question above the
 * list, and the list's own ways of closing rest until that is answered.
 */
import { type RefObject, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ignoreFailure } from '#src/service/ignore-failure';
import { clearAllNotificationsRequest } from '#src/service/requests/notifications';
import { onDemand } from '#src/shared/on-demand';
import { useIsMobile } from '#src/store/use-is-mobile';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { DialogOnDemand } from '#src/widgets/dialogs/dialog-on-demand';
import { useCloseOnBack } from '#src/widgets/dialogs/use-close-on-back';
import { useDropdownDismiss } from '#src/widgets/header/use-dropdown-dismiss';
import { useNotificationClick } from './use-notification-click';

/**
 * Both frames come from one module, which the dynamic import loads apart from the header's code.
 */
const panel = onDemand(async () => (await import('./notification-list')).NotificationsPanel);
const mobileModal = onDemand(async () => (await import('./notification-list')).NotificationsModalMobile);

interface NotificationCenterProps {
  isVisible: boolean;
  onDismiss: () => void;
  /** Holds the bell and the panel. */
  notificationComponentRef: RefObject<HTMLElement | null>;
}

/** Keeps the notifications fresh and takes the pushes, also while it shows nothing. */
export function NotificationCenter({
  isVisible,
  onDismiss,
  notificationComponentRef,
}: NotificationCenterProps) {
  const isMobile = useIsMobile();
  const [isConfirming, setConfirming] = useState(false);
  // Runs for a click in the list and for a tapped push. The question is reset too: this component
  // outlives the closed list, so a question left open would be back at the next opening.
  const list = useNotificationClick(() => {
    setConfirming(false);
    onDismiss();
  });
  // What closes the question, or happens in it, isn't meant for the list beneath.
  const dismiss = () => !isConfirming && onDismiss();
  useDropdownDismiss(isVisible && !isConfirming, dismiss);

  const props = {
    ...list,
    onClearAllClick: () => setConfirming(true),
    onDismiss: dismiss,
    notificationComponentRef,
  };
  return (
    isVisible && (
      <>
        <DialogOnDemand code={isMobile ? mobileModal : panel} props={props} />
        {isConfirming && <ClearAllNotificationsModal onDismiss={() => setConfirming(false)} />}
      </>
    )
  );
}

function ClearAllNotificationsModal({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  useCloseOnBack(onDismiss, true);
  function clearAll() {
    // The question closes without waiting for the answer, and a failure goes to `ignoreFailure`,
    // so this dialog has no loading or error state.
    clearAllNotificationsRequest().doRequest().catch(ignoreFailure);
    onDismiss();
  }
  return (
    <AppModal
      header={t('notification.clearallquestion')}
      cancelText={t('common.cancel')}
      confirmText={t('notification.clearall')}
      onConfirm={clearAll}
      onDismiss={onDismiss}
    >
      {t('notification.clearallinfo')}
    </AppModal>
  );
}
