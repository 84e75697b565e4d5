import { createContext, useContext } from 'react';
import type { MenuEntry } from './item-tree';
import type { useButtonDropdownBehaviour } from './use-menu-behaviour';

export type ButtonDropdownVariant = 'normal' | 'primary' | 'icon' | 'inline-icon' | 'navigation';

type Menu = Pick<
  ReturnType<typeof useButtonDropdownBehaviour>,
  | 'isHighlighted'
  | 'isKeyboardHighlight'
  | 'isExpanded'
  | 'highlightItem'
  | 'focusEntry'
  | 'onItemActivate'
  | 'onGroupToggle'
> & { variant: ButtonDropdownVariant };

export const MenuContext = createContext<Menu | null>(null);

/** The menu that an entry stands in. */
export function useMenu() {
  const menu = useContext(MenuContext);
  if (!menu) throw new Error('A menu entry was rendered outside a menu.');
  return {
    ...menu,
    /** Highlights an entry that is pointed at. A resting mouse doesn't count when the menu moves below it. */
    getPointerProps: (entry: MenuEntry) => ({
      onMouseMove: () => menu.highlightItem(entry),
      onTouchStart: () => menu.highlightItem(entry),
    }),
  };
}
