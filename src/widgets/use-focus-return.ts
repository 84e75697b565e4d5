import { type RefObject, useEffect } from 'react';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { mainLayoutElementId } from '#src/model/app-config';
import { focusElement } from '#src/platform/focus-element';
import { isFocusLost, rescueFocus } from './lost-focus';

/**
 * Hands the focus to the control that opened something, once that has closed or gone with the focus in it. The
 * page takes it where the control is gone or disabled, as after a deletion.
 */
export function useFocusReturn(isOpen: boolean, control?: RefObject<Focusable | null>) {
  useEffect(() => {
    if (!isOpen) return;
    const giveBack = () => {
      if (isFocusLost()) focusElement(control?.current);
      rescueFocus(document.getElementById(mainLayoutElementId));
    };
    // What a layer covered takes the focus only after the layer has gone.
    return () => void setTimeout(giveBack);
  }, [isOpen, control]);
}
