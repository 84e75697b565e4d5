import type { NotificationRecord } from '../../../model/records';

/** Gets nothing for a push that makes no sense. */
export type PushNotificationHandler = (
  notification: NotificationRecord | undefined,
  wasTapped: boolean,
) => void;

let handler: PushNotificationHandler | undefined;

/** Who takes the pushes from now on, in place of who took them before. */
export function setPushNotificationHandler(newHandler: PushNotificationHandler) {
  handler = newHandler;
}

/** A push that comes before anybody takes them is lost. */
export const deliverPush: PushNotificationHandler = (notification, wasTapped) =>
  handler?.(notification, wasTapped);
