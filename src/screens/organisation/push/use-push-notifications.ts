import { useEffect, useRef } from 'react';
import type { UserConfig } from '#src/model/project-identity';
import { getPhoneShell, isPhoneShell } from '#src/platform/phone-shell';
import { isTemporaryFailure, retryInterval } from '#src/service/request-error';
import { createNotificationEndpointRequest } from '#src/service/requests/notifications';
import { currentSession } from '#src/store/session';
import { useAppSelector } from '#src/store/store';
import { logNotificationTokenError, logPushTokenEvent } from '#src/telemetry/log/device-events';

const tokenTimeout = 30_000;

/** Has the service send its pushes for the signed-in project to this phone. */
export function usePushNotifications() {
  const userConfig = useAppSelector((state) => state.userConfig);
  const hasAnswered = useRef(false);
  useEffect(() => {
    if (!isPhoneShell()) return;
    subscribeToPushNotifications(userConfig).then(() => {
      hasAnswered.current = true;
    });
    const watchdog = setTimeout(() => {
      if (!hasAnswered.current) void logNotificationTokenError({ reason: 'TOKEN_TIMEOUT' });
    }, tokenTimeout);
    return () => clearTimeout(watchdog);
  }, [userConfig]);
}

/** Asks the phone for its token and hands it on. Ends as soon as the phone has answered, whatever it said. */
async function subscribeToPushNotifications({ stage }: Partial<UserConfig>) {
  const session = currentSession();
  const isSandbox = stage === 'dev' || stage === 'beta';
  const { androidPush } = getPhoneShell() ?? {};
  const channel = androidPush ? 'FCM' : isSandbox ? 'APNS_SANDBOX' : 'APNS';

  function register(token: string | null, isRefresh: boolean) {
    // A phone may take its time, or renew the token after the user has signed out.
    if (session !== currentSession()) return;
    if (!token) {
      void logNotificationTokenError({ reason: 'TOKEN_EMPTY', isRefresh });
      return;
    }
    createNotificationEndpointRequest({ Channel: channel, DeviceToken: token })
      .doRequest()
      .catch((error) => {
        // Without it no alarm reaches the phone until the program is started again.
        if (isTemporaryFailure(error)) setTimeout(register, retryInterval, token, isRefresh);
      });
  }

  void logPushTokenEvent({ type: 'TOKEN_REQUESTED' });
  androidPush?.onTokenRefresh((token) => register(token, true));
  try {
    register(await (androidPush ? androidPush.getToken() : getIosToken()), false);
    void logPushTokenEvent({ type: 'TOKEN_ISSUED' });
  } catch {
    void logNotificationTokenError({ reason: 'GET_TOKEN_FAILED' });
  }
}

function getIosToken(): Promise<string> {
  return new Promise((resolve, reject) => window.apnsPlugin?.getToken(resolve, reject));
}
