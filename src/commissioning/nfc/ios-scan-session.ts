import { getPhoneShell, isIos } from '#src/platform/phone-shell';
import { sleep } from '#src/shared/sleep';
import { askNfc, beginConnection, forgetConnection } from './nfc-connection';
import { dispatchNfcSessionInvalidated } from './nfc-listeners';

// iOS finds tags only while it shows a sheet of its own, which is then all that the user sees. Elsewhere these
// functions do nothing.

/** A phone that is still held to the wrong tag would find it again at once. */
const LOOK_AGAIN_DELAY_MS = 1000;

let latestSession: Promise<void> | undefined;

/** The sheet goes away with the connection, also when none has been made. */
export function startNFCSessionForIOS(alertText: string): void {
  const nfc = iosNfc();
  if (!nfc) return;
  const session = nfc.startSession(alertText);
  latestSession = session;
  beginConnection();
  session.catch(() => {
    // The end of an earlier sheet may be reported when the next screen has opened its own.
    if (latestSession !== session) return;
    forgetConnection();
    dispatchNfcSessionInvalidated();
  });
}

export function setAlertTextForIOS(alertText: string): void {
  iosNfc()?.setAlertText(alertText);
}

/** Lets the sheet look for another tag. It stops at the first one that it finds. */
export async function restartPollingForIOS(): Promise<void> {
  if (!isIos()) return;
  await sleep(LOOK_AGAIN_DELAY_MS);
  await askNfc((nfc) => nfc.restartPolling());
}

function iosNfc() {
  return isIos() ? getPhoneShell()?.nfc : undefined;
}
