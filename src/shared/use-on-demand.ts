import { useCallback, useSyncExternalStore } from 'react';
import type { OnDemand } from './on-demand';

/**
 * Loads code and returns it once it is there. `lazy` would do, but React holds back whatever follows a `Suspense`
 * fallback for 300 ms.
 */
export function useOnDemand<Value>(code: OnDemand<Value> | undefined): { value?: Value; hasFailed: boolean } {
  const load = useCallback(
    (onEnd: () => void) => {
      code?.load().then(onEnd);
      return () => {};
    },
    [code],
  );
  return {
    value: useSyncExternalStore(load, () => code?.value),
    hasFailed: useSyncExternalStore(load, () => Boolean(code?.hasFailed)),
  };
}
