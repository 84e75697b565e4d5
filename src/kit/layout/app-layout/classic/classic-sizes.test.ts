/*
 * Checks how the layout's width is divided, by changing one or two traits of a common room and
 * comparing the results that each case names.
 */
import { expect, test } from 'vitest';
import { type ClassicRoom, classicSizes } from './classic-sizes';

/**
 * Leaves 1200 - 280 - 280 - 80 = 560 px for the panels; the closed tools take 40 of them, so 520
 * stay for the split panel.
 */
const room: ClassicRoom = {
  width: 1200,
  minContentWidth: 280,
  isMobile: false,
  navigation: { isShown: true, isOpen: true, width: 280 },
  tools: { isShown: true, isOpen: false, width: 290 },
  splitPanel: { isShown: true, isOpen: true, width: 300, preferredPosition: 'side' },
};

// With two drawers in a layout of 800 px, only 120 px are left for the open one. Its least size of
// 290 still wins, and the 40 px of triggers make that 330.
test.each<[string, Partial<ClassicRoom>, Partial<ReturnType<typeof classicSizes>>]>([
  ['closed tools', {}, { position: 'side', splitPanelMaxWidth: 520, startWidth: 280, endWidth: 40 }],
  [
    'open tools',
    { tools: { ...room.tools, isOpen: true } },
    { position: 'bottom', isForcedPosition: true, splitPanelMaxWidth: 270, endWidth: 290 },
  ],
  [
    'closed drawers',
    { drawers: { count: 2, minSize: 290 } },
    { splitPanelMaxWidth: 520, drawerMaxWidth: 220, endWidth: 40 },
  ],
  ['one closed drawer', { drawers: { count: 1, minSize: 290 } }, { splitPanelMaxWidth: 520, endWidth: 40 }],
  [
    'a drawer wider than the room',
    { drawers: { count: 1, activeSize: 900, minSize: 290 } },
    { position: 'bottom', drawerMaxWidth: 560, endWidth: 560 },
  ],
  [
    'a drawer that has less room than it needs',
    { width: 800, drawers: { count: 2, activeSize: 320, minSize: 290 } },
    { splitPanelMaxWidth: 0, endWidth: 330 },
  ],
  ['no room at all', { width: 500 }, { position: 'bottom', splitPanelMaxWidth: 0, drawerMaxWidth: 0 }],
  ['a phone', { isMobile: true }, { isForcedPosition: true, startWidth: 0, endWidth: 0 }],
])('the width is shared with %s', (_, change, expected) => {
  expect(classicSizes({ ...room, ...change })).toMatchObject(expected);
});
