/*
 * Checks the width shares, sticky offsets and trigger places of the toolbar layout as plain
 * arithmetic, without rendering anything. Each case changes one thing about a common starting
 * point, so a failure points to the input that caused it.
 */
import { expect, test } from 'vitest';
import { computeToolbarLayoutSizes, computeVerticalOffsets, getToolbarPlaces } from './toolbar-sizes';

/**
 * With the navigation open, panels can share 1000 - 280 - 48 - 280 = 392 px, where 48 is
 * `heldBack`.
 */
const room: Parameters<typeof computeToolbarLayoutSizes>[0] = {
  placement: { inlineSize: 1000 },
  minContentWidth: 280,
  isNavigationOpen: true,
  navigationWidth: 280,
  activeDrawerSize: 0,
  splitPanel: { isOpen: true, size: 300, preferredPosition: 'side' },
  isMobile: false,
};

// The side panel's 300 px leave a drawer 392 - 300 = 92. An open drawer of 290 leaves the split
// panel only 102, less than its minimum, so it goes to the bottom and the drawer may use all 392
// again. Closing the navigation returns its 280, which gives 672.
test.each<[string, Partial<typeof room>, Partial<ReturnType<typeof computeToolbarLayoutSizes>>]>([
  ['the navigation', {}, { position: 'side', splitPanelMaxWidth: 392, drawerMaxWidth: 92 }],
  [
    'a drawer too',
    { activeDrawerSize: 290 },
    { position: 'bottom', isForcedPosition: true, splitPanelMaxWidth: 102, drawerMaxWidth: 392 },
  ],
  ['nothing else', { isNavigationOpen: false }, { position: 'side', splitPanelMaxWidth: 672 }],
  ['a phone', { isMobile: true }, { position: 'bottom', isForcedPosition: true }],
])('a split panel shares the width with %s', (_, change, expected) => {
  expect(computeToolbarLayoutSizes({ ...room, ...change })).toMatchObject(expected);
});

// Beside a 50 px offset, the 42 px toolbar counts only off a phone: 50 + 42 = 92. Sticky
// notifications then push the header 30 further, to 122 or 80.
test.each([
  { isMobile: false, offsets: { toolbar: 50, notifications: 92, drawers: 92, header: 122 } },
  { isMobile: true, offsets: { toolbar: 50, notifications: 50, drawers: 50, header: 80 } },
])('what sticks stays below what is above it (phone: $isMobile)', ({ isMobile, offsets }) => {
  const heights = { topOffset: 50, toolbarHeight: 42, notificationsHeight: 30, stickyNotifications: true };
  expect(computeVerticalOffsets({ ...heights, isMobile })).toEqual(offsets);
});

// 420 / 50 rounds down to 8, and the split panel's trigger takes one.
test('a row 420 px wide has seven places beside the trigger of a split panel', () => {
  expect(getToolbarPlaces(420, true, false)).toBe(7);
});
