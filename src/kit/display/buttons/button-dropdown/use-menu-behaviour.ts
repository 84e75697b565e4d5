import { type KeyboardEvent, type MouseEvent, useLayoutEffect } from 'react';
import { useDropdownOpenState } from '#src/kit/core/dropdown/use-dropdown-open-state';
import { type ComponentEventHandler, emitCancelableEvent } from '#src/kit/core/events/component-event';
import { isPlainPrimaryClick, KeyCodes } from '#src/kit/core/events/keys';
import {
  type ButtonDropdownItemGroup,
  type ButtonDropdownItems,
  isCheckboxItem,
  isItemGroup,
  isLinkItem,
  type MenuItemEntry,
} from './item-tree';
import { useMenuHighlight } from './use-menu-highlight';

/** What the program learns about an item that was chosen. */
export interface ItemClickDetail {
  id: string;
  href?: string;
  external?: boolean;
  target?: string;
  /** The state that the user asks for. */
  checked?: boolean;
}

interface ButtonDropdownBehaviourOptions {
  items: ButtonDropdownItems;
  onItemClick?: ComponentEventHandler<ItemClickDetail>;
  /** Called first when a plain click or key follows a link item. */
  onItemFollow?: ComponentEventHandler<ItemClickDetail>;
  /** Puts the focus back on the trigger. */
  onReturnFocus: () => void;
  hasExpandableGroups: boolean;
  isInRestrictedView?: boolean;
  expandToViewport?: boolean;
}

/** What a menu does on keys and clicks. Its key handlers hear the trigger and the whole menu. */
export function useButtonDropdownBehaviour({
  items,
  onItemClick,
  onItemFollow,
  onReturnFocus,
  hasExpandableGroups,
  isInRestrictedView = false,
  expandToViewport = false,
}: ButtonDropdownBehaviourOptions) {
  const highlight = useMenuHighlight({ items, hasExpandableGroups, isInRestrictedView });
  const { targetItem, isExpanded, moveHighlight, expandGroup, collapseGroup, setIsUsingMouse } = highlight;
  const openState = useDropdownOpenState({ onClose: highlight.reset });
  const { isOpen, closeDropdown } = openState;

  // If the focus went with the entry, the menu would hear no more keys.
  useLayoutEffect(() => {
    if (!highlight.isTargetGone) return;
    highlight.reset();
    if (document.activeElement === document.body) onReturnFocus();
  });

  function toggleDropdown({ moveHighlightOnOpen = true } = {}) {
    if (!isOpen && moveHighlightOnOpen) moveHighlight(1);
    openState.toggleDropdown();
  }

  function onGroupToggle(group: ButtonDropdownItemGroup) {
    if (isExpanded(group)) collapseGroup();
    else expandGroup(group);
  }

  function onItemActivate(item: MenuItemEntry, event: MouseEvent | KeyboardEvent) {
    const detail = getItemClickDetail(item);
    if (isLinkItem(item) && isPlainPrimaryClick(event)) emitCancelableEvent(onItemFollow, detail, event);
    emitCancelableEvent(onItemClick, detail, event);
    onReturnFocus();
    closeDropdown();
  }

  function activateWithKeyboard(event: KeyboardEvent) {
    setIsUsingMouse(false);
    if (highlight.isTargetDisabled) return;
    // The link itself has the focus: its click follows, and activates the item.
    if (event.keyCode === KeyCodes.enter && targetItem && isLinkItem(targetItem)) return;
    event.preventDefault();
    if (!targetItem) toggleDropdown();
    else if (isItemGroup(targetItem)) onGroupToggle(targetItem);
    else onItemActivate(targetItem, event);
  }

  function expandOrCollapse() {
    const isClosedGroup = targetItem && isItemGroup(targetItem) && !isExpanded(targetItem);
    if (isClosedGroup && !targetItem.disabled) expandGroup();
    else if (hasExpandableGroups) collapseGroup();
  }

  function onKeyDown(event: KeyboardEvent) {
    setIsUsingMouse(false);
    switch (event.keyCode) {
      case KeyCodes.down:
      case KeyCodes.up:
        if (isOpen) moveHighlight(event.keyCode === KeyCodes.down ? 1 : -1);
        event.preventDefault();
        break;
      case KeyCodes.left:
      case KeyCodes.right:
        expandOrCollapse();
        event.preventDefault();
        break;
      case KeyCodes.space:
        // Not yet: a button too acts when the space key is released.
        event.preventDefault();
        break;
      case KeyCodes.enter:
        // Held down, the key that opened the menu must not choose what it finds there.
        if (event.repeat) event.preventDefault();
        else activateWithKeyboard(event);
        break;
      case KeyCodes.escape:
        onReturnFocus();
        closeDropdown();
        event.preventDefault();
        if (isOpen) event.stopPropagation();
        break;
      case KeyCodes.tab:
        // From a menu elsewhere on the page the focus would move on from there.
        if (expandToViewport) onReturnFocus();
        closeDropdown();
        break;
    }
  }

  function onKeyUp(event: KeyboardEvent) {
    if (event.keyCode === KeyCodes.space) activateWithKeyboard(event);
  }

  return {
    ...highlight,
    isOpen,
    toggleDropdown,
    closeDropdown,
    onKeyDown,
    onKeyUp,
    onItemActivate,
    onGroupToggle,
  };
}

function getItemClickDetail(item: MenuItemEntry): ItemClickDetail {
  return {
    id: item.id || 'undefined',
    ...(isLinkItem(item) && { href: item.href, external: item.external, target: linkItemTarget(item) }),
    ...(isCheckboxItem(item) && { checked: !item.checked }),
  };
}

export function linkItemTarget({ external }: MenuItemEntry): string | undefined {
  return external ? '_blank' : undefined;
}
