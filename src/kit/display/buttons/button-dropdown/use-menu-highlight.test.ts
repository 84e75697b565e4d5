/*
 * Runs the arrow-key search over a small menu without rendering it. The walk helper repeats the
 * search from wherever the last one ended, with the tree index supplying the neighbouring paths,
 * and joins what it reached into one string. The cases compare that string for flat, closed, open
 * and narrow menus.
 */
import { describe, expect, test } from 'vitest';
import { type ButtonDropdownItems, buildItemIndex, type IndexPath, indexPathKey } from './item-tree';
import { findNextHighlight } from './use-menu-highlight';

/**
 * Archive is disabled but its entry is not: the flat menu still reaches 2-0, while the narrow one
 * passes it over because its parent is disabled.
 */
const items: ButtonDropdownItems = [
  { text: 'Edit' },
  { text: 'Move', items: [{ text: 'Up', disabled: true }, { text: 'Down' }] },
  { text: 'Archive', disabled: true, items: [{ text: 'Now' }] },
  { text: 'Share', items: [{ text: 'By mail' }, { text: 'With', items: [{ text: 'The team' }] }] },
  { text: 'Delete' },
];

/** All the paths that one key reaches, one press after the other. */
function walk(
  step: 1 | -1,
  options: { from?: IndexPath; expanded?: IndexPath; groups?: boolean; narrow?: boolean },
) {
  const index = buildItemIndex(items);
  const reached: string[] = [];
  let at: IndexPath | null = options.from ?? [];
  while (at) {
    // Each press is a search of its own, since the level to stay on is taken from the path the
    // press starts at.
    at = findNextHighlight({
      startIndex: at,
      expandedIndex: options.expanded ?? [],
      getNext: (from) => {
        const path = index.getSequentialIndex(from, step);
        const item = path && index.getItem(path);
        return item && { index: path, item, parent: index.getItem(path.slice(0, -1)) };
      },
      hasExpandableGroups: options.groups ?? true,
      isInRestrictedView: options.narrow ?? false,
    });
    // Past the last entry the search gives null, which ends the loop; a search that went round
    // would never finish.
    if (at) reached.push(indexPathKey(at));
  }
  return reached.join(' ');
}

describe('the arrow keys', () => {
  test.each([
    ['pass through all items of a flat menu', walk(1, { groups: false }), '0 1-0 1-1 2-0 3-0 3-1-0 4'],
    ['and back', walk(-1, { groups: false, from: [3, 0] }), '2-0 1-1 1-0 0'],
    ['stay at the top level beside closed groups', walk(1, {}), '0 1 2 3 4'],
    ['stay inside an open group', walk(1, { from: [1, 0], expanded: [1] }), '1-1'],
    ['leave nothing above the first entry', walk(-1, { from: [0] }), ''],
    [
      'go through an open group on a narrow page',
      walk(1, { expanded: [1], narrow: true }),
      '0 1 1-0 1-1 2 3 4',
    ],
  ])('%s', (_, reached, expected) => expect(reached).toBe(expected));
});
