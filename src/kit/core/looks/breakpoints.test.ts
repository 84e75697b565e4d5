/*
 * Checks which breakpoint a width belongs to, among all names or only some.
 */
import { expect, test } from 'vitest';
import { type BreakpointName, matchBreakpoint } from './breakpoints';

/**
 * Bounds are exclusive: 689 exceeds 688 and is 'xs', 688 is not. 700 exceeds that bound too, but
 * 'xs' is not among its names.
 */
const cases: Array<[number, BreakpointName[] | undefined, BreakpointName]> = [
  [1841, undefined, 'xl'],
  [689, undefined, 'xs'],
  [688, undefined, 'xxs'],
  [0, undefined, 'default'],
  [688, ['xs'], 'default'],
  [700, ['s', 'xxs'], 'xxs'],
];

test.each(cases)('a width of %i px among %o is %s', (width, among, expected) => {
  expect(matchBreakpoint(width, among)).toBe(expected);
});
