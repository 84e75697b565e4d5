import { isIos, type NfcFacility, nfcReaderFlags } from '#src/platform/phone-shell';
import { sleep } from '#src/shared/sleep';
import { dispatchNfcTag } from './nfc-listeners';

const nfcRetryDelay = 1000;
const { FLAG_READER_NFC_V, FLAG_READER_NO_PLATFORM_SOUNDS, FLAG_READER_SKIP_NDEF_CHECK } = nfcReaderFlags;
const readerFlags = FLAG_READER_NFC_V | FLAG_READER_NO_PLATFORM_SOUNDS | FLAG_READER_SKIP_NDEF_CHECK;

/** Hands every tag that the phone finds to the open screen, until the signal ends it. */
export async function runNfcReader(nfc: NfcFacility, signal: AbortSignal): Promise<void> {
  if (signal.aborted) return;
  if (isIos()) {
    nfc.addTagListener(dispatchNfcTag);
    signal.addEventListener('abort', () => nfc.removeTagListener(dispatchNfcTag));
    return;
  }

  signal.addEventListener('abort', () => {
    nfc.leaveReaderMode().catch((error) => console.error('Failed to leave NFC reader mode:', error));
  });
  // Android refuses while NFC is switched off, and doesn't tell when it comes on.
  while (!signal.aborted) {
    try {
      return await nfc.enterReaderMode(readerFlags, (tag) => dispatchNfcTag({ tag }));
    } catch (error) {
      console.error(`Failed to enter NFC reader mode - retrying: ${JSON.stringify(error)}`);
      await sleep(nfcRetryDelay);
    }
  }
}
