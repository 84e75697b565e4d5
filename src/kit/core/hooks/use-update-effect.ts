import { type DependencyList, type EffectCallback, useEffect, useRef } from 'react';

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
