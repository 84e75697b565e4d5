/*
 * Renders one row of the list: whether it was seen, a badge for its type, a title, the models that
 * raised it and its age. Everything is worked out from the record and from `now`, which comes from
 * the list, so a row needs no timer of its own.
 */
import { clsx } from 'clsx';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import type { NotificationType } from '#src/model/enumerations';
import type { NotificationRecord } from '#src/model/records';
import { lookupTable } from '#src/shared/lookup-table';
import { AssetStateBadge } from '#src/widgets/asset-state/asset-state-badge';
import { UnstyledButton } from '#src/widgets/buttons/plain-buttons';
import { ScreenReaderText } from '#src/widgets/kit-facade';
import { ModelStatusList } from '../../positions/transitions/model-status-list';
import { notificationAge } from './notification-age';
import styles from './notification-list.module.css';
import { notificationModelStatus } from './notification-model-status';

/**
 * A type without an entry, such as OFFLINE, gets no title; its row speaks through the badge and
 * the models.
 */
const titleKeys: Partial<Record<NotificationType, string>> = lookupTable({
  ALARM: 'notification.alarm_title',
  WARNING: 'notification.warning_title',
});

interface NotificationItemProps {
  notification: NotificationRecord;
  /** The time from which its age is counted. */
  now: number;
  onClick: (notification: NotificationRecord) => void;
}

/**
 * Memoized, so a render of the list alone doesn't render its rows. That works just as long as the
 * record and `onClick` keep their identity between renders.
 */
export const NotificationItem = memo(function NotificationItem({
  notification,
  now,
  onClick,
}: NotificationItemProps) {
  const { t } = useTranslation();
  // A record without a timestamp counts as happening at `now`, which makes its age 0.
  const { Type = 'UNKNOWN', Seen, Timestamp = now, Arguments } = notification;
  const titleKey = titleKeys[Type];
  // An age of 60,000 ms gives the key `notification.age.minutes` and the count 1. A timestamp
  // ahead of this clock makes the age negative, and -5000 ms is still told as `now`.
  const { key: ageKey, count } = notificationAge(now - Timestamp);
  return (
    <UnstyledButton
      role="link"
      className={styles.item}
      data-cy="notification-item"
      onClick={() => onClick(notification)}
    >
      <ScreenReaderText>
        {t(Seen ? 'notification.aria_label_seen' : 'notification.aria_label_unseen')}
      </ScreenReaderText>
      <span className={clsx(styles.marker, Seen && styles.seen)} aria-hidden>
        ●
      </span>
      <span className={styles.badges}>
        <AssetStateBadge assetState="ALARM" isVisible={Type === 'ALARM'} />
        <AssetStateBadge assetState="WARNING" isVisible={Type === 'WARNING'} />
        <AssetStateBadge
          assetState="ALARM"
          connectivityState="OFFLINE"
          textOverride={t('common.offline')}
          isVisible={Type === 'OFFLINE'}
        />
      </span>
      <div className={styles.text}>
        <b data-cy="notification-title">
          {titleKey && t(titleKey, { displayName: Arguments?.assetDisplayName ?? '' })}
        </b>
        <ModelStatusList modelStatus={notificationModelStatus(notification)} />
      </div>
      <span className={styles.age}>{t(ageKey, { count })}</span>
    </UnstyledButton>
  );
});
