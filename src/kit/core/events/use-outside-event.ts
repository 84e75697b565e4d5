import { type RefObject, useEffect } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import { belongsToTree } from '../dom/nodes';

/**
 * Calls back when an event of this type happens anywhere but in the given elements. What they have opened elsewhere
 * on the page counts as inside.
 */
export function useOutsideEvent(
  type: 'click' | 'mousedown' | 'pointerdown' | 'focusin',
  inside: ReadonlyArray<RefObject<Element | null>>,
  onOutside: (event: Event) => void,
  isListening = true,
) {
  const handleEvent = useEventCallback((event: Event) => {
    const [target] = event.composedPath();
    if (!inside.some(({ current }) => belongsToTree(current, target))) onOutside(event);
  });
  useEffect(() => {
    if (!isListening) return;
    // In the capture phase, as others may stop the event or remove its target.
    window.addEventListener(type, handleEvent, true);
    return () => window.removeEventListener(type, handleEvent, true);
  }, [type, isListening, handleEvent]);
}
