import { useEffect } from 'react';
import { sendDebugEntry } from '#src/telemetry/log/send-app-log-entry';

/** Lets developers write to the app's log from the browser's console, as in `debugLog('RECEPTION_LOST')`. */
export function DeveloperHook() {
  useEffect(() => {
    Object.assign(window, { debugLog: sendDebugEntry });
    return () => void Reflect.deleteProperty(window, 'debugLog');
  }, []);
  return null;
}
