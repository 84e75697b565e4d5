import { type DependencyList, type EffectCallback, useEffect, useRef } from 'react';

/** An effect that leaves out the first render. */
export function useUpdateEffect(effect: EffectCallback, dependencies: DependencyList) {
  const isFirst = useRef(true);
  // In `StrictMode` a development build runs the effects of the first render twice.
  useEffect(
    () => () => {
      isFirst.current = true;
    },
    [],
  );
  useEffect(
    () => {
      if (!isFirst.current) return effect();
      isFirst.current = false;
    },
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names them, as for `useEffect`.
    dependencies,
  );
}
