/*
 * Lists the pie chart's states for the gallery, from a usual pie to slivers, missing values,
 * donuts, right-to-left layout and an empty selection. The states share one set of texts and
 * differ in data and a few props.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { PieChart } from './pie-chart';
import type { PieChartDatum } from './pie-geometry';

const common = {
  ariaLabel: 'Causes of failure',
  // The sum covers the visible segments only: 24 of 58 reads "24 units, 41%".
  segmentDescription: ({ value }: PieChartDatum, sum: number) =>
    `${value} units, ${Math.round((100 * value) / sum)}%`,
  i18nStrings: {
    filterLabel: 'Causes',
    filterPlaceholder: 'Filter data',
    legendAriaLabel: 'Legend',
    detailsValue: 'Value',
    detailsPercentage: 'Percentage',
    detailPopoverDismissAriaLabel: 'Close',
  },
};
const plain = { ...common, hideFilter: true };

const titles = [
  'Wear',
  'Lubrication',
  'Misalignment',
  'Imbalance',
  'Loose foundation bolts after a rebuild',
  'Other',
];
/**
 * Titles go by position; a seventh value would get an empty one.
 */
const toData = (...values: number[]) => values.map((value, index) => ({ title: titles[index] ?? '', value }));
const usual = toData(24, 15, 9, 6, 4);
/**
 * The sum is 419, so 3, 2 and 1 are drawn as if they were 4.19, a hundredth of it.
 */
const slivers = toData(400, 8, 5, 3, 2, 1);
const single = toData(3);
/**
 * The missing value gets no segment, and the others share a sum of 33.
 */
const incomplete = toData(24, Number.NaN, 9);

const entry: GalleryEntry = {
  family: 'Charts',
  title: 'Pie chart',
  states: showInRoom(560, {
    Pie: () => <PieChart {...common} data={usual} />,
    Slivers: () => <PieChart {...plain} data={slivers} />,
    'One segment': () => <PieChart {...plain} data={single} size="small" />,
    'With a missing value': () => <PieChart {...plain} data={incomplete} size="small" />,
    // The metric is the sum of the usual data: 24 + 15 + 9 + 6 + 4.
    Donut: () => (
      <PieChart
        {...plain}
        data={usual}
        variant="donut"
        innerMetricValue="58"
        innerMetricDescription="failures"
      />
    ),
    'Fitting its parent, without labels': () => (
      <div style={{ height: 240 }}>
        <PieChart
          {...plain}
          data={usual}
          variant="donut"
          size="small"
          fitHeight
          hideTitles
          hideDescriptions
        />
      </div>
    ),
    'Right to left': () => (
      <div dir="rtl">
        <PieChart {...plain} data={usual} size="small" />
      </div>
    ),
    'All filtered out': () => (
      <PieChart {...common} data={usual} size="small" visibleSegments={[]} noMatch="No suitable data" />
    ),
  }),
};

export default entry;
