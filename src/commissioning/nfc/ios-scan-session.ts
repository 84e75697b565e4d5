import { getPhoneShell, isIos } from '#src/platform/phone-shell';
import { dispatchNfcSessionInvalidated } from './nfc-listeners';

// iOS finds tags only while it shows a sheet of its own, which is then all that the user sees. Elsewhere these
// functions do nothing.

export function startNFCSessionForIOS(alertText: string): void {
  iosNfc()
    ?.startSession(alertText)
    .catch(() => dispatchNfcSessionInvalidated());
}

export function setAlertTextForIOS(alertText: string): void {
  iosNfc()?.setAlertText(alertText);
}

export async function restartPollingForIOS(): Promise<void> {
  await iosNfc()?.restartPolling();
}

function iosNfc() {
  return isIos() ? getPhoneShell()?.nfc : undefined;
}
