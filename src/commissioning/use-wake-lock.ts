import { useEffect } from 'react';
import { getPhoneShell } from '#src/platform/phone-shell';

/** Keeps the phone awake while a screen is open: one that goes dark drops its link to the device. */
export function useWakeLock() {
  useEffect(() => {
    acquireWakeLock();
    return releaseWakeLock;
  }, []);
}

function acquireWakeLock() {
  getPhoneShell()
    ?.wakeLock?.acquire()
    .catch((error) => console.error('Failed to acquire the wake lock:', error));
}

function releaseWakeLock() {
  getPhoneShell()
    ?.wakeLock?.release()
    .catch((error) => console.error('Failed to release the wake lock:', error));
}
