/*
 * Checks which cards a collapsed pile shows, as indexes into the full list.
 */
import { expect, test } from 'vitest';
import type { FlashbarItemType } from '../flashbar-item';
import { getVisibleCollapsedItems } from './collapsed-items';

// In the fifth row "in-progress" shares blue with "info". That makes two colours, so one repeated
// card is let in: index 1, before red at 4.
test.each<[FlashbarItemType[], number[]]>([
  [
    ['error', 'error', 'error', 'success', 'warning'],
    [0, 3, 4],
  ],
  [
    ['info', 'info', 'info', 'info'],
    [0, 1, 2],
  ],
  [
    ['info', 'error', 'info', 'success', 'warning'],
    [0, 1, 3, 4],
  ],
  [
    ['error', 'warning', 'success', 'info', 'error'],
    [0, 1, 2, 3],
  ],
  [
    ['info', 'in-progress', 'in-progress', 'in-progress', 'error'],
    [0, 1, 4],
  ],
  [
    ['success', 'success'],
    [0, 1],
  ],
])('a pile of %j shows each colour', (types, shown) => {
  expect(getVisibleCollapsedItems(types.map((type) => ({ type }))).map(({ index }) => index)).toEqual(shown);
});
