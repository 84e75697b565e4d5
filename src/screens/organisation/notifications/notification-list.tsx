/*
 * Shows the notifications from the store in two frames, a panel and a full-screen modal, which
 * share the rows, the empty state and the rule for clearing. The entries come from the store, but
 * the state of loading comes down from the click hook as props. That state is looked at just while
 * there are no entries, so a failed refresh doesn't hide a list that is already there.
 */
import { type RefObject, useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import type { NotificationRecord } from '#src/model/records';
import { focusElement } from '#src/platform/focus-element';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { useAppSelector } from '#src/store/store';
import { AppButton } from '#src/widgets/buttons/app-button';
import { FullScreenModal } from '#src/widgets/dialogs/full-screen-modal';
import { useClickOutside } from '#src/widgets/header/use-click-outside';
import { Spinner } from '#src/widgets/kit-facade';
import { LoadFailure } from '#src/widgets/tables/load-failure';
import quietBell from './no-notifications.svg';
import { NotificationItem } from './notification-item';
import styles from './notification-list.module.css';
import type { useNotificationClick } from './use-notification-click';

/**
 * A minute is the first step in which an age is told: 59,999 ms still reads as now, 60,000 ms as
 * one minute. A quicker beat would render the rows more often for little gain.
 */
const ageRefreshInterval = 60_000;

/**
 * The center spreads the click hook's result into these props, so a member added to that result
 * arrives here without a change to this interface.
 */
interface NotificationListProps extends ReturnType<typeof useNotificationClick> {
  onClearAllClick: () => void;
  onDismiss: () => void;
  notificationComponentRef: RefObject<HTMLElement | null>;
}

/** The list as it hangs from the desktop's header. */
export function NotificationsPanel({
  onNotificationClick,
  onClearAllClick,
  onDismiss,
  notificationComponentRef,
  ...list
}: NotificationListProps) {
  const { t } = useTranslation();
  const titleId = useId();
  const { count, mayClear } = useListState();
  useClickOutside(notificationComponentRef, onDismiss);
  const title = t('notification.title');
  return (
    <section className={styles.panel} aria-labelledby={titleId}>
      <div className={styles.header}>
        <h2 id={titleId}>
          {title}
          <span role="status" aria-label={`${title} ${count}`}>{` (${count})`}</span>
        </h2>
        <AppButton
          ref={focusElement}
          variant="link"
          ariaLabel={t('notification.clearalldetailed')}
          disabled={!mayClear}
          onClick={onClearAllClick}
        >
          {t('notification.clearall')}
        </AppButton>
      </div>
      <div className={styles.scrolling}>
        {count > 0 ? <Rows onClick={onNotificationClick} /> : <NoNotifications {...list} height="19.4rem" />}
      </div>
    </section>
  );
}

/**
 * Takes the same props as the panel, so that the center can swap one for the other. It watches for
 * no click outside and leaves closing to the modal.
 */
export function NotificationsModalMobile({
  onNotificationClick,
  onClearAllClick,
  onDismiss,
  ...list
}: NotificationListProps) {
  const { t } = useTranslation();
  const { count, mayClear } = useListState();
  // The reason for the disabled button is given just for an empty list; with entries but no right
  // to write, it stays undefined.
  return (
    <FullScreenModal
      header={t('notification.notifications')}
      cancelText={t('common.back')}
      cancelAriaLabel={t('common.back')}
      confirmText={t('notification.clearall')}
      confirmDisabled={!mayClear}
      confirmDisabledReason={count === 0 ? t('notification.clearall_disabled_reason') : undefined}
      onConfirm={onClearAllClick}
      onDismiss={onDismiss}
    >
      {count > 0 ? <Rows onClick={onNotificationClick} /> : <NoNotifications {...list} height="100%" />}
    </FullScreenModal>
  );
}

/**
 * Counts seen entries too, unlike the bell: with five entries, two of them unseen, the bell shows
 * 2 and the panel's title (5). Clearing needs the right to write and at least one entry.
 */
function useListState() {
  const count = useAppSelector(({ notifications }) => notifications.notifications.length);
  const mayWrite = useAccessRight('WRITE', 'NOTIFICATION');
  return { count, mayClear: mayWrite && count > 0 };
}

function Rows({ onClick }: { onClick: (notification: NotificationRecord) => void }) {
  const notifications = useAppSelector((state) => state.notifications.notifications);
  // `Date.now` is passed uncalled, so that React calls it for the first render only. The rows
  // mount when the list opens, so their ages start out current.
  const [now, setNow] = useState(Date.now);
  useAutoRefresh(() => setNow(Date.now()), { interval: ageRefreshInterval });
  // The key joins three members, so that entries with the same `Id` but another time or position
  // remain separate rows.
  return (
    <div className={styles.rows}>
      {notifications.map((notification) => (
        <NotificationItem
          key={`${notification.Id} ${notification.Timestamp} ${notification.PositionId}`}
          notification={notification}
          now={now}
          onClick={onClick}
        />
      ))}
    </div>
  );
}

type NoNotificationsProps = Pick<NotificationListProps, 'listState' | 'onRetry'> & { height: string };

/**
 * Shows one of three things: the spinner, the failure with its retry, or the statement that there
 * is nothing. An empty store alone doesn't justify the last one, hence the check for `known`.
 */
function NoNotifications({ listState, onRetry, height }: NoNotificationsProps) {
  const { t } = useTranslation();
  const text = t('notification.nonotifications');
  return (
    <div className={styles.empty} style={{ blockSize: height }}>
      {listState === 'loading' && <Spinner size="large" />}
      {listState === 'failed' && <LoadFailure title={t('notification.load_failed')} onRetry={onRetry} />}
      {listState === 'known' && (
        <>
          <img src={quietBell} alt={text} width={72} height={72} />
          <b>{text}</b>
        </>
      )}
    </div>
  );
}
