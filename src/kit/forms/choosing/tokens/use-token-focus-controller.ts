import { useEffect, useRef } from 'react';
import { FOCUSABLE_SELECTOR, getFirstTabbable } from '#src/kit/core/focus/focusable-elements';

export interface TokenFocusOptions {
  /** The place of the token that has gone, or of the first that has appeared. */
  nextFocusIndex: number | null | undefined;
  /** Gives the element the focus, and unsets the index. */
  onFocusMoved: (target: HTMLElement, kind: 'next' | 'prev' | 'show-more' | 'fallback') => void;
  listItemSelector: string;
  showMoreSelector?: string;
  fallbackSelector?: string;
}

/** Finds where the focus goes on when a list of tokens has changed. Gives the ref for the element around it. */
export function useTokenFocusController({
  nextFocusIndex,
  onFocusMoved,
  listItemSelector,
  showMoreSelector,
  fallbackSelector,
}: TokenFocusOptions) {
  const containerRef = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new index moves the focus.
  useEffect(() => {
    const container = containerRef.current;
    if (!container || typeof nextFocusIndex !== 'number') return;
    const rows = [...container.querySelectorAll<HTMLElement>(listItemSelector)];
    const find = (selector: string | undefined) =>
      selector && (container.matches(selector) ? container : container.querySelector<HTMLElement>(selector));
    const candidates = [
      ['next', rows[nextFocusIndex]],
      ['prev', rows.slice(0, nextFocusIndex).at(-1)],
      ['show-more', find(showMoreSelector)],
      ['fallback', find(fallbackSelector)],
    ] as const;
    for (const [kind, element] of candidates) {
      const target = element && (element.matches(FOCUSABLE_SELECTOR) ? element : getFirstTabbable(element));
      if (target) return void onFocusMoved(target, kind);
    }
  }, [nextFocusIndex]);
  return containerRef;
}
