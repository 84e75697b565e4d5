/*
 * Checks with plain numbers how the width is shared and how many triggers fit in a column.
 */
import { expect, test } from 'vitest';
import { getTriggerPlaces, refreshSizes } from './refresh-sizes';

/**
 * Leaves 900 - 40 - 280 - 170 = 410 px to a split panel.
 */
const room: Parameters<typeof refreshSizes>[0] = {
  width: 900,
  mainOffsetLeft: 40,
  minContentWidth: 280,
  isMobile: false,
  drawerWidth: 0,
  preferredPosition: 'side',
};

// A drawer of 290 leaves 120, below the panel's least 280. A phone forces the bottom even with 410
// to spare.
test.each<[string, Partial<typeof room>, Partial<ReturnType<typeof refreshSizes>>]>([
  ['nothing else', {}, { position: 'side', isForcedPosition: false, splitPanelMaxWidth: 410 }],
  ['a drawer', { drawerWidth: 290 }, { position: 'bottom', isForcedPosition: true, splitPanelMaxWidth: 120 }],
  ['a phone', { isMobile: true }, { position: 'bottom', isForcedPosition: true }],
])('a split panel shares the width with %s', (_, change, expected) => {
  expect(refreshSizes({ ...room, ...change })).toMatchObject(expected);
});

// 600 / 1.5 / 48 is 8.3, so 8 places, less one for a split panel. At 20 px the result would be -1,
// and is held at 0.
test.each([
  { height: 600, hasSplit: false, places: 8 },
  { height: 600, hasSplit: true, places: 7 },
  { height: 300, hasSplit: false, places: 4 },
  { height: 20, hasSplit: true, places: 0 },
])('a column of $height px has $places places for drawers', ({ height, hasSplit, places }) => {
  expect(getTriggerPlaces(height, hasSplit)).toBe(places);
});
