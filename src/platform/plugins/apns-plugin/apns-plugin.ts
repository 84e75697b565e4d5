import type { PhoneShell } from '../../phone-shell';

/** A push as iOS delivers it: all values of `data` come structured. */
export interface ApnsNotification {
  payload: {
    data: {
      type?: string;
      uuid?: string;
      date?: string;
      origin?: { resource?: string };
      arguments?: Record<string, unknown>;
    };
  };
  /** The user opened the app by tapping the notification. */
  wasTapped: boolean;
}

/** Pushes on iOS, from the app's own native plugin. */
export interface ApnsPlugin {
  getToken(onSuccess: (token: string) => void, onError: (failure: unknown) => void): void;
  /**
   * Sets the one callback for every push that arrives or is tapped. A tap that came before is delivered at
   * once.
   */
  onNotification(callback: (notification: ApnsNotification) => void): void;
}

declare global {
  interface Window {
    apnsPlugin?: ApnsPlugin;
  }
}

export function installApnsPlugin(shell: PhoneShell) {
  let onNotification: ((notification: ApnsNotification) => void) | undefined;
  window.apnsPlugin = {
    getToken(onSuccess, onError) {
      shell.exec((token) => onSuccess(token as string), onError, 'APNSPlugin', 'getToken', []);
    },
    onNotification(callback) {
      onNotification = callback;
      shell.exec(
        // The native side may still hold the callback of an earlier subscription.
        (notification) => {
          if (onNotification === callback) callback(notification as ApnsNotification);
        },
        () => {},
        'APNSPlugin',
        'onNotification',
        [],
      );
    },
  };
}
