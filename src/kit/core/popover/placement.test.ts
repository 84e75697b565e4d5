/*
 * Checks the placement arithmetic against fixed numbers, without rendering anything. The first
 * tests call the calculators and the arrow's inset directly. The later ones go through `place`,
 * which fills in a default trigger, body and viewport, so that a test names only what it changes.
 * The results depend on the arrow's size, its offset of 12 px and the order of candidates, so a
 * change to one of these shifts the expected values.
 */
import { describe, expect, test } from 'vitest';
import {
  calculatePopoverPosition,
  getArrowInset,
  type InternalPosition,
  PLACEMENT_CALCULATORS,
  type PopoverPosition,
} from './placement';

const viewport = box(0, 0, 800, 600);
/**
 * Its centre is (400, 300), from which the numbers below are worked out.
 */
const middle = box(390, 290, 20, 20);
const arrow = { inlineSize: 20, blockSize: 10 };

test('each placement points at the trigger', () => {
  // The trigger's centre is (120, 210). Above it the body starts at 200 - 100 - 10 = 90;
  // `top-right` starts at 120 - 12 - 10 = 98, and `right-bottom` at 210 - 100 + 12 + 10 = 132.
  const input = { trigger: box(100, 200, 40, 20), body: { inlineSize: 200, blockSize: 100 }, arrow };
  const starts = Object.entries(PLACEMENT_CALCULATORS).map(([name, calculate]) => {
    const { insetInlineStart, insetBlockStart } = calculate(input);
    return [name, insetInlineStart, insetBlockStart];
  });
  expect(starts).toEqual([
    ['top-center', 20, 90],
    ['top-right', 98, 90],
    ['top-left', -58, 90],
    ['bottom-center', 20, 230],
    ['bottom-right', 98, 230],
    ['bottom-left', -58, 230],
    ['right-top', 150, 188],
    ['right-bottom', 150, 132],
    ['left-top', -110, 188],
    ['left-bottom', -110, 132],
  ]);
});

test.each([
  ['in the middle', 90, 90],
  ['where the trigger is, when the body moved aside', 50, 130],
  ['at the corner, when the trigger has left the window', 200, 4],
])('the arrow stands %s', (_, bodyStart, expected) => {
  // The trigger's centre is at 190, so a body at 50 gets 190 - 50 - 10 = 130. A body at 200 would
  // get -20, which is raised to the corner distance of 4.
  const input = { trigger: box(180, 200, 20, 20), body: { inlineSize: 200, blockSize: 100 }, arrow };
  expect(getArrowInset(input, box(bodyStart, 230, 200, 100))).toBe(expected);
});

describe('the placement chosen', () => {
  test.each<[string, PopoverPosition, ReturnType<typeof box>, [number, number], InternalPosition]>([
    ['the preferred side where there is room', 'left', middle, [200, 100], 'left-top'],
    ['the opposite side at the edge', 'top', box(390, 0, 20, 20), [200, 100], 'bottom-center'],
    ['along the edge in a corner', 'bottom', box(20, 0, 20, 20), [200, 100], 'bottom-right'],
    ['upward at the lower edge', 'right', box(0, 580, 20, 20), [200, 100], 'right-bottom'],
    ['an exact fit', 'top', middle, [200, 280], 'top-center'],
    ['1 px too tall', 'top', middle, [200, 281], 'right-top'],
    ['too tall everywhere: the widest visible one, then the tallest', 'top', middle, [200, 900], 'right-top'],
    ['too wide everywhere: the first of equals', 'bottom', middle, [900, 100], 'bottom-center'],
    ['nothing visible: the last one tried', 'right', box(2000, 2000, 20, 20), [200, 100], 'top-left'],
  ])('%s', (_, preferredPosition, trigger, [inlineSize, blockSize], expected) => {
    // Not each expected placement fits whole. At the lower edge `right-bottom` spans 512 to 612
    // and wins because 200 by 88 px of it are visible, more width than elsewhere. At 281 px the
    // body would start at -1 above and end at 601 below, so a side is taken.
    expect(place({ preferredPosition, trigger, body: { inlineSize, blockSize } }).internalPosition).toBe(
      expected,
    );
  });

  test('fits although sizes of a zoomed page are not exact', () => {
    // The body has ample room, so only rounding in sizes derived from edges could make it seem
    // cut.
    const trigger = box(390.1, 290.3, 20.7, 20.1);
    expect(place({ trigger, body: { inlineSize: 200.7, blockSize: 100.2 } }).internalPosition).toBe(
      'top-center',
    );
  });

  test('lies inside the container unless it is rendered in a portal', () => {
    const container = box(300, 250, 300, 300);
    // Above the trigger the body would start at 180, outside the container, which begins at 250
    // but does not count in a portal.
    expect(place({ container }).internalPosition).toBe('bottom-center');
    expect(place({ container, renderWithPortal: true }).internalPosition).toBe('top-center');
  });
});

describe('a body without enough room', () => {
  test('is cut to the viewport and scrolls', () => {
    // The body starts at 300 - 12 - 10 = 278, which leaves 600 - 278 = 322 px. That beats the 280
    // px above or below the trigger.
    expect(place({ body: { inlineSize: 200, blockSize: 900 } })).toEqual({
      internalPosition: 'right-top',
      rect: box(420, 278, 200, 322),
      scrollable: true,
    });
  });

  test.each([
    ['beyond the end moves back', 100, 310, 50],
    ['beyond the start moves forward', 120, 310, 0],
    ['wider than the viewport shows its start', 300, 500, 0],
  ])('%s', (_, triggerStart, inlineSize, expected) => {
    const phone = box(0, 0, 360, 600);
    const body = { inlineSize, blockSize: 100 };
    // In the first case `top-right` shows most, from 88, and moves back to 360 - 310 = 50. In the
    // second `top-center` starts at -25 and moves to 0.
    const { rect } = place({ trigger: box(triggerStart, 290, 20, 20), body, viewport: phone });
    expect(rect.insetInlineStart).toBe(expected);
  });

  test('may reach down the page where vertical overflow is allowed', () => {
    const page = {
      preferredPosition: 'bottom' as const,
      trigger: box(390, 550, 20, 20),
      body: { inlineSize: 790, blockSize: 570 },
      container: box(0, -100, 800, 1500),
    };
    // Above the trigger the body starts at 550 - 570 - 10 = -30. The container reaches up to -100,
    // so nothing is cut; the viewport alone takes 30 px off the height.
    expect(place({ ...page, allowVerticalOverflow: true })).toEqual({
      internalPosition: 'top-center',
      rect: box(5, -30, 790, 570),
      scrollable: false,
    });
    expect(place(page)).toMatchObject({ rect: box(5, 0, 790, 540), scrollable: true });
  });
});

/**
 * The container equals the viewport here, so it clips nothing more unless a test passes its own.
 */
function place(change: Partial<Parameters<typeof calculatePopoverPosition>[0]>) {
  return calculatePopoverPosition({
    preferredPosition: 'top',
    trigger: middle,
    body: { inlineSize: 200, blockSize: 100 },
    arrow,
    viewport,
    container: viewport,
    renderWithPortal: false,
    allowVerticalOverflow: false,
    ...change,
  });
}

function box(insetInlineStart: number, insetBlockStart: number, inlineSize: number, blockSize: number) {
  return { insetInlineStart, insetBlockStart, inlineSize, blockSize };
}
