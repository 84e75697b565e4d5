/*
 * Gives entry widths and a group width to getBreadcrumbLayout and compares the collapsed count and
 * the minimum widths.
 */
import { expect, test } from 'vitest';
import { getBreadcrumbLayout } from './breadcrumb-layout';

// In the second case 400 - 100 - 80 - 50 leaves 170 px: the entry of 120 fits, the one of 200,
// counted as 150, doesn't. At 349 the room is 119, too little even for 120.
test.each<[string, number[], number, { collapsed: number; minWidths: number[] }]>([
  ['all fit', [100, 80, 60], 400, { collapsed: 0, minWidths: [0, 0, 0] }],
  ['the second leaves first', [100, 200, 120, 80], 400, { collapsed: 1, minWidths: [0, 150, 0, 0] }],
  ['then the third', [100, 200, 120, 80], 349, { collapsed: 2, minWidths: [0, 150, 0, 0] }],
  [
    'the first and the last share what is left',
    [100, 200, 120, 80],
    150,
    { collapsed: 2, minWidths: [50, 50, 50, 50] },
  ],
  ['two entries never collapse', [300, 120], 200, { collapsed: 0, minWidths: [100, 100] }],
  ['a single one gives way last', [300], 120, { collapsed: 0, minWidths: [120] }],
  ['nothing was measured yet', [100, 200, 300], 0, { collapsed: 0, minWidths: [0, 150, 150] }],
  ['there are none', [], 400, { collapsed: 0, minWidths: [] }],
])('%s', (_, widths, groupWidth, { collapsed, minWidths }) => {
  const { collapsedCount, entries } = getBreadcrumbLayout(widths, groupWidth);
  expect(collapsedCount).toBe(collapsed);
  expect(entries.map(({ minInlineSize }) => minInlineSize)).toEqual(minWidths);
});
