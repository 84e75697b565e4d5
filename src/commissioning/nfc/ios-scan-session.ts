import { getPhoneShell, isIos } from '#src/platform/phone-shell';
import { dispatchNfcSessionInvalidated } from './nfc-listeners';

// iOS finds tags only while it shows a sheet of its own, which is then all that the user sees. Elsewhere these
// functions do nothing.

let openSession: Promise<void> | undefined;

/** Returns the function that takes the sheet away again, if it is still there. */
export function startNFCSessionForIOS(alertText: string): () => void {
  const nfc = iosNfc();
  if (!nfc) return () => {};
  const session = nfc.startSession(alertText);
  openSession = session;
  const forget = () => {
    const wasOpen = openSession === session;
    if (wasOpen) openSession = undefined;
    return wasOpen;
  };
  // A session that its screen has ended must not close the next screen.
  session.then(forget, () => forget() && dispatchNfcSessionInvalidated());
  return () => {
    if (forget())
      nfc.close('', true).catch((error) => console.error('Failed to end the NFC session:', error));
  };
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
