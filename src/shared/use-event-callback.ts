import { useCallback, useLayoutEffect, useRef } from 'react';

/** A function that stays the same and calls the handler of the latest render. */
export function useEventCallback<Argument, Result>(
  handler: (argument: Argument) => Result,
): (argument: Argument) => Result {
  const latest = useRef<(argument: Argument) => Result>(() => {
    throw new Error('Cannot call an event handler while rendering.');
  });
  useLayoutEffect(() => {
    latest.current = handler;
  });
  return useCallback((argument) => latest.current(argument), []);
}
