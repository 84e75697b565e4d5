import { useCallback, useInsertionEffect, useRef } from 'react';

/** A function that stays the same and calls the handler of the latest render. */
export function useEventCallback<Arguments extends unknown[], Result>(
  handler: (...args: Arguments) => Result,
): (...args: Arguments) => Result {
  const latest = useRef<typeof handler>(() => {
    throw new Error('Cannot call an event handler while rendering.');
  });
  // Set before any layout effect runs, so that the effects of children reach the latest one too.
  useInsertionEffect(() => {
    latest.current = handler;
  });
  return useCallback((...args) => latest.current(...args), []);
}
