import { isIos } from './phone-shell';

/** On iOS an element that has only just appeared can't take the focus yet. */
export function focusElement(element: { focus(): void } | null | undefined) {
  if (isIos()) setTimeout(() => element?.focus(), 200);
  else element?.focus();
}
