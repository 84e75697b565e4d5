import { t } from 'i18next';
import { vibrationPatterns } from '#src/model/app-config';
import { closeNfcConnection } from '../../nfc/nfc-connection';
import { vibrate } from '../../nfc/vibrate';

const patterns = {
  success: vibrationPatterns.patternSuccess,
  failure: vibrationPatterns.patternError,
  /** Nobody is to feel that: it may not have been a sensor at all. */
  unnoticed: undefined,
};

/**
 * Lets the user feel how a touch ended, and closes its connection. iOS shows the text. When the screen has gone, so
 * has the connection, and what is open by now belongs to the next one.
 */
export function endTouch(
  screen: AbortSignal,
  outcome: keyof typeof patterns,
  phrase: string,
  values?: Record<string, string>,
): void {
  if (screen.aborted) return;
  const pattern = patterns[outcome];
  if (pattern) vibrate(pattern);
  void closeNfcConnection(t(phrase, { ...values }), outcome === 'success');
}
