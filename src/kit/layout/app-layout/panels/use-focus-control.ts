import { type RefObject, useEffect, useRef } from 'react';
import { isHtmlElement } from '#src/kit/core/dom/nodes';
import type { Focusable } from '#src/kit/core/hooks/use-refs';

export interface FocusControlRefs {
  toggle: RefObject<Focusable | null>;
  close: RefObject<Focusable | null>;
  slider: RefObject<HTMLDivElement | null>;
}

/**
 * Takes the focus into a panel that opens and back when it closes, but only after `setFocus`: a panel that its
 * owner opens leaves the user where they are.
 */
export function useFocusControl(isOpen: boolean, restoreFocus = false, activeDrawerId?: string | null) {
  const refs: FocusControlRefs = { toggle: useRef(null), close: useRef(null), slider: useRef(null) };
  const isPending = useRef(false);
  const origin = useRef<HTMLElement>(undefined);

  function enter() {
    const { activeElement, body } = document;
    (refs.slider.current ?? refs.close.current)?.focus();
    origin.current = isHtmlElement(activeElement) && activeElement !== body ? activeElement : undefined;
  }

  function leave() {
    const target = restoreFocus ? origin.current : undefined;
    origin.current = undefined;
    target?.focus();
    // It may be gone, or hidden with the panel.
    if (document.activeElement !== target || target?.getClientRects().length === 0)
      refs.toggle.current?.focus();
  }

  function moveFocus() {
    if (!isPending.current) return;
    isPending.current = false;
    if (isOpen) enter();
    else leave();
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: the focus waits until the panel has changed.
  useEffect(moveFocus, [isOpen, activeDrawerId]);

  return {
    refs,
    /** With `force` an open panel takes the focus at once. */
    setFocus(force = false) {
      isPending.current = true;
      if (force && isOpen) moveFocus();
    },
    /** The user has gone elsewhere, so the place that they came from means nothing any more. */
    loseFocus() {
      origin.current = undefined;
    },
  };
}
