/*
 * Shows the number of unseen notifications on a header button and holds whether their list is
 * open. The center below is rendered even while the list is closed, because its hook does the
 * polling and takes the pushes; `isVisible` tells it whether to show anything.
 */
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { appConfig } from '#src/model/app-config';
import { useAppSelector } from '#src/store/store';
import { HeaderButton } from '#src/widgets/header/header-button';
import type { Focusable } from '#src/widgets/kit-facade';
import { useFocusReturn } from '#src/widgets/use-focus-return';
import styles from './notification-bell.module.css';
import { NotificationCenter } from './notification-center';

const { maxBellNotifications } = appConfig;

/** Tells in the header how much has happened since the user last looked, and opens the list of it. */
export function NotificationBell() {
  const { t } = useTranslation();
  // The selector returns a number rather than the filtered array: a fresh array would differ after
  // every store change and render the bell each time.
  const count = useAppSelector(
    ({ notifications }) => notifications.notifications.filter(({ Seen }) => !Seen).length,
  );
  const [isOpen, setOpen] = useState(false);
  // Spans the bell as well as the list, so that a click on the bell counts as inside and is left
  // to the button's own toggle.
  const frame = useRef<HTMLDivElement>(null);
  const button = useRef<Focusable>(null);
  useFocusReturn(isOpen, button);
  return (
    <div ref={frame} className={styles.frame}>
      <div className={styles.bell}>
        <HeaderButton
          ref={button}
          className={styles.button}
          iconName="notification"
          ariaLabel={t('notification.aria_label_button', { count })}
          ariaExpanded={isOpen}
          data-cy="notification-bell"
          onClick={() => setOpen(!isOpen)}
        />
        {count > 0 && (
          <span className={styles.counter} aria-hidden data-cy="notification-bell-counter">
            {count > maxBellNotifications ? `${maxBellNotifications}+` : count}
          </span>
        )}
      </div>
      <NotificationCenter
        isVisible={isOpen}
        onDismiss={() => setOpen(false)}
        notificationComponentRef={frame}
      />
    </div>
  );
}
