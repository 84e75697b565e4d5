import type { RefObject } from 'react';
import { useOutsideEvent } from '#src/kit/core/events/use-outside-event';

type ElementRef = RefObject<Element | null>;

/** Calls back when the mouse is pressed anywhere but in the given elements, or the keyboard moves on from them. */
export function useClickOutside(refs: ElementRef | ElementRef[], callback: () => void) {
  useOutsideEvent('mousedown', [refs].flat(), callback);
  useOutsideEvent('focusin', [refs].flat(), (event) => {
    // From nowhere it only returns: an iPad's tap on the next menu focuses nothing, and opens that before the last
    // one has given the focus back.
    if ((event as FocusEvent).relatedTarget) callback();
  });
}
