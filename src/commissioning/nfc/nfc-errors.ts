export const NfcError = {
  TAG_WAS_LOST: 'Tag was lost.',
  NOT_CONNECTED: 'Not connected',
  CONNECTION_FAILED: 'Tag connection failed',
  ERROR_CONNECTING_TO_TAG: 'Error connecting to tag',
  IOS_TAG_CONNECTION_LOST: '100',
  IOS_TAG_RESPONSE_ERROR: '102',
  IOS_TAG_SESSION_INVALIDATED: '103',
  READ_MB_CTRL_DYN_INVALID_RESPONSE_LENGTH: 'READ_MB_CTRL_DYN_INVALID_RESPONSE_LENGTH',
  READ_MB_CTRL_DYN_INVALID_RESPONSE: 'READ_MB_CTRL_DYN_INVALID_RESPONSE',
} as const;

/** The tag went out of reach: the phone was moved, and nothing is wrong with the sensor. */
const humanNfcErrors: readonly string[] = [
  NfcError.TAG_WAS_LOST,
  NfcError.NOT_CONNECTED,
  NfcError.CONNECTION_FAILED,
  NfcError.ERROR_CONNECTING_TO_TAG,
  NfcError.IOS_TAG_CONNECTION_LOST,
  NfcError.IOS_TAG_RESPONSE_ERROR,
  NfcError.IOS_TAG_SESSION_INVALIDATED,
];

/** After a slip the sensor may answer nonsense: whatever fails later in the same attempt is put down to it. */
export const nfcHumanErrorState: { humanError?: string } = {};

export function isHumanNfcError(text: string): boolean {
  return humanNfcErrors.includes(text);
}

export function rememberHumanError(error: unknown): void {
  const text = errorText(error);
  if (isHumanNfcError(text)) nfcHumanErrorState.humanError = text;
}

/** The platform fails with bare texts too. */
export function errorText(error: unknown): string {
  return error instanceof Error ? error.message : String(error);
}
