import { useEffect } from 'react';
import { getPhoneShell } from '#src/platform/phone-shell';
import { deliverPush } from '#src/screens/organisation/push/push-handler';
import {
  notificationFromPushPayload,
  type PushNotificationPayload,
  parseAndroidPushPayload,
} from '#src/screens/organisation/push/push-payload';

let isSubscribed = false;

/**
 * Takes the pushes that reach the phone from the first time that the signed-in program shows. The phone keeps
 * the push that started the app until then. Placed behind the notification centre, which must be ready for it.
 */
export function PushIntake() {
  useEffect(() => {
    if (!isSubscribed) subscribe();
    isSubscribed = true;
  }, []);
  return null;
}

function subscribe() {
  const { androidPush } = getPhoneShell() ?? {};
  if (!androidPush) {
    window.apnsPlugin?.onNotification(({ payload, wasTapped }) => {
      deliver(() => payload.data, wasTapped);
    });
    return;
  }
  const deliverAndroidPush = (payload: Parameters<typeof parseAndroidPushPayload>[0]) =>
    deliver(() => parseAndroidPushPayload(payload), payload.wasTapped);
  androidPush.onNotification(deliverAndroidPush);
  androidPush
    .getInitialPushPayload()
    .then((payload) => payload && deliverAndroidPush(payload))
    .catch((error) => console.error('The push that started the app is lost:', String(error)));
}

/** The payload comes from outside: whatever is wrong with it must not break the phone's callback. */
function deliver(readPayload: () => PushNotificationPayload, wasTapped: boolean) {
  try {
    const payload = readPayload();
    // Without a type it isn't one of the service's.
    if (payload.type) deliverPush(notificationFromPushPayload(payload), wasTapped);
  } catch (error) {
    console.error('A push was dropped:', String(error));
  }
}
