/*
 * Shows the bar, line and mixed charts side by side in the states worth looking at, from stacked
 * bars to loading, failed and empty. The sample data is computed once when the module loads, from
 * sine waves and simple steps instead of random numbers, so the pictures stay the same from one
 * load to the next. Each state is a small component that combines shared props with one of these
 * data sets.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { BarChart, LineChart, MixedLineBarChart } from './mixed-line-bar-chart';
import type { ChartSeries } from './rules/series';

const common = {
  height: 220,
  ariaLabel: 'Example',
  i18nStrings: {
    filterLabel: 'Series',
    filterPlaceholder: 'Filter data',
    legendAriaLabel: 'Legend',
    detailPopoverDismissAriaLabel: 'Close',
  },
};
const plain = { ...common, hideFilter: true };
const shortDate = (date: Date) => date.toLocaleDateString('en-US', { month: 'short', day: 'numeric' });
/**
 * Starts on May 20, as month 4 is May. Days past the end of the month roll over: 20 + 12 is 32,
 * which gives June 1.
 */
const days = (count: number) => Array.from({ length: count }, (_, index) => new Date(2025, 4, 20 + index));
/**
 * Lies between 0 and 2, so what is multiplied by it keeps its sign.
 */
const wave = (index: number, phase: number) => Math.sin(index / 3 + phase) + 1;

/**
 * Each title shifts the wave by 2, so the series don't rise and fall together. The default height
 * of 6 gives whole numbers from 0 to 12.
 */
function perDay(count: number, titles: readonly string[], height = 6): ChartSeries<Date>[] {
  return titles.map((title, phase) => ({
    type: 'bar',
    title,
    data: days(count).map((x, index) => ({ x, y: Math.round(height * wave(index, 2 * phase)) })),
  }));
}

const shifts = ['Early shift', 'Late shift', 'Night shift'];
const month = perDay(30, shifts);
/**
 * At height 1 the single day holds 1, 2 and 0, so one of the stacked bars has no size.
 */
const oneDay = perDay(1, shifts, 1);
/**
 * Height 0 makes every value 0, which leaves the y axis no spread to go by.
 */
const zeros = perDay(7, shifts, 0);
/**
 * Average repeats 5, 6, 7. Target is a threshold with a y and no data of its own.
 */
const week: ChartSeries<Date>[] = [
  ...perDay(7, shifts.slice(0, 2)),
  { type: 'line', title: 'Average', data: days(7).map((x, index) => ({ x, y: 5 + (index % 3) })) },
  { type: 'threshold', title: 'Target', y: 10 },
];

/**
 * The long name in the middle tries out the room for labels beside horizontal bars.
 */
const halls = ['Press shop', 'Paint shop with its drying ovens and the exhaust air cleaning', 'Assembly'];
/**
 * Pumps has 12, 3, -6 and Fans has -3, 2, 7, so the first and last stacks reach to both sides of
 * zero.
 */
const changes: ChartSeries<string>[] = [
  { type: 'bar', title: 'Pumps', data: halls.map((x, index) => ({ x, y: 12 - 9 * index })) },
  { type: 'bar', title: 'Fans', data: halls.map((x, index) => ({ x, y: 5 * index - 3 })) },
];
const changesAndMean: ChartSeries<string>[] = [
  ...changes,
  { type: 'line', title: 'Mean', data: halls.map((x, index) => ({ x, y: 5 - 2 * index })) },
];

function vibration(count: number): ChartSeries<Date>[] {
  // Spreads count times over 14,400 minutes, which is ten days: 40 values lie six hours apart.
  // Date drops fractions of a minute, so with 15,000 values, 0.96 minutes apart, the first two
  // share a time.
  const times = Array.from(
    { length: count },
    (_, index) => new Date(2025, 4, 26, 0, (index * 14_400) / count),
  );
  // A stretch between 40 and 47 percent of the way; of 40 values it takes 17 and 18.
  const isSilent = (index: number) => index > 0.4 * count && index < 0.47 * count;
  return [
    ...['Drive end', 'Fan end'].map((title, phase) => ({
      type: 'line' as const,
      title,
      data: times.map((x, index) => {
        // The wave is scaled by count, so both sizes show the same curve. The sine of the squared
        // index adds jitter, and the ninth value from the end jumps by 3: a single peak that must
        // still be seen among 15,000 values.
        const y =
          2 -
          phase +
          wave((index * 40) / count, phase) +
          0.15 * Math.sin(index * index) +
          (index === count - 9 ? 3 : 0);
        // The silent times keep their x and get NaN, which breaks the line. If they were left out,
        // the line would run straight across.
        return { x, y: isSilent(index) ? Number.NaN : y };
      }),
      valueFormatter: (y: number) => `${y.toFixed(2)} mm/s`,
    })),
    { type: 'threshold', title: 'Warning', y: 4.5 },
    { type: 'threshold', title: 'Bearing changed', x: new Date(2025, 5, 2, 7), color: '#1d8102' },
  ];
}
const someValues = vibration(40);
const manyValues = vibration(15_000);
/**
 * A span inside the ten days, so the lines go on beyond both edges. The state that uses it also
 * ends the y axis at 4, below the warning at 4.5.
 */
