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
  const last = useRef<{ index: number; target: HTMLElement }>(undefined);
  // Once the target has gone, nothing tells whether the user had left it before.
  const hadFocus = last.current && last.current.target === document.activeElement;

  function moveFocus(index: number) {
    const container = containerRef.current;
    if (!container) return;
    const rows = [...container.querySelectorAll<HTMLElement>(listItemSelector)];
    const find = (selector: string | undefined) =>
      selector && (container.matches(selector) ? container : container.querySelector<HTMLElement>(selector));
    const candidates = [
      ['next', rows[index]],
      ['prev', rows.slice(0, index).at(-1)],
      ['show-more', find(showMoreSelector)],
      ['fallback', find(fallbackSelector)],
    ] as const;
    for (const [kind, element] of candidates) {
      const target = element && (element.matches(FOCUSABLE_SELECTOR) ? element : getFirstTabbable(element));
      if (!target) continue;
      last.current = { index, target };
      return onFocusMoved(target, kind);
    }
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new index moves the focus.
  useEffect(() => {
    if (typeof nextFocusIndex === 'number') moveFocus(nextFocusIndex);
  }, [nextFocusIndex]);
  // An owner who answers late takes the token away only now, and the focus that it has kept until then.
  useEffect(() => {
    if (!last.current || last.current.target.isConnected) return;
    const { index } = last.current;
    last.current = undefined;
    if (hadFocus && document.activeElement === document.body) moveFocus(index);
  });
  return containerRef;
}
