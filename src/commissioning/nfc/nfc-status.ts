/*
 * Turns the phone's answer or refusal into an NFC status, and opens the phone's NFC settings.
 */
import { getPhoneShell } from '#src/platform/phone-shell';
import { askNfc } from './nfc-connection';
import { errorText } from './nfc-errors';

export type NfcStatus = 'NFC_ENABLED' | 'NFC_DISABLED' | 'NO_NFC';

export async function getNfcStatus(): Promise<NfcStatus> {
  try {
    await askNfc((nfc) => nfc.checkEnabled());
    return 'NFC_ENABLED';
  } catch (refusal) {
    // Any other failure, such as askNfc finding no NFC facility, gives NO_NFC.
    return errorText(refusal) === 'NFC_DISABLED' ? 'NFC_DISABLED' : 'NO_NFC';
  }
}

export function openNfcSettings(): void {
  getPhoneShell()?.nfc?.openSettings();
}
