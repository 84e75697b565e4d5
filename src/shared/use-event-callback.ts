import { useCallback, useLayoutEffect, useRef } from 'react';

/** A function that stays the same and calls the handler of the latest render. */
export function useEventCallback<Arguments extends unknown[], Result>(
  handler: (...args: Arguments) => Result,
): (...args: Arguments) => Result {
  const latest = useRef<typeof handler>(() => {
    throw new Error('Cannot call an event handler while rendering.');
  });
  useLayoutEffect(() => {
    latest.current = handler;
  });
  return useCallback((...args) => latest.current(...args), []);
}