const someDays = [new Date(2025, 4, 28), new Date(2025, 5, 3)];
const timeAxis = {
  ...plain,
  xScaleType: 'time',
  xTickFormatter: shortDate,
  yTitle: 'Velocity (mm/s)',
} as const;

const amplitudes = [0.02, 0.9, 0.3, 0.4, 0.05, 0.08, 0.003, 0.001];
/**
 * The first x is 0, which has no finite logarithm, and the chart below puts these values on a
 * logarithmic axis. The amplitudes reach from 0.9 down to 0.001, nearly three powers of ten.
 */
const spectrum: ChartSeries<number>[] = [
  {
    type: 'line',
    title: 'Spectrum',
    data: [0, 0.5, 3, 10, 50, 200, 1000, 5000].map((x, index) => ({ x, y: amplitudes[index] ?? 0 })),
  },
];

const entry: GalleryEntry = {
  family: 'Charts',
  title: 'Bar and line chart',
  states: showInRoom(560, {
    Stacked: () => (
      <BarChart
        {...common}
        series={month}
        stackedBars
        xTickFormatter={shortDate}
        xTitle="Date"
        yTitle="Alerts"
      />
    ),
    'Bars, a line and a threshold': () => (
      <MixedLineBarChart {...plain} series={week} xScaleType="categorical" xTickFormatter={shortDate} />
    ),
    'Horizontal, with negative values': () => (
      <BarChart
        {...plain}
        series={changes}
        horizontalBars
        stackedBars
        yTitle="Change (%)"
        legendTitle="Machines"
      />
    ),
    'Horizontal, with a line to be seen alone': () => (
      <MixedLineBarChart {...common} series={changesAndMean} xScaleType="categorical" horizontalBars />
    ),
    'Only a part of the data': () => (
      <LineChart {...timeAxis} series={someValues} xDomain={someDays} yDomain={[1, 4]} />
    ),
    'Lines with a gap': () => <LineChart {...timeAxis} series={someValues} />,
    '15,000 values': () => <LineChart {...timeAxis} series={manyValues} />,
    Logarithmic: () => (
      <LineChart
        {...plain}
        series={spectrum}
        xScaleType="log"
        yScaleType="log"
        xTitle="Frequency (Hz)"
        hideLegend
      />
    ),
    'One day, with expandable details': () => (
      <BarChart
        {...plain}
        series={oneDay}
        stackedBars
        xTickFormatter={shortDate}
        detailPopoverSeriesContent={({ y }) => ({ expandable: true, subItems: [{ key: 'Pumps', value: y }] })}
        detailPopoverFooter={() => 'Counted at midnight'}
      />
    ),
    'Only zeros': () => <BarChart {...plain} series={zeros} xTickFormatter={shortDate} />,
    'Fitting its parent, right to left': () => (
      <div dir="rtl" style={{ height: 300 }}>
        <BarChart
          {...plain}
          series={month}
          stackedBars
          fitHeight
          height={100}
          xTickFormatter={shortDate}
          yTitle="Alerts"
        />
      </div>
    ),
    // No series is passed here. The height comes after the spread, so 60 replaces the shared 220.
    Loading: () => <BarChart {...plain} height={60} statusType="loading" loadingText="Loading" />,
    Failed: () => (
      <BarChart
        {...plain}
        height={60}
        statusType="error"
        errorText="The data couldn’t be fetched."
        recoveryText="Retry"
        onRecoveryClick={() => {}}
      />
    ),
    Empty: () => <BarChart {...plain} height={60} empty="No data available" />,
  }),
};

export default entry;
