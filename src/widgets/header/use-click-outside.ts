import type { RefObject } from 'react';
import { useOutsideEvent } from '#src/kit/core/events/use-outside-event';

type ElementRef = RefObject<Element | null>;

/** Calls back when the mouse is pressed anywhere but in the given elements, or the keyboard moves on from them. */
export function useClickOutside(refs: ElementRef | ElementRef[], callback: () => void) {
  useOutsideEvent('mousedown', [refs].flat(), callback);
  useOutsideEvent('focusin', [refs].flat(), callback);
}
