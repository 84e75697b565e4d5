/*
 * Checks the arithmetic behind the slider on plain numbers, without rendering. The cases centre on
 * what floating point and odd ranges do to it: sums with noise, steps as small as 1e-7, a reversed
 * range, and steps that aren't positive.
 */
import { expect, test } from 'vitest';
import {
  getNeighbourValues,
  getReferenceLabels,
  getShownValue,
  getSliderStepValues,
  moveToStep,
  type SliderRange,
} from './slider-values';

// A step has to be shorter than the range to count, so 30 with a step of 100 in [0, 100] stays 30.
test.each<[string, number | undefined, number | undefined, SliderRange, number]>([
  ['halfway without a value', undefined, undefined, [0, 5], 2.5],
  ['at the start of a range that ends before it', undefined, 1, [10, 0], 10],
  ['on the nearest step', 13, 5, [10, 20], 15],
  ['on the lower of two', 12.5, 5, [10, 20], 10],
  ['on the lower of two decimals', 0.55, 0.1, [0, 1], 0.5],
  ['on the last step, not behind it', 9.9, 4, [0, 10], 8],
  ['as it is where one step is the whole range', 30, 100, [0, 100], 30],
  ['without the noise of its owner’s sum', 0.1 + 0.2, 0.1, [0, 1], 0.3],
  ['on one of a billion steps', 33.333_333_33, 1e-7, [0, 100], 33.333_333_3],
  ['as it is with a step of 0', 0.37, 0, [0, 1], 0.37],
  ['as it is with a step of -1', 0.37, -1, [0, 5], 0.37],
])('a value is shown %s', (_, value, step, range, shown) => {
  expect(getShownValue(value, step, range)).toBe(shown);
});

// From 4.3 to 4.4 the nearest step, 4, lies backwards, so the next one ahead, 5, is taken. Where
// the range ends at 4.5 that is out of reach, and the value stays.
test.each<[number, number, SliderRange, number]>([
  [4.3, 4.4, [0, 10], 5],
  [4.7, 4.6, [0, 10], 4],
  [4.3, 7.8, [0, 10], 8],
  [4.3, 4.4, [0, 4.5], 4.3],
  [-5, 1, [0, 10], 1],
])('whoever moves from %d to %d in %j gets to %d', (from, to, range, value) => {
  expect(moveToStep(from, to, 1, range)).toBe(value);
});

// Joined to a string, the numbers show any stray digit.
test.each<[number, SliderRange, string]>([
  [0.1, [0, 1], '0 0.1 0.2 0.3 0.4 0.5 0.6 0.7 0.8 0.9 1'],
  [0.1, [0, 0.3], '0 0.1 0.2 0.3'],
  [1e-7, [0, 3e-7], '0 1e-7 2e-7 3e-7'],
  [1, [0.25, 3], '0.25 1.25 2.25'],
  [4, [-4, 5], '-4 0 4'],
])('steps of %d in %j don’t drift', (step, range, values) => {
  expect(getSliderStepValues(step, range).join(' ')).toBe(values);
});

test('ten thousand steps end where the range does', () => {
  expect(getSliderStepValues(0.01, [0, 100]).at(-1)).toBe(100);
});

test('a neighbour may be 0, and there may be none', () => {
  expect(getNeighbourValues([5, 0, 10], 5)).toEqual({ lower: 0, higher: 10 });
  expect(getNeighbourValues([0, 0, 10], 10)).toEqual({ lower: 0, higher: undefined });
});

// The gap is 10, and 25 on a phone. There 30 is too near to 50, which comes earlier in the list
// and so keeps its place.
test('labels that would touch each other are left out, the more so on a phone', () => {
  const values = [5, 50, 30, 45, 50.5, 98];
  expect(getReferenceLabels(values, [0, 100], false)).toEqual([30, 50]);
  expect(getReferenceLabels(values, [0, 100], true)).toEqual([50]);
});
