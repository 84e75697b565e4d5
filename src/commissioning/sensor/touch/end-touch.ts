import { t } from 'i18next';
import { vibrationPatterns } from '#src/model/app-config';
import { closeNfcConnection } from '../../nfc/nfc-connection';
import { vibrate } from '../../nfc/vibrate';

/** Lets the user feel how a touch ended, and closes its connection. iOS shows the text. */
export async function endTouch(
  outcome: 'success' | 'failure',
  phrase: string,
  values?: Record<string, string>,
): Promise<void> {
  const isSuccess = outcome === 'success';
  vibrate(isSuccess ? vibrationPatterns.patternSuccess : vibrationPatterns.patternError);
  await closeNfcConnection(t(phrase, { ...values }), isSuccess);
}
