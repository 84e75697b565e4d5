import { useEffect } from 'react';
import { getPhoneShell } from '#src/platform/phone-shell';
import { getHistory } from '#src/routing/hash-history';
import { routes, topRoutes } from '#src/routing/routes';
import { deliverPush, forgetWaitingTap } from '#src/screens/organisation/push/push-handler';
import type { PushNotificationPayload } from '#src/screens/organisation/push/push-payload';
import { useAppSelector } from '#src/store/store';

let isSubscribed = false;

/** Takes the pushes that reach the phone, also while nobody is signed in. */
export function usePushIntake() {
  useEffect(() => {
    if (!isSubscribed) subscribe();
    isSubscribed = true;
  }, []);
  const project = useAppSelector(({ userConfig }) => JSON.stringify(userConfig));
  // A tap that waits for a sign-in leads into the project that the phone was set up for.
  useEffect(() => forgetWaitingTap, [project]);
}

function subscribe() {
  const { androidPush } = getPhoneShell() ?? {};
  if (!androidPush) {
    window.apnsPlugin?.onNotification(({ payload, wasTapped }) => {
      void deliver(() => payload.data, wasTapped);
    });
    return;
  }
  type AndroidPayload = Parameters<Parameters<typeof androidPush.onNotification>[0]>[0];
  const deliverAndroidPush = (payload: AndroidPayload) =>
    deliver(({ parseAndroidPushPayload }) => parseAndroidPushPayload(payload), payload.wasTapped);
  androidPush.onNotification(deliverAndroidPush);
  androidPush
    .getInitialPushPayload()
    .then((payload) => payload && deliverAndroidPush(payload))
    .catch((error) => console.error('The push that started the app is lost:', String(error)));
}

type PayloadCode = typeof import('#src/screens/organisation/push/push-payload');

/** The payload comes from outside: whatever is wrong with it must not break the phone's callback. */
async function deliver(readPayload: (code: PayloadCode) => PushNotificationPayload, wasTapped: boolean) {
  try {
    // Not before there is a push: the welcome page has no use for it.
    const code = await import('#src/screens/organisation/push/push-payload');
    const payload = readPayload(code);
    // Without a type it isn't one of the service's.
    if (!payload.type) return;
    const notification = code.notificationFromPushPayload(payload);
    deliverPush(notification, wasTapped);
    if (wasTapped && notification?.PositionId) leaveProjects(notification.PositionId);
  } catch (error) {
    console.error('A push was dropped:', String(error));
  }
}

/** The list of projects has no header that could follow the tap: it would wait there, unseen. */
function leaveProjects(PositionId: string) {
  const history = getHistory();
  if (topRoutes.projects.match(history.location.pathname))
    history.push(routes.positionDetails.url({ PositionId }));
}
