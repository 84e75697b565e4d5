/*
 * These tests pin down the pure calculations behind the chart: axis domains, bar rectangles,
 * points that can be reached, and popover rows. Small helpers build the series, and scales with
 * round numbers allow the expected pixels to be worked out by hand.
 */
import { expect, test } from 'vitest';
import { type ChartScale, createChartScale, createNumericChartScale } from '../../scales/scales';
import { computeBars } from './bars';
import { computeXDomain, computeYDomain } from './domains';
import { computeScaledSeries } from './points';
import { getPopoverDetails } from './popover-details';
import type { ChartSeries } from './series';

/**
 * The index is the place in the list, which `computeBars` uses as the key of its result.
 */
const toList = (...list: ChartSeries[]) => list.map((series, index) => ({ series, index, color: 'red' }));
/**
 * All these bars share the category 'a', so several of them form one stack or one group.
 */
const bar = (y: number): ChartSeries => ({ type: 'bar', title: 'Bar', data: [{ x: 'a', y }] });
const line = (...data: Array<[number, number]>): ChartSeries => ({
  type: 'line',
  title: 'Line',
  data: data.map(([x, y]) => ({ x, y })),
});

// In the first case -2 and -3 add up to -5 while 4 stands alone above zero, hence [-5, 4].
test.each([
  ['stacks grow both ways', [bar(-2), bar(4), bar(-3)], 'linear', true, [-5, 4]],
  ['grouped bars do not add up', [bar(3), bar(4)], 'linear', false, [0, 4]],
  [
    'a threshold counts, a gap does not',
    [line([0, Number.NaN]), { type: 'threshold', title: '', y: 9 }],
    'linear',
    false,
    [0, 9],
  ],
  ['a logarithmic axis starts at one', [bar(0), bar(1000)], 'log', false, [1, 1000]],
  ['a logarithmic axis reaches down to small values', [bar(0), bar(0.02), bar(0.5)], 'log', false, [0.02, 1]],
] as const)('the value domain: %s', (_, series, scaleType, stacked, domain) => {
  expect(computeYDomain(toList(...series), scaleType, stacked)).toEqual(domain);
});

// The points come in falling order, so the result also depends on sorting. The logarithmic axis
// drops 0 and -1, which leaves 0.5 as its lower end.
test.each([
  ['linear', [-1, 100]],
  ['log', [0.5, 100]],
] as const)(
  'the %s x domain reaches to a vertical threshold, and holds what has a place on it',
  (scaleType, domain) => {
    const series = line([10, 1], [0.5, 1], [0, 1], [-1, 1]);
    expect(computeXDomain(toList(series, { type: 'threshold', title: '', x: 100 }), scaleType)).toEqual(
      domain,
    );
  },
);

// The band runs from 10 to 90; a unit is 10 px, and 0 lies at 50.
const xScale = createChartScale('categorical', ['a'], [0, 100]);
/**
 * The pixel range is reversed because pixels count downwards: 3 lies at 20 and -2 at 70.
 */
const upward = createNumericChartScale('linear', [-5, 5], [100, 0]);
const rightward = createNumericChartScale('linear', [-5, 5], [0, 100]);
/**
 * Two powers of ten share 100 px, so 10 lies at 50.
 */
const logarithmic = createNumericChartScale('log', [1, 100], [100, 0]);

