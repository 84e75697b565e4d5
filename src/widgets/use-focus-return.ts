import { type RefObject, useEffect, useRef } from 'react';
import type { Focusable } from '../kit/core/hooks/use-refs';

/** Hands the focus to the control that opened something, once that has closed with the focus in it. */
export function useFocusReturn(isOpen: boolean, control: RefObject<Focusable | null>) {
  const wasOpen = useRef(isOpen);
  useEffect(() => {
    const { activeElement, body } = document;
    const isFocusLost = !activeElement || activeElement === body || activeElement.closest('[inert]');
    if (wasOpen.current && !isOpen && isFocusLost) control.current?.focus();
    wasOpen.current = isOpen;
  }, [isOpen, control]);
}
