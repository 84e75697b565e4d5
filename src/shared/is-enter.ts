export interface EnterCandidate {
  key: string;
  isComposing?: boolean;
}

/** Whether a key says that the text is complete. With an input method, Enter first picks a word. */
export function isEnter({ key, isComposing = false }: EnterCandidate): boolean {
  return key === 'Enter' && !isComposing;
}
