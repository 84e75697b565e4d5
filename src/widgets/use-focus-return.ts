import { type RefObject, useEffect } from 'react';
import type { Focusable } from '../kit/core/hooks/use-refs';
import { focusElement } from '../platform/focus-element';

/** Hands the focus to the control that opened something, once that has closed or gone with the focus in it. */
export function useFocusReturn(isOpen: boolean, control: RefObject<Focusable | null>) {
  useEffect(() => {
    if (!isOpen) return;
    const giveBack = () => {
      const { activeElement, body } = document;
      if (!activeElement || activeElement === body || activeElement.closest('[inert]')) {
        focusElement(control.current);
      }
    };
    // What a layer covered takes the focus only after the layer has gone.
    return () => void setTimeout(giveBack);
  }, [isOpen, control]);
}
