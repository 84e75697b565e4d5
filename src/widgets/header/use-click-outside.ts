import { type RefObject, useEffect } from 'react';
import { useEventCallback } from '../../shared/use-event-callback';

type ElementRef = RefObject<Element | null>;

/** Calls back when the mouse is pressed anywhere but in the given elements, or the keyboard moves on from them. */
export function useClickOutside(refs: ElementRef | ElementRef[], callback: () => void) {
  const handleEvent = useEventCallback(({ target }: Event) => {
    const isInside = [refs].flat().some(({ current }) => current?.contains(target as Node));
    if (!isInside) callback();
  });
  useEffect(() => {
    document.addEventListener('mousedown', handleEvent);
    document.addEventListener('focusin', handleEvent);
    return () => {
      document.removeEventListener('mousedown', handleEvent);
      document.removeEventListener('focusin', handleEvent);
    };
  }, [handleEvent]);
}
