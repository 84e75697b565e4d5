import type { FocusEvent } from 'react';
import { containsNode } from '#src/kit/core/dom/nodes';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';

export interface FocusEvents {
  onFocus?: ComponentEventHandler;
  onBlur?: ComponentEventHandler;
}

/** Handlers for a root element that tell when the focus enters and leaves it, but not of moves within. */
export function trackFocus({ onFocus, onBlur }: FocusEvents) {
  const tell =
    (handler: ComponentEventHandler | undefined) =>
    ({ currentTarget: root, target, relatedTarget }: FocusEvent) => {
      if (containsNode(root, target) && !containsNode(root, relatedTarget)) emitEvent(handler, null);
    };
  return { onFocus: tell(onFocus), onBlur: tell(onBlur) };
}
