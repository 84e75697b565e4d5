/*
 * Lists, marks and clears the notifications that the plant keeps in one list for everybody, and
 * accepts endpoints for push messages. Listing and clearing share one test of what concerns the
 * caller, so a person clears just what they could have listed.
 */
import type { Notification } from '#src/model/wire-records';
import { demand, known } from '../../common/service-error';
import { rightsFor } from '../access';
import type { Call, Operations } from '../operation';

export const notificationOperations = {
  ListNotifications: {
    takes: { Order: 'order?' },
    rights: { NOTIFICATION: 'READ' },
    answer({ Order }, call) {
      const notifications = call.plant.notifications.filter((entry) => concernsCaller(entry, call));
      // The list is kept with the oldest first and is sent with the newest first unless the
      // request says otherwise. The reversed list is a copy, so the plant's own order stays.
      return { NotificationList: Order === 'ASCENDING' ? notifications : notifications.toReversed() };
    },
  },
  UpdateNotification: {
    takes: { Notification: 'record' },
    // Everyone may note what they have seen.
    rights: { NOTIFICATION: 'READ' },
    answer({ Notification: { Uuid, Timestamp, Seen } }, { plant }) {
      // Uuid and Timestamp have to match together. What is found is the stored entry itself, so
      // setting Seen on it below is enough to keep the change.
      const notification = known(
        plant.notifications.find((entry) => entry.Uuid === Uuid && entry.Timestamp === Timestamp),
        'The notification',
        'ResourceNotFoundException',
      );
      demand(Seen === 0 || Seen === 1, 'Seen must be 0 or 1.');
      notification.Seen = Seen;
      return { Notification: notification };
    },
  },
  ClearAllNotifications: {
    takes: {},
    rights: { NOTIFICATION: 'WRITE' },
    answer(_, call) {
      // Entries leave the shared list, so they are gone for other people too.
      call.plant.notifications = call.plant.notifications.filter((entry) => !concernsCaller(entry, call));
      return {};
    },
  },
  CreateNotificationEndpoint: {
    takes: { Channel: 'id', DeviceToken: 'id' },
    rights: { NOTIFICATION_ENDPOINT: 'WRITE' },
    answer({ Channel }) {
      // Only the channel is checked; no endpoint is stored.
      demand(['FCM', 'APNS', 'APNS_SANDBOX'].includes(Channel), 'There is no such channel.');
      return {};
    },
  },
} satisfies Partial<Operations>;

/** Nobody is told of a site where they have no role. */
function concernsCaller({ SitePath, AssetPath }: Notification, { plant, person }: Call): boolean {
  return rightsFor(plant, person.Name, { SitePath, AssetPath }) !== undefined;
}
