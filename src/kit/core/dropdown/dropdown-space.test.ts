/*
 * Checks the placement arithmetic with plain numbers, without a DOM. Ordinary panels run through
 * one table, in which each row changes some of the shared input and names only the results it
 * cares about. Sub-menus are tested apart, since their offsets count from the panel that holds the
 * trigger.
 */
import { describe, expect, test } from 'vitest';
import { getDropdownPosition, getInteriorDropdownPosition } from './dropdown-space';

const viewport = box(0, 0, 1280, 800);

describe('a panel', () => {
  // Leaves 800 - 500 - 50 = 250 px below and 480 - 50 = 430 px above, 50 being the desktop margin.
  const trigger = box(500, 480, 100, 20);

  // Heights end within an option unless stretched: 250 px of room hold 8 options of 31 px, and 8 *
  // 31 + 16 = 264. Centring needs the overhang on both sides: (300 - 100) / 2 = 100 px, while the
  // trigger at 140 has only 240 - 50 - 100 = 90 px toward the start.
  test.each([
    ['opens below, toward the inline end', {}, { up: false, back: false, height: 264, width: 300 }],
    ['keeps narrower margins on a phone', { isMobile: true }, { height: 295 }],
    ['takes all the room there is when stretched', { stretchHeight: true }, { height: 300 }],
    ['opens above when it fits there only', { dropdown: size(300, 300) }, { up: true, height: 419 }],
    [
      'stays below when there is no more room above',
      { dropdown: size(300, 900), trigger: box(500, 390, 100, 20) },
      { up: false, height: 326 },
    ],
    [
      'opens toward the inline start at the end of the page',
      { trigger: box(1100, 0, 100, 20) },
      { back: true },
    ],
    [
      'takes the larger room when it fits nowhere',
      { trigger: box(700, 0, 100, 20), dropdown: size(2000, 100) },
      { back: true, width: 750 },
    ],
    [
      'opens toward the inline end when both rooms are equal',
      { trigger: box(590, 0, 100, 20), dropdown: size(2000, 100) },
      { back: false, width: 640 },
    ],
    [
      'is never narrower than its trigger',
      { trigger: box(0, 0, 1270, 20), dropdown: size(100, 100) },
      { width: 1270 },
    ],
    [
      'may be narrower than its trigger down to a given width',
      { trigger: box(0, 0, 400, 20), dropdown: size(100, 100), minWidth: 200 },
      { width: 200 },
    ],
    [
      'grows beyond its trigger up to a limit',
      { dropdown: size(900, 100), stretchBeyondTriggerWidth: true },
      { width: 465 },
    ],
    ['is centred on its trigger', { preferCenter: true }, { back: false, width: 300, start: -100 }],
    [
      'is not centred where one side is too narrow',
      { preferCenter: true, trigger: box(140, 0, 100, 20) },
      { start: undefined },
    ],
    [
      'fits into the narrowest of the areas that clip it',
      { overflowParents: [box(400, 400, 400, 300), viewport] },
      { up: false, back: false, height: 140, width: 250 },
    ],
  ])('%s', (_, change, expected) => {
    // The row's change is spread last, so that it replaces the defaults above it.
    const position = getDropdownPosition({
      trigger,
      dropdown: size(300, 100),
      overflowParents: [viewport],
      isMobile: false,
      ...change,
    });
    // `start` is always a key here, so a row can expect it to be undefined.
    expect({
      up: position.dropBlockStart,
      back: position.dropInlineStart,
      height: position.blockSize,
      width: position.inlineSize,
      start: position.insetInlineStart,
    }).toMatchObject(expected);
  });
});

describe('a sub-menu', () => {
  const origin = box(500, 300, 200, 310);
  const place = (trigger: ReturnType<typeof box>, dropdown = size(200, 150)) =>
    getInteriorDropdownPosition({ trigger, dropdown, origin, overflowParents: [viewport], isMobile: false });

  test('begins where its trigger ends, level with it', () => {
    // Room below counts from the trigger's top, as the sub-menu lies level with it: 800 - 331 - 50
    // = 419, which 13 * 31 + 16 happens to meet exactly.
    expect(place(box(500, 331, 200, 31))).toEqual({
      dropBlockStart: false,
      dropInlineStart: false,
      blockSize: 419,
      inlineSize: 200,
      insetBlockStart: 31,
      insetBlockEnd: 0,
      insetInlineStart: 200,
    });
  });

  test('ends where its trigger begins, and level with its end, in the far corner of the page', () => {
    // Only 800 - 700 - 50 = 50 px are left below and 1280 - 1200 - 50 = 30 px toward the inline
    // end, both less than 150, so both directions turn.
    const cramped = getInteriorDropdownPosition({
      trigger: box(1000, 700, 200, 31),
      dropdown: size(150, 150),
      origin: box(1000, 576, 200, 186),
      overflowParents: [viewport],
      isMobile: false,
    });
    // The holding panel ends at 576 + 186 = 762 and the trigger at 731, hence 31.
    expect(cramped).toMatchObject({
      dropBlockStart: true,
      dropInlineStart: true,
      insetBlockEnd: 31,
      insetInlineStart: -150,
    });
  });
});

/**
 * Inline values come before block values, here and in `size`; swapped numbers would still pass the
 * type check.
 */
function box(insetInlineStart: number, insetBlockStart: number, inlineSize: number, blockSize: number) {
  return { insetInlineStart, insetBlockStart, inlineSize, blockSize };
}

function size(inlineSize: number, blockSize: number) {
  return { inlineSize, blockSize };
}
