export type EnterCandidate = Pick<KeyboardEvent, 'key' | 'keyCode'>;

/** Whether a key says that the text is complete. With an input method, Enter first picks a word. */
export function isEnter({ key, keyCode }: EnterCandidate): boolean {
  return key === 'Enter' && keyCode !== INPUT_METHOD_KEY_CODE;
}

/** What every browser reports for a key that an input method takes. Safari no longer calls the last one composing. */
const INPUT_METHOD_KEY_CODE = 229;
