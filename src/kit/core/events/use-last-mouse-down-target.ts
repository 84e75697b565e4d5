import { useRef } from 'react';
import { createSharedListenerHook } from '../hooks/shared-listeners';

const usePressListener = createSharedListenerHook<Node | null>((notify) => {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  window.addEventListener(
    'mousedown',
    ({ target }) => notify(target instanceof Node ? target : null),
    options,
  );
  window.addEventListener('keydown', () => notify(null), options);
  return () => listening.abort();
});

/** Returns a function that tells where the mouse was pressed last; nowhere once a key was pressed after that. */
export function useLastMouseDownTarget(): () => Node | null {
  const target = useRef<Node>(null);
  usePressListener((pressed) => {
    target.current = pressed;
  });
  return () => target.current;
}
