/*
 * Builds the requests that list, update and clear notifications, and the one that registers the
 * phone. All of them run in the background. The list is stored as a whole, and both changes name
 * it as their concerned target, because it is what they alter.
 */
import { toNotificationRecord } from '#src/model/record-converters';
import type { ServiceRequest } from '#src/model/wire-operations';
import { setNotifications, updateNotification } from '#src/store/slices/notifications';
import { replyOf } from '../reply';
import { buildChange, buildRequest } from '../request-handle';
import { serviceTargets } from '../targets';

/**
 * Can be called without arguments. Only Order is taken from the parameters, so anything else that
 * is passed isn't sent.
 */
export function listNotificationsRequest({ Order = 'DESCENDING' }: ServiceRequest<'ListNotifications'> = {}) {
  return buildRequest({
    target: serviceTargets.LIST_NOTIFICATIONS,
    body: { Order },
    isBackground: true,
    reply: replyOf('ListNotifications', { NotificationList: 'list' }),
    // Replaces the stored list; there is no adding of later pages here.
    action: ({ NotificationList }) => setNotifications(NotificationList.map(toNotificationRecord)),
  });
}

export function updateNotificationRequest(body: ServiceRequest<'UpdateNotification'>) {
  return buildChange({
    target: serviceTargets.UPDATE_NOTIFICATION,
    concernedTarget: serviceTargets.LIST_NOTIFICATIONS,
    body,
    isBackground: true,
    reply: replyOf('UpdateNotification', { Notification: 'record' }, ({ notifications }) => {
      // A stored notification's Id is the Uuid of the wire record, so a sent Uuid of 'n7' finds
      // the record with Id 'n7'.
      const held = notifications.notifications.find(({ Id }) => Id === body.Notification.Uuid);
      // Usually only a few fields are sent, and the held record supplies the others. Sent fields
      // win.
      return { Notification: { ...held, ...body.Notification } };
    }),
    action: ({ Notification }) => updateNotification(toNotificationRecord(Notification)),
  });
}

export function clearAllNotificationsRequest() {
  return buildChange({
    target: serviceTargets.CLEAR_ALL_NOTIFICATIONS,
    concernedTarget: serviceTargets.LIST_NOTIFICATIONS,
    body: {},
    isBackground: true,
    // The reply isn't needed: after clearing, the list is known to be empty.
    action: () => setNotifications([]),
  });
}

/** Registers this phone for push notifications. */
export function createNotificationEndpointRequest(body: ServiceRequest<'CreateNotificationEndpoint'>) {
  return buildRequest({
    target: serviceTargets.CREATE_NOTIFICATION_ENDPOINT,
    body,
    isBackground: true,
  });
}
