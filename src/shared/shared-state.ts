import { useSyncExternalStore } from 'react';

/** State that distant components share. A change renders only those that read it, not all below a provider. */
export function createSharedState<Value>(initial: Value) {
  const listeners = new Set<() => void>();
  let value = initial;
  const get = () => value;

  function subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }

  return {
    get,
    set(next: Value) {
      value = next;
      for (const listener of [...listeners]) listener();
    },
    useValue: () => useSyncExternalStore(subscribe, get),
  };
}
