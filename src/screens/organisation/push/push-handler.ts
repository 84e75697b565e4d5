import type { NotificationRecord } from '#src/model/records';

/** Gets nothing for a push that makes no sense. */
export type PushNotificationHandler = (
  notification: NotificationRecord | undefined,
  wasTapped: boolean,
) => void;

let pushNotificationHandler: PushNotificationHandler | undefined;
/** The tap that started the app comes long before the header that follows it. */
let waitingTap: NotificationRecord | undefined;

/** Who takes the pushes from now on, in place of who took them before. */
export function setPushNotificationHandler(newHandler: PushNotificationHandler | undefined) {
  pushNotificationHandler = newHandler;
  const tapped = waitingTap;
  forgetWaitingTap();
  if (tapped) deliverPush(tapped, true);
}

/** While nobody takes pushes, the last tapped one waits and the others are dropped: the list will have them. */
export const deliverPush: PushNotificationHandler = (notification, wasTapped) => {
  if (pushNotificationHandler) pushNotificationHandler(notification, wasTapped);
  else if (wasTapped) waitingTap = notification;
};

export function forgetWaitingTap() {
  waitingTap = undefined;
}
