import {
  type DependencyList,
  type EffectCallback,
  useCallback,
  useEffect,
  useInsertionEffect,
  useRef,
} from 'react';

/** A function whose identity never changes and that calls the latest one given. Not for use while rendering. */
export function useLatestCallback<Arguments extends unknown[], Result>(
  callback: (...args: Arguments) => Result,
): (...args: Arguments) => Result {
  const latest = useRef(callback);
  // Set before any layout effect runs, so that the effects of children reach the latest one too.
  useInsertionEffect(() => {
    latest.current = callback;
  });
  return useCallback((...args) => latest.current(...args), []);
}

/** An effect that leaves out the first render. */
export function useUpdateEffect(effect: EffectCallback, dependencies: DependencyList) {
  const isFirst = useRef(true);
  useEffect(
    () => {
      if (!isFirst.current) return effect();
      isFirst.current = false;
    },
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names them, as for `useEffect`.
    dependencies,
  );
}
