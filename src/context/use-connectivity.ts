import { useEffect, useSyncExternalStore } from 'react';
import { isPhoneShell } from '#src/platform/phone-shell';
import { isOnline } from '#src/platform/platform-info';
import { showError } from '#src/store/flash-messages';

/** Whether the device has a network. While it has none, a message says so that can't be closed. */
export function useConnectivity(): boolean {
  const online = useSyncExternalStore(subscribe, isOnline);
  useEffect(() => {
    if (online) return;
    const message = showError('errors.no_internet', {}, 0, false);
    return () => {
      message.then(({ dismissAlert }) => dismissAlert());
    };
  }, [online]);
  return online;
}

/** The phone app reports to the document, a browser to the window. */
function subscribe(onChange: () => void) {
  const source = isPhoneShell() ? document : window;
  source.addEventListener('online', onChange);
  source.addEventListener('offline', onChange);
  return () => {
    source.removeEventListener('online', onChange);
    source.removeEventListener('offline', onChange);
  };
}
