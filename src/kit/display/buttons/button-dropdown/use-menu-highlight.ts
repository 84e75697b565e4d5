import { useMemo, useRef, useState } from 'react';
import {
  type ButtonDropdownItemGroup,
  type ButtonDropdownItems,
  buildItemIndex,
  type IndexPath,
  isItemGroup,
  isPathPrefix,
  type MenuEntry,
  pathsEqual,
} from './item-tree';

interface HighlightCandidate {
  index: IndexPath;
  item: MenuEntry;
  parent?: MenuEntry | null;
}

interface FindNextHighlightInput {
  /** The highlighted path, empty while nothing is. */
  startIndex: IndexPath;
  /** The path of the group that is open. */
  expandedIndex: IndexPath;
  getNext: (index: IndexPath) => HighlightCandidate | null;
  hasExpandableGroups: boolean;
  /** On a narrow page an open group's entries stand among those around it. */
  isInRestrictedView: boolean;
}

/** The next entry that the arrow keys reach. Disabled ones count, as they tell why they are. */
export function findNextHighlight({
  startIndex,
  expandedIndex,
  getNext,
  hasExpandableGroups,
  isInRestrictedView,
}: FindNextHighlightInput): IndexPath | null {
  const isReached = ({ index, item, parent }: HighlightCandidate) => {
    if (!hasExpandableGroups) return !isItemGroup(item);
    if (parent?.disabled) return false;
    const parentIndex = index.slice(0, -1);
    return isInRestrictedView
      ? index.length === expandedIndex.length || pathsEqual(parentIndex, expandedIndex)
      : pathsEqual(parentIndex, startIndex.slice(0, -1));
  };
  let next = getNext(startIndex);
  while (next && !isReached(next)) next = getNext(next.index);
  return next?.index ?? null;
}

interface MenuHighlightOptions {
  items: ButtonDropdownItems;
  hasExpandableGroups: boolean;
  isInRestrictedView?: boolean;
}

const nowhere: IndexPath = [];

/** Which entry of a menu is highlighted, and which group is open. */
export function useMenuHighlight({
  items,
  hasExpandableGroups,
  isInRestrictedView = false,
}: MenuHighlightOptions) {
  const index = useMemo(() => buildItemIndex(items), [items]);
  const [highlightedPath, setHighlightedPath] = useState(nowhere);
  const [expandedPath, setExpandedPath] = useState(nowhere);
  const [isUsingMouse, setIsUsingMouse] = useState(true);
  const focusedPath = useRef(nowhere);

  return useMemo(() => {
    const targetItem = index.getItem(highlightedPath);
    return {
      targetItem,
      /** The menu no longer has the entry that was highlighted. */
      isTargetGone: targetItem === null && highlightedPath !== nowhere,
      isTargetDisabled: targetItem !== null && index.isDisabled(targetItem),
      isHighlighted: (entry: MenuEntry) => isPathPrefix(index.getItemIndex(entry), highlightedPath),
      isKeyboardHighlight: (entry: MenuEntry) =>
        !isUsingMouse && pathsEqual(index.getItemIndex(entry), highlightedPath),
      isExpanded: (group: ButtonDropdownItemGroup) => isPathPrefix(index.getItemIndex(group), expandedPath),

      moveHighlight(step: number) {
        const next = findNextHighlight({
          startIndex: highlightedPath,
          expandedIndex: expandedPath,
          getNext: (from) => {
            const path = index.getSequentialIndex(from, step);
            const item = path && index.getItem(path);
            return item && { index: path, item, parent: index.getItem(path.slice(0, -1)) };
          },
          hasExpandableGroups,
          isInRestrictedView,
        });
        if (next) setHighlightedPath(next);
      },
      /** Leaves the highlight where it is within the entry. */
      highlightItem(entry: MenuEntry) {
        const path = index.getItemIndex(entry);
        setHighlightedPath((current) => (isPathPrefix(path, current) ? current : path));
      },
      expandGroup(group: MenuEntry | null = targetItem) {
        const path = group ? index.getItemIndex(group) : nowhere;
        setExpandedPath(path);
        setHighlightedPath(isInRestrictedView ? path : [...path, 0]);
      },
      collapseGroup() {
        if (expandedPath.length === 0) return;
        setHighlightedPath(expandedPath);
        setExpandedPath(expandedPath.slice(0, -1));
      },
      /** An entry takes the focus when it is reached, and later, when it has become another, only if that was lost. */
      focusEntry(element: HTMLElement | null) {
        const isReached = focusedPath.current !== highlightedPath;
        focusedPath.current = highlightedPath;
        if (isReached || document.activeElement === document.body) element?.focus();
      },
      reset() {
        focusedPath.current = nowhere;
        setHighlightedPath(nowhere);
        setExpandedPath(nowhere);
      },
      setIsUsingMouse,
    };
  }, [index, highlightedPath, expandedPath, isUsingMouse, hasExpandableGroups, isInRestrictedView]);
}
