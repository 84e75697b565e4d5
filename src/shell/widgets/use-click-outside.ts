import { type RefObject, useEffect } from 'react';
import { useEventCallback } from '../../shared/use-event-callback';

type ElementRef = RefObject<Element | null>;

/** Calls back when the mouse is pressed anywhere but in the given elements. */
export function useClickOutside(refs: ElementRef | ElementRef[], callback: () => void) {
  const handlePress = useEventCallback(({ target }: MouseEvent) => {
    const isInside = [refs].flat().some(({ current }) => current?.contains(target as Node));
    if (!isInside) callback();
  });
  useEffect(() => {
    document.addEventListener('mousedown', handlePress);
    return () => document.removeEventListener('mousedown', handlePress);
  }, [handlePress]);
}
