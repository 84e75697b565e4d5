/*
 * Rerenders its component when the page is hidden or shown; `subscribe` stays outside the hook, so
 * renders don't resubscribe.
 */
import { useSyncExternalStore } from 'react';

export function useVisibilityState(): DocumentVisibilityState {
  return useSyncExternalStore(subscribe, () => document.visibilityState ?? 'visible');
}

function subscribe(onChange: () => void) {
  document.addEventListener('visibilitychange', onChange);
  return () => document.removeEventListener('visibilitychange', onChange);
}
