/*
 * Makes sample data when the module loads and gives the gallery one render function for each state
 * of the chart. The states share their props by spreading: `common` holds the height and the
 * strings, `plain` takes the filter away, and `timeAxis` adds a time scale with its formatters.
 * What a state sets after the spread wins, as the height of 60 does for the loading and empty
 * charts.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { AreaChart } from './area-chart';
import type { AreaChartSeries } from './rules/series';

const common = {
  height: 220,
  ariaLabel: 'Example',
  i18nStrings: {
    filterLabel: 'Series',
    filterPlaceholder: 'Filter data',
    legendAriaLabel: 'Legend',
    detailPopoverDismissAriaLabel: 'Close',
    detailTotalLabel: 'Total',
  },
};
const plain = { ...common, hideFilter: true };
const hour = (date: Date) => date.toLocaleTimeString('en-US', { hour: 'numeric', minute: '2-digit' });
const kilowatts = (value: number) => `${Math.round(value)} kW`;
const titles = ['Presses', 'Paint shop with its drying ovens and the exhaust air cleaning', 'Assembly'];

/**
 * The samples cover 720 minutes from 6:00, whatever their count. `Date` drops fractions of a
 * minute, so 49 values lie 14 or 15 minutes apart, while 50,000 values repeat each minute about 69
 * times.
 */
function power(count: number, noise: number): AreaChartSeries<Date>[] {
  const areas = titles.map((title, phase) => ({
    type: 'area' as const,
    title,
    valueFormatter: kilowatts,
    data: Array.from({ length: count }, (_, index) => ({
      x: new Date(2025, 4, 20, 6, (index * 720) / count),
      y: 60 + 30 * Math.sin((index * 9) / count + 2 * phase) + noise * Math.sin(index * index),
    })),
  }));
  // The phases 0, 2 and 4 nearly cancel each other out, so the total stays near 180 and the
  // threshold at 270 lies above it. It is also outside the y domain of 100 to 250 that one state
  // sets.
  return [
    ...areas,
    { type: 'threshold', title: 'Contracted peak', y: 270, color: '#d13212', valueFormatter: kilowatts },
  ];
}
const someValues = power(49, 6);
const manyValues = power(50_000, 1);
const morning = [new Date(2025, 4, 20, 8), new Date(2025, 4, 20, 12)];
const timeAxis = {
  ...common,
  xScaleType: 'time',
  xTickFormatter: hour,
  yTickFormatter: kilowatts,
  yTitle: 'Power',
  xTitle: 'Time',
} as const;

const days = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'];
/**
 * Warnings lack a value on Thursday and Alarms on Wednesday. The others run from 1 to 5, so a
 * total of at most 10 fits the domain up to 12.
 */
const week: AreaChartSeries<string>[] = ['Warnings', 'Alarms'].map((title, phase) => ({
  type: 'area',
  title,
  data: days.map((x, index) => ({ x, y: index === 3 - phase ? Number.NaN : ((index * 3 + phase) % 5) + 1 })),
}));
/**
 * Only Written starts with zeros, for which a log axis has no place.
 */
const decades: AreaChartSeries<number>[] = ['Read', 'Written'].map((title, phase) => ({
  type: 'area',
  title,
  data: Array.from({ length: 25 }, (_, x) => ({ x, y: phase && x < 5 ? 0 : 10 ** (x / 6 + phase) })),
}));

const entry: GalleryEntry = {
  family: 'Charts',
  title: 'Area chart',
  states: showInRoom(560, {
    'Areas and a threshold': () => <AreaChart {...timeAxis} series={someValues} />,
    'Only a part of the data': () => (
      <AreaChart {...timeAxis} series={someValues} xDomain={morning} yDomain={[100, 250]} hideFilter />
    ),
    'Three series of 50,000 values': () => <AreaChart {...timeAxis} series={manyValues} hideFilter />,
    'Categories, with missing values': () => (
      <AreaChart
        {...plain}
        series={week}
        xScaleType="categorical"
        yDomain={[0, 12]}
        detailPopoverFooter={(x) => `All messages of ${x}`}
      />
    ),
    Logarithmic: () => (
      <AreaChart {...plain} series={decades} yScaleType="log" xTitle="Hour" yTitle="Values per second" />
    ),
    'Fitting its parent, right to left': () => (
      <div dir="rtl" style={{ height: 360 }}>
        <AreaChart {...timeAxis} series={someValues} fitHeight height={100} hideFilter />
      </div>
    ),
    Loading: () => <AreaChart {...plain} height={60} statusType="loading" loadingText="Loading" />,
    // No series are given, so the chart falls back on its own empty list.
    Empty: () => <AreaChart {...plain} height={60} empty="No data available" />,
  }),
};

export default entry;
