import { mainLayoutElementId } from '#src/model/app-config';

/** Whether no control that can be used has the focus. */
export function isFocusLost(): boolean {
  const { activeElement } = document;
  return (
    !activeElement || activeElement.matches(`body, #${mainLayoutElementId}, :disabled, [inert], [inert] *`)
  );
}

/** Lets the keyboard go on from the start of an area, not from that of the window. */
export function rescueFocus(area: HTMLElement | null) {
  // Behind a dialog an area can't take the focus, and would never lose what makes it focusable.
  if (!area || area.closest('[inert]') || !isFocusLost()) return;
  // Only for now: a click between the area's controls is not to focus it.
  area.tabIndex = -1;
  area.addEventListener('blur', () => area.removeAttribute('tabindex'), { once: true });
  area.focus({ preventScroll: true });
}
