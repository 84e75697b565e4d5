/*
 * Checks which axis domains stacked areas and thresholds ask for, which values they have at a
 * place and which paths they draw. The helpers turn bare numbers into series and a model. The
 * domain tests call the compute functions directly, while the others go from the stack through
 * scales to positions.
 */
import { expect, test } from 'vitest';
import { createChartScale, createNumericChartScale } from '../../scales/scales';
import { computeAreaPaths } from './area-paths';
import { type AreaChartModel, getPointsAt, placeXValues } from './positions';
import type { InternalAreaSeries } from './series';
import { computeAreaXDomain, computeAreaYDomain, stackSeries } from './stack';

const area = (...values: number[]): InternalAreaSeries => ({
  color: 'red',
  series: { type: 'area', title: 'Area', data: values.map((y, index) => ({ x: 'abcdef'.charAt(index), y })) },
});
const threshold = (y: number): InternalAreaSeries => ({
  color: 'grey',
  series: { type: 'threshold', title: 'Threshold', y },
});

function createModel(visible: InternalAreaSeries[], scaleType: 'linear' | 'log', categories: string[]) {
  const stack = stackSeries(visible);
  const xScale = createChartScale('categorical', categories, [0, 30], true);
  // The pixels run from 100 to 0 because SVG y grows downwards, so the lowest value lies at 100.
  const yScale = createNumericChartScale(scaleType, computeAreaYDomain(stack, scaleType), [100, 0]);
  const vertices = placeXValues(stack.xValues, xScale);
  return {
    width: 30,
    height: 100,
    isRTL: false,
    stack,
    yScale,
    vertices,
    positions: vertices,
  } satisfies AreaChartModel;
}

// The zeros case stacks to edges of 0, 10, 100 and 110. 0 has no place on a log axis, so the
// domain starts at min(1, 10) = 1. Where the highest edge is only 0.5, it starts at 0.1.
test.each([
  { name: 'values that never reach 0', visible: [area(2), area(3)], scaleType: 'linear', domain: [2, 5] },
  {
    name: 'a threshold above all',
    visible: [area(2, -4), threshold(9)],
    scaleType: 'linear',
    domain: [-4, 9],
  },
  { name: 'a log axis', visible: [area(10), area(100)], scaleType: 'log', domain: [10, 110] },
  {
    name: 'a log axis with zeros',
    visible: [area(0, 10), area(100, 100)],
    scaleType: 'log',
    domain: [1, 110],
  },
  {
    name: 'small values and zeros on a log axis',
    visible: [area(0, 0.1, 0.5)],
    scaleType: 'log',
    domain: [0.1, 0.5],
  },
  {
    name: 'zeros and values on both sides of 1 on a log axis',
    visible: [area(0, 0.1, 100)],
    scaleType: 'log',
    domain: [0.1, 100],
  },
  { name: 'no values', visible: [area()], scaleType: 'log', domain: [1, 10] },
] as const)('the value axis spans what is drawn: $name', ({ visible, scaleType, domain }) => {
  expect(computeAreaYDomain(stackSeries(visible), scaleType)).toEqual(domain);
});

test('the x axis spans what has a place on it, and holds each date among its categories once', () => {
  const dates = [3, 1, 2, 1].map((day) => new Date(2025, 5, day));
  // The second 1 June is another Date object with the same key, so three dates remain, in order of
  // first appearance.
  expect(computeAreaXDomain(dates, 'categorical')).toEqual(dates.slice(0, 3));
  expect(computeAreaXDomain(dates, 'time')).toEqual([dates[1], dates[0]]);
  expect(computeAreaXDomain([0, 2, 8], 'log')).toEqual([2, 8]);
});

test('a category that the axis omits takes no other one’s values, and a missing value is flat', () => {
  const model = createModel([area(1, 2, Number.NaN), threshold(4), area(10, 20, 30)], 'linear', ['c', 'a']);
  expect(model.positions.map(({ x }) => x)).toEqual(['c', 'a']);
  // At 'a' the areas give 1 and 10, and the 0 between them is the threshold's. At 'c' the first
  // area holds NaN and gives 0.
  const values = model.positions.map((position) => getPointsAt(model, position).map(({ value }) => value));
  expect(values).toEqual([
    [0, 0, 30],
    [1, 0, 10],
  ]);
});

test('on a log axis, what is 0 lies at the bottom and adds nothing to the areas above', () => {
  // The domain is [1, 100], so 10 lies halfway up at 50 and 100 at 0.
  const model = createModel([area(0, 10), area(100, 90)], 'log', ['a', 'b']);
  const [lower, upper] = computeAreaPaths(model);
  expect(lower?.edge).toMatch(/^M7.5,100L7.5,100L22.5,50/);
  expect(upper?.region).toBe('M7.5,0L22.5,0L22.5,50L7.5,100Z');
});

test('a threshold is drawn also when the filter leaves no area', () => {
  // With no x values the threshold's upper edge is empty, so the domain comes from its own y and
  // is [3, 3].
  expect(computeAreaPaths(createModel([threshold(3)], 'linear', []))).toEqual([{ edge: 'M0,100H30' }]);
});
