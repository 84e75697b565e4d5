import { useState } from 'react';
import { type TokenFocusOptions, useTokenFocusController } from './use-token-focus-controller';

/**
 * Keeps the focus in a list of tokens that changes. Gives the ref for the element around the list, and the function
 * that names the place of a token that goes or appears.
 */
export function useTokenFocus(selectors: Omit<TokenFocusOptions, 'nextFocusIndex' | 'onFocusMoved'>) {
  const [nextFocusIndex, setNextFocusIndex] = useState<number>();
  const focusRef = useTokenFocusController({
    ...selectors,
    nextFocusIndex,
    onFocusMoved(target) {
      target.focus();
      setNextFocusIndex(undefined);
    },
  });
  return [focusRef, setNextFocusIndex] as const;
}
