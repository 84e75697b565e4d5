/*
 * Checks which of seven drawers keep a trigger and which go into the menu.
 */
import { expect, test } from 'vitest';
import { splitDrawerItems } from './drawer-lists';

const items = [...'abcdefg'].map((id) => ({ id }));
const spell = (list: readonly { id: string }[]) => list.map(({ id }) => id).join('');

// Six places already show all seven, as a menu would fill the seventh. With five, an open g takes
// the place of e; with none, even the open one stays in the menu.
test.each([
  { places: 5, active: null, visible: 'abcde', overflow: 'fg' },
  { places: 6, active: null, visible: 'abcdefg', overflow: '' },
  { places: 5, active: 'g', visible: 'abcdg', overflow: 'ef' },
  { places: 5, active: 'b', visible: 'abcde', overflow: 'fg' },
  { places: 0, active: 'g', visible: '', overflow: 'abcdefg' },
])('$places places show $visible while $active is open', ({ places, active, visible, overflow }) => {
  const { visibleItems, overflowItems } = splitDrawerItems(items, places, active);
  expect([spell(visibleItems), spell(overflowItems)]).toEqual([visible, overflow]);
});
