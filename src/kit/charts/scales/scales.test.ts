/*
 * Pins down the pixel arithmetic of the chart scales, the choice of ticks, the search for the
 * nearest element and the handing out of series colours. The tests call plain functions with small
 * fixed inputs, so the expected pixels can be worked out by hand. Nothing is rendered, and no test
 * builds on another.
 */
import { expect, test } from 'vitest';
import { getChartColors } from './chart-colors';
import { nearestInSorted } from './nearest-in-sorted';
import { createChartScale, createNumericChartScale } from './scales';
import { createXTicks, getYTicks } from './ticks';

test('a category is found by its instant, and a stranger has no place', () => {
  // Two bands share 200 px, so a step is 100 px; the padding of 0.2 leaves bands of 80 px that
  // start 10 px into their step.
  const scale = createChartScale('categorical', [new Date(5), new Date(9)], [0, 200]);
  expect([new Date(5), new Date(9), new Date(7)].map(scale.map)).toEqual([10, 110, Number.NaN]);
});

test('a lone category does not fill a wide chart, and stands in its middle', () => {
  const { bandwidth, map } = createChartScale('categorical', ['a'], [0, 1000]);
  expect(bandwidth).toBeLessThan(200);
  expect(map('a') + bandwidth / 2).toBeCloseTo(500);
});

test('values that are all zero lie at the bottom', () => {
  expect(createNumericChartScale('linear', [0, 0], [300, 0], 6).map(0)).toBe(300);
});

test('only a computed domain grows to round values', () => {
  expect(createNumericChartScale('linear', [0, 47], [300, 0], 5).domain).toEqual([0, 50]);
  expect(createNumericChartScale('linear', [0, 47], [300, 0]).domain).toEqual([0, 47]);
});

test('a logarithmic axis over many powers keeps few ticks', () => {
  expect(getYTicks(createNumericChartScale('log', [1, 1e12], [650, 0]), 13)).toEqual([1, 1e5, 1e10]);
});

test.each([
  [
    [0, 5000],
    [1, 5000],
  ],
  [
    [-2, 0.5],
    [0.0005, 0.5],
  ],
])('a logarithmic axis from %j begins where it can', (domain, ends) => {
  for (const scale of [
    createChartScale('log', domain, [0, 300]),
    createNumericChartScale('log', domain as [number, number], [0, 300]),
  ]) {
    // The lower end is replaced by min(1, max / 1000), which is 1 for 5000 and 0.0005 for 0.5.
    expect(ends.map(scale.map)).toEqual([0, 300]);
    expect(scale.ticks(3)).not.toEqual([]);
  }
});

test('every second day stays every second day across the end of a month', () => {
  // Months count from 0, so this runs from May 27 to June 6; the 6th is the end itself and gets no
  // tick.
  const scale = createChartScale('time', [new Date(2025, 4, 27), new Date(2025, 5, 6)], [0, 500]);
  expect(createXTicks(scale, 5).map((tick) => new Date(tick).getDate())).toEqual([27, 29, 31, 2, 4]);
});

test.each([
  [[0, 10, 20], 14, 10],
  [[0, 10, 20], 15, 20],
  [[0, 10, 20], -50, 0],
  [[30, 20, 10, 0], 24, 20],
  [[7], 100, 7],
])('of %j, the nearest to %d is %d', (list, target, nearest) => {
  expect(nearestInSorted(list, target, (value) => value)).toBe(nearest);
});

test('thresholds and own colours leave the palette to the others, which starts over after fifty', () => {
  // 'a' and the fifty others draw 51 colours from the palette, so the last one gets the first
  // colour again.
  const series = ['a', 'threshold', 'red', ...Array.from({ length: 50 }, () => 'more')];
  const colors = getChartColors(
    series,
    (name) => name === 'threshold',
    (name) => (name === 'red' ? name : undefined),
  );
  expect(colors.slice(0, 4).map((color) => /#\w+|red$/.exec(color)?.[0])).toEqual([
    '#688ae8',
    '#687078',
    'red',
    '#c33d69',
  ]);
  expect(colors.at(-1)).toBe(colors[0]);
});
