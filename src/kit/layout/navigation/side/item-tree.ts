import type { ReactNode } from 'react';
import { devWarnOnce } from '#src/kit/core/registration/dev-warnings';

export interface LinkItem {
  type: 'link';
  text: string;
  href: string;
  /** The link opens in a new tab. */
  external?: boolean;
  externalIconAriaLabel?: string;
  /** Follows the link, such as a badge. */
  info?: ReactNode;
}

export interface SectionItem {
  type: 'section';
  text: string;
  /** By default it is. */
  defaultExpanded?: boolean;
  items: SideNavigationItems;
}

export interface SectionGroupItem {
  type: 'section-group';
  title: string;
  items: SideNavigationItems;
}

export interface LinkGroupItem {
  type: 'link-group';
  text: string;
  href: string;
  info?: ReactNode;
  items: SideNavigationItems;
}

export interface ExpandableLinkGroupItem {
  type: 'expandable-link-group';
  text: string;
  href: string;
  /** By default the group opens when it leads to the active page. */
  defaultExpanded?: boolean;
  items: SideNavigationItems;
}

export type SideNavigationItem =
  LinkItem | SectionItem | SectionGroupItem | LinkGroupItem | ExpandableLinkGroupItem | { type: 'divider' };

export type SideNavigationItems = readonly SideNavigationItem[];

/** What users open and close. */
export type ExpandableItem = SectionItem | ExpandableLinkGroupItem;

/** For everything that opens and closes what it stands in of the same kind, from the inside out. */
export function mapExpandableParents(
  items: SideNavigationItems,
  parents: readonly ExpandableItem[] = [],
  map = new Map<SideNavigationItem, readonly ExpandableItem[]>(),
) {
  for (const item of items) {
    if (!('items' in item)) continue;
    const isExpandable = item.type === 'section' || item.type === 'expandable-link-group';
    if (isExpandable) map.set(item, parents);
    mapExpandableParents(item.items, isExpandable ? [item, ...parents] : parents, map);
  }
  return map;
}

/** Whether the items lead to the address. */
export function containsActiveHref(items: SideNavigationItems, href: string): boolean {
  return items.some(
    (item) =>
      ('href' in item && item.href === href) ||
      ('items' in item && item.type !== 'section-group' && containsActiveHref(item.items, href)),
  );
}

/** Of two links to one page both would be marked as the active one. */
export function warnOfDuplicateHrefs(items: SideNavigationItems) {
  const found = new Map<string, number>();
  const queue = [...items];
  for (const item of queue) {
    if ('items' in item) queue.push(...item.items);
    if (!('href' in item)) continue;
    const count = (found.get(item.href) ?? 0) + 1;
    found.set(item.href, count);
    if (count === 2) devWarnOnce('SideNavigation', `duplicate href in "${item.text}": ${item.href}`);
  }
}

interface ItemBlock {
  isDivider: boolean;
  /** With their places in the whole list, counted from 1. */
  entries: Array<{ item: SideNavigationItem; place: number }>;
}

/** The dividers, and what stands before, between and after them. */
export function splitAtDividers(items: SideNavigationItems): ItemBlock[] {
  let block: ItemBlock = { isDivider: false, entries: [] };
  const blocks = [block];
  for (const [index, item] of items.entries()) {
    const entry = { item, place: index + 1 };
    if (item.type === 'divider') {
      block = { isDivider: false, entries: [] };
      blocks.push({ isDivider: true, entries: [entry] }, block);
    } else {
      block.entries.push(entry);
    }
  }
  return blocks;
}
