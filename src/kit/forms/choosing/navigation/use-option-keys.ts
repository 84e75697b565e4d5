import type { ComponentEventHandler, KeyEventDetail } from '#src/kit/core/events/component-event';
import { KeyCodes } from '#src/kit/core/events/keys';

interface MenuActions {
  goUp: () => void;
  goDown: () => void;
  goHome: () => void;
  goEnd: () => void;
  selectOption: () => void;
  closeDropdown: () => void;
  /** No text is being typed, so the space bar chooses. */
  preventNativeSpace?: boolean;
}

/** The keys of an open list, or of the filter above it. */
export function useMenuKeys(menu: MenuActions): ComponentEventHandler<KeyEventDetail> {
  const actions: Partial<Record<number, () => void>> = {
    [KeyCodes.up]: menu.goUp,
    [KeyCodes.down]: menu.goDown,
    [KeyCodes.home]: menu.goHome,
    [KeyCodes.end]: menu.goEnd,
    [KeyCodes.escape]: menu.closeDropdown,
    [KeyCodes.enter]: menu.selectOption,
    [KeyCodes.space]: menu.preventNativeSpace ? menu.selectOption : undefined,
  };
  return (event) => {
    const { keyCode } = event.detail;
    const action = actions[keyCode];
    if (!action) return;
    const movesCaret = !menu.preventNativeSpace && (keyCode === KeyCodes.home || keyCode === KeyCodes.end);
    // A dialog around the list stays open.
    if (keyCode === KeyCodes.escape) event.stopPropagation();
    else if (!movesCaret) event.preventDefault();
    action();
  };
}

interface TriggerActions {
  openDropdown: () => void;
  goHome: () => void;
}

/** The keys of a closed trigger. */
export function useTriggerKeys({
  openDropdown,
  goHome,
}: TriggerActions): ComponentEventHandler<KeyEventDetail> {
  return (event) => {
    const { keyCode } = event.detail;
    const isArrow = keyCode === KeyCodes.up || keyCode === KeyCodes.down;
    if (!isArrow && keyCode !== KeyCodes.space && keyCode !== KeyCodes.enter) return;
    event.preventDefault();
    if (isArrow) goHome();
    openDropdown();
  };
}