// Side by side, two bars share the band of 80 px: (80 - 4) / 2 = 38, less 1 px at both edges, is
// 36, and they start at 11 and 53. Stacked, the bar of 3 covers 20 to 50 and loses a gap of 3,
// hence 21.5 and 27. In the sliver case the long bar ends at 4 rather than 0.2, which leaves 2 px
// for each of the two slivers above it; the bar of 0 gives no rectangle.
test.each([
  [
    'side by side, whatever line comes first',
    [line(), bar(3), bar(-2)],
    upward,
    false,
    [
      [11, 20, 36, 30],
      [53, 50, 36, 20],
    ],
  ],
  [
    'stacked with a gap, but none for a tiny one',
    [bar(3), bar(-2), bar(0.2)],
    upward,
    true,
    [
      [11, 21.5, 78, 27],
      [11, 51.5, 78, 17],
      [11, 18, 78, 2],
    ],
  ],
  [
    'two pixels high at least, within the height of their stack',
    [bar(4.98), bar(0.01), bar(0), bar(0.01), bar(-0.01)],
    upward,
    true,
    [
      [11, 5.5, 78, 43],
      [11, 2, 78, 2],
      [11, 0, 78, 2],
      [11, 50, 78, 2],
    ],
  ],
  [
    'horizontally',
    [bar(3), bar(-2)],
    rightward,
    true,
    [
      [51.5, 11, 27, 78],
      [31.5, 11, 17, 78],
    ],
  ],
  [
    'on a logarithmic axis without covering each other',
    [bar(10), bar(90)],
    logarithmic,
    true,
    [
      [11, 51.5, 78, 47],
      [11, 1.5, 78, 47],
    ],
  ],
])('bars stand %s', (_, series, yScale, stackedBars, rectangles) => {
  const bars = computeBars(toList(...series), {
    xScale,
    yScale,
    stackedBars,
    horizontalBars: yScale === rightward,
  });
  // Rounding to one decimal keeps floating-point noise out of the comparison.
  const found = [...bars.values()]
    .flat()
    .map(({ x, y, width, height }) => [x, y, width, height].map((pixel) => Number(pixel.toFixed(1))));
  expect(found).toEqual(rectangles);
});

// The extra point takes the mean of its neighbours' values, wherever between them the threshold
// stands: (0 + 4) / 2 = 2, which is pixel 30. The line's data are given from right to left, so the
// order found also proves the sorting.
test('a line gets a point where a vertical threshold passes between two of its own', () => {
  const list = toList(line([100, 4], [0, 0]), { type: 'threshold', title: 'Repair', x: 10 });
  const points = computeScaledSeries(list, createChartScale('linear', [0, 100], [0, 100]), upward);
  expect(points.map(({ x, y, series }) => [series.title, x, Math.round(y)])).toEqual([
    ['Line', 0, 50],
    ['Line', 10, 30],
    ['Repair', 10, Number.NaN],
    ['Line', 100, 10],
  ]);
});

// The points at -1 and 11 lie off the x axis and are dropped. The value 9 would map to pixel -40
// and is held at the plot's edge, 0.
test('only what the axes show can be reached, and nothing is marked outside the plot', () => {
  const place = (x: ChartScale, ...series: ChartSeries[]) =>
    computeScaledSeries(toList(...series), x, upward).map((point) => [point.datum.x, point.x, point.y]);
  expect(
    place(createChartScale('linear', [0, 10], [0, 100]), line([-1, 0], [0, 9], [10, 0], [11, 0])),
  ).toEqual([
    [0, 0, 0],
    [10, 100, 50],
  ]);
  // 'b' is not in the domain of `xScale`, so it has no place on the axis.
  const stranger: ChartSeries = { type: 'line', title: 'Line', data: [{ x: 'b', y: 1 }] };
  expect(place(xScale, stranger)).toEqual([]);
});

// A value of 0 is kept, an empty one falls back to 7, and a key that is not text gives way to the
// title once the row can be expanded.
test.each([
  [{ value: 0 }, { key: 'Bar', value: 0 }],
  [
    { value: '', key: 'Own' },
    { key: 'Own', value: 7 },
  ],
  [{ expandable: true }, { expandableId: undefined }],
  [
    { expandable: true, key: ['content'], subItems: [{ key: 'a', value: 1 }] },
    { key: 'Bar', expandableId: 'Bar' },
  ],
])('the caller’s own content %j makes the row %j', (content, row) => {
  // `toMatchObject` compares just the fields named in the expected row.
  expect(getPopoverDetails('a', toList(bar(7)), undefined, () => content).details).toMatchObject([row]);
});
