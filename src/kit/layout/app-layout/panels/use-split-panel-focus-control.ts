import { type DependencyList, type RefObject, useEffect, useRef } from 'react';
import type { Focusable } from '#src/kit/core/hooks/use-refs';

export interface SplitPanelFocusRefs {
  toggle: RefObject<Focusable | null>;
  slider: RefObject<HTMLDivElement | null>;
  preferences: RefObject<Focusable | null>;
}

const focusAfter = { open: 'slider', close: 'toggle', position: 'preferences' } as const;

interface Interaction {
  type: keyof typeof focusAfter;
}

/** What the user does to a split panel removes the button that they did it with: this hands the focus on. */
export function useSplitPanelFocusControl(watched: DependencyList) {
  const refs: SplitPanelFocusRefs = { toggle: useRef(null), slider: useRef(null), preferences: useRef(null) };
  const last = useRef<Interaction>(undefined);
  useEffect(
    () => {
      if (last.current) refs[focusAfter[last.current.type]].current?.focus();
      last.current = undefined;
    },
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names what an interaction changes.
    watched,
  );
  return {
    refs,
    setLastInteraction(interaction: Interaction) {
      last.current = interaction;
    },
  };
}
