/*
 * Delivers pushes to the app in the manner of either platform, both starting from the push that
 * launched the app, if there was one. On Android the app asks for that push itself; on iOS it is
 * kept until the app listens. Each side holds a single listener, and a new one replaces it.
 */
import type { AndroidPushFacility, AndroidPushPayload } from '#src/platform/phone-shell';
import type { ApnsNotification } from '#src/platform/plugins/apns-plugin/apns-plugin';

/** A push as the service sends it. */
export type Push = ApnsNotification['payload']['data'];

export function createAndroidPushes(launchingPush: Push | undefined) {
  let onNotification: ((payload: AndroidPushPayload) => void) | undefined;
  let onTokenRefresh: ((token: string) => void) | undefined;
  let token = 'android-token-1';

  const facility: AndroidPushFacility = {
    getInitialPushPayload: async () => (launchingPush ? toPayload(launchingPush, true) : null),
    onNotification(listener) {
      onNotification = listener;
    },
    getToken: async () => token,
    onTokenRefresh(listener) {
      onTokenRefresh = listener;
    },
  };
  return {
    facility,
    push: (push: Push, wasTapped: boolean) => onNotification?.(toPayload(push, wasTapped)),
    refreshToken() {
      // The number is the third part between the hyphens, so that "android-token-1" is followed by
      // "android-token-2".
      token = `android-token-${Number(token.split('-')[2]) + 1}`;
      onTokenRefresh?.(token);
    },
  };
}

/**
 * Android gets origin and arguments as JSON text, where iOS gets them as objects.
 */
function toPayload(push: Push, wasTapped: boolean): AndroidPushPayload {
  return {
    ...push,
    origin: JSON.stringify(push.origin),
    arguments: JSON.stringify(push.arguments),
    wasTapped,
  };
}

/** The native half of the app's own plugin for pushes on iOS. */
export function createIosPushes(launchingPush: Push | undefined) {
  let onNotification: ((notification: ApnsNotification) => void) | undefined;
  let keptTap = launchingPush;

  const push = (data: Push, wasTapped: boolean) => {
    // Before the app listens, an untapped push is lost and a tapped one replaces the one kept.
    if (onNotification) onNotification({ payload: { data }, wasTapped });
    else if (wasTapped) keptTap = data;
  };
  return {
    push,
    service: {
      getToken: async () => 'ios-token',
      onNotification(_: unknown[], callback: (notification: unknown) => void) {
        onNotification = callback;
        // The listener is already set here, so that the push reaches it and isn't kept again.
        if (keptTap) push(keptTap, true);
        keptTap = undefined;
      },
    },
  };
}
