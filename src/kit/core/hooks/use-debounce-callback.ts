import { useEffect, useRef, useState } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import { debounce } from '../events/debounce';

/** Runs the latest callback once after a burst of calls; not at all if the component has gone by then. */
export function useDebounceCallback<Arguments extends unknown[]>(
  callback: (...args: Arguments) => void,
  delay?: number,
): (...args: Arguments) => void {
  const isGone = useRef(false);
  useEffect(
    () => () => {
      isGone.current = true;
    },
    [],
  );
  const run = useEventCallback((...args: Arguments) => {
    if (!isGone.current) callback(...args);
  });
  const [debounced] = useState(() => debounce(run, delay));
  return debounced;
}
