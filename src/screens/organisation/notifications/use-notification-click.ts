import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { distrustCopyUnless } from '#src/context/place/use-current-virtual-asset';
import { parseAssetId } from '#src/model/identifiers';
import type { NotificationRecord } from '#src/model/records';
import { getPhoneShell } from '#src/platform/phone-shell';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { useRequest } from '#src/service/hooks/use-request';
import { ignoreFailure } from '#src/service/ignore-failure';
import { listNotificationsRequest, updateNotificationRequest } from '#src/service/requests/notifications';
import { useEventCallback } from '#src/shared/use-event-callback';
import type { RootState } from '#src/store/root-reducer';
import { logNotificationEvent } from '#src/telemetry/log/device-events';
import { guideInterruption } from '../../guidance/guide-interruption';
import { setPushNotificationHandler } from '../push/push-handler';

const notificationPollInterval = 10_000;
/** On phones where every push brings the list up to date as well. */
const notificationPollIntervalFcm = 60_000;

/** Keeps the list of notifications fresh, follows tapped pushes, and returns what a click in the list does. */
export function useNotificationClick(onDismiss: () => void) {
  const store = useStore<RootState>();
  const { doRequest, data, status } = useRequest(() => listNotificationsRequest());
  const refreshNotifications = () => doRequest();
  useAutoRefresh(refreshNotifications, {
    interval: getPhoneShell()?.androidPush ? notificationPollIntervalFcm : notificationPollInterval,
  });

  function open(
    notification: NotificationRecord,
    type: 'NOTIFICATION_INAPP_CLICKED' | 'NOTIFICATION_PUSH_CLICKED',
  ) {
    const { PositionId, GatewayId, Type } = notification;
    void logNotificationEvent({ type, path: PositionId ?? GatewayId ?? '', notificationType: Type });
    const marked = markSeen(notification);
    onDismiss();
    if (PositionId) {
      distrustCopyUnless(Type, PositionId, store.getState());
      getHistory().push(routes.positionDetails.url({ PositionId }));
    }
    return marked;
  }

  const handlePush = useEventCallback(
    async (notification: NotificationRecord | undefined, wasTapped: boolean) => {
      if (!notification) return;
      if (wasTapped && notification.PositionId) guideInterruption.set(true);
      // A list that overtook the marking would bring the notification as unseen.
      if (wasTapped) await open(notification, 'NOTIFICATION_PUSH_CLICKED');
      await refreshNotifications().catch(ignoreFailure);
    },
  );
  useEffect(() => {
    setPushNotificationHandler(handlePush);
    return () => setPushNotificationHandler(undefined);
  }, [handlePush]);

  return {
    onNotificationClick: useEventCallback(
      (notification: NotificationRecord) => void open(notification, 'NOTIFICATION_INAPP_CLICKED'),
    ),
    /** Whether a list has come, without which nobody knows that there are no notifications. */
    listState: data ? ('known' as const) : status === 'ERROR' ? ('failed' as const) : ('loading' as const),
    onRetry: () => void refreshNotifications().catch(ignoreFailure),
  };
}

/** A gateway's notification can't be marked: its record doesn't say at which location the gateway is. */
async function markSeen({ Id, PositionId, GatewayId, Timestamp, Type, Seen }: NotificationRecord) {
  const paths = parseAssetId(PositionId);
  if (Seen || !paths) return;
  await updateNotificationRequest({
    Notification: { Uuid: Id, ...paths, GatewayId, Timestamp, Type, Seen: 1 },
  })
    .doRequest()
    .catch(ignoreFailure);
}
