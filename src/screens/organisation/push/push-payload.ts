/*
 * Turns a push into the notification record that the app works with. An Android payload goes
 * through the parser first, because two of its members are texts. The converter then checks the
 * type and after it the resource; the first check that fails logs its reason and ends with
 * `undefined`.
 */
import { notificationTypes } from '#src/model/enumerations';
import { toNotificationRecord } from '#src/model/record-converters';
import type { NotificationRecord } from '#src/model/records';
import type { AndroidPushPayload } from '#src/platform/phone-shell';
import type { ApnsNotification } from '#src/platform/plugins/apns-plugin/apns-plugin';
import { logNotificationEvent } from '#src/telemetry/log/device-events';

/** A push as the service sends it. */
export type PushNotificationPayload = ApnsNotification['payload']['data'];

/** Android delivers two members as JSON texts. Throws when one of them isn't. */
export function parseAndroidPushPayload(
  payload: AndroidPushPayload,
): PushNotificationPayload & Pick<AndroidPushPayload, 'wasTapped'> {
  // The parsed members must follow the spread to replace the texts. A missing one becomes an empty
  // object, so the converter can reject the push instead of the parser throwing.
  return {
    ...payload,
    origin: JSON.parse(payload.origin ?? '{}'),
    arguments: JSON.parse(payload.arguments ?? '{}'),
  };
}

/** What the push tells about, or nothing, after a log event that says why. */
export function notificationFromPushPayload(
  payload: PushNotificationPayload,
): NotificationRecord | undefined {
  const { origin, uuid, date = '' } = payload;
  const notificationType = payload.type?.toUpperCase() ?? '';
  // The comparison is made in upper case, so `alarm` finds `ALARM`, and the search narrows the
  // text to the known types.
  const Type = notificationTypes.find((type) => type === notificationType);
  if (!Type) {
    void logNotificationEvent({ type: 'NOTIFICATION_INVALID_TYPE', path: origin, notificationType });
    return undefined;
  }
  const resource = origin?.resource ?? '';
  const paths = parseResource(resource);
  if (!paths) {
    void logNotificationEvent({ type: 'NOTIFICATION_INVALID_PATH', path: resource, notificationType });
    void logNotificationEvent({ type: 'NOTIFICATION_INVALID_ORIGIN', path: origin, notificationType });
    return undefined;
  }
  const Timestamp = Number.parseInt(date, 10);
  return toNotificationRecord({
    ...paths,
    Uuid: uuid,
    Timestamp,
    Arguments: payload.arguments ?? {},
    Type,
    Seen: 0,
  });
}

/** "asset:/r//s/@asset/a//p" names a position, "gateway:/r/s/@gateway//g" a gateway. */
function parseResource(resource: string) {
  if (resource.startsWith('asset:')) {
    const [sitePath = '', assetPath] = resource.slice('asset:'.length).split('/@asset');
    return { SitePath: sitePath.replace('//', '/'), AssetPath: assetPath?.replace('//', '/') };
  }
  if (resource.startsWith('gateway:')) {
    const [SitePath, GatewayId] = resource.slice('gateway:'.length).split('/@gateway//');
    return { SitePath, GatewayId };
  }
  return undefined;
}
