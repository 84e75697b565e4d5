import type { ReactNode } from 'react';
import type { IconName } from '../../icon/icon-drawings';

interface ActionFields {
  id?: string;
  text?: string;
  /** The language of the text, where it isn't the page's. */
  lang?: string;
  ariaLabel?: string;
  disabled?: boolean;
  disabledReason?: string;
  description?: string;
  iconName?: IconName;
  iconUrl?: string;
  iconSvg?: ReactNode;
  iconAlt?: string;
  badge?: boolean;
  /** Makes the item a link. */
  href?: string;
  /** The link opens in a new tab. */
  external?: boolean;
  externalIconAriaLabel?: string;
}

export interface ButtonDropdownItem extends ActionFields {
  itemType?: 'action';
}

export interface ButtonDropdownCheckboxItem extends ActionFields {
  itemType: 'checkbox';
  checked: boolean;
}

export interface ButtonDropdownItemGroup {
  itemType?: 'group';
  id?: string;
  text?: string;
  disabled?: boolean;
  disabledReason?: string;
  items: ButtonDropdownItems;
}

export type MenuItemEntry = ButtonDropdownItem | ButtonDropdownCheckboxItem;
export type MenuEntry = MenuItemEntry | ButtonDropdownItemGroup;
export type ButtonDropdownItems = readonly MenuEntry[];

/** An entry's places from the top level down: [2, 0] is the first entry of the third. */
export type IndexPath = readonly number[];

export function isItemGroup(entry: MenuEntry): entry is ButtonDropdownItemGroup {
  return 'items' in entry;
}

export function isLinkItem(entry: MenuEntry): entry is MenuItemEntry & { href: string } {
  return 'href' in entry && entry.href !== undefined;
}

export function isCheckboxItem(entry: MenuEntry): entry is ButtonDropdownCheckboxItem {
  return entry.itemType === 'checkbox';
}

export function hasCheckboxItems(items: ButtonDropdownItems): boolean {
  return items.some(
    (entry) => isCheckboxItem(entry) || (isItemGroup(entry) && hasCheckboxItems(entry.items)),
  );
}

/** Visits each entry before what it holds, which is the order in which the keyboard moves. */
export function walkItemTree(
  items: ButtonDropdownItems,
  visit: (entry: MenuEntry, path: IndexPath) => void,
  parentPath: IndexPath = [],
) {
  for (const [position, entry] of items.entries()) {
    const path = [...parentPath, position];
    visit(entry, path);
    if (isItemGroup(entry)) walkItemTree(entry.items, visit, path);
  }
}

export function indexPathKey(path: IndexPath): string {
  return path.join('-');
}

export function pathsEqual(a: IndexPath, b: IndexPath): boolean {
  return a.length === b.length && isPathPrefix(a, b);
}

/** Whether the second path leads to the same entry as the first, or further down. */
export function isPathPrefix(prefix: IndexPath, path: IndexPath): boolean {
  return prefix.every((position, level) => position === path[level]);
}

/** Makes every entry of a tree quick to find. */
export function buildItemIndex(items: ButtonDropdownItems) {
  const paths: IndexPath[] = [];
  const pathsByEntry = new Map<MenuEntry, IndexPath>();
  const entriesByKey = new Map<string, MenuEntry>();
  const turnsByKey = new Map<string, number>();
  walkItemTree(items, (entry, path) => {
    const key = indexPathKey(path);
    turnsByKey.set(key, paths.length);
    entriesByKey.set(key, entry);
    pathsByEntry.set(entry, path);
    paths.push(path);
  });

  function getItem(path: IndexPath): MenuEntry | null {
    return entriesByKey.get(indexPathKey(path)) ?? null;
  }

  function getItemIndex(entry: MenuEntry): IndexPath {
    const path = pathsByEntry.get(entry);
    if (!path) throw new Error('Invariant violation: item is not found.');
    return path;
  }

  function getParentIndex(entry: MenuEntry): IndexPath | null {
    const parentPath = getItemIndex(entry).slice(0, -1);
    return parentPath.length > 0 ? parentPath : null;
  }

  return {
    getItem,
    getItemIndex,
    getParentIndex,
    /** The path so many entries further on, or back. One that isn't in the tree stands before the first entry. */
    getSequentialIndex(path: IndexPath, step: number): IndexPath | null {
      return paths[(turnsByKey.get(indexPathKey(path)) ?? -1) + step] ?? null;
    },
    /** An item that doesn't say takes the state of the category it stands in. */
    isDisabled(entry: MenuEntry): boolean {
      const category = isItemGroup(entry) ? null : getItem(getParentIndex(entry) ?? []);
      return entry.disabled ?? category?.disabled ?? false;
    },
  };
}
