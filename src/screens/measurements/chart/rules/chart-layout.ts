/*
 * Turns the measurements and the chart's width into the scales, paths, ticks and overlays that the
 * drawing and the pointer share. The steps depend on their order: the value axes come first, as
 * their labels decide how wide the plot is, then the time scale, and then the ticks and series
 * that are placed with it. It reads the clock, so the same content can give a later time window on
 * the next call.
 */
import { scaleLinear } from 'd3-scale';
import type { MeasurementFeatures } from '#src/model/measurement-features';
import type { MeasurementFeature } from '#src/model/wire-records';
import type { MeasurementRange } from '#src/store/slices/user-settings';
import type { Thresholds } from '../../../asset-classes/asset-class-rules';
import type { MeasurementData } from '../../data/measurement-data';
import { rangeToClosedTimeWindow } from '../../range/measurement-range';
import type { MainFeature } from '../chart-features';
import { clockText, dayText } from './chart-texts';
import { linePaths, placeRows, pointableRows, scatterPaths } from './series-paths';
import { stateTransitionOverlays } from './state-overlays';
import { measurementChartTimeTicks, thinTicks } from './time-ticks';
import { valueAxes } from './value-axes';

export const chartHeight = 350;
/** Room for the units above the axes, and for two lines under each tick. */
const margins = { top: 30, bottom: 48, side: 8 };
/** From the plot's edge to the numbers beside it. */
export const valueLabelDistance = 8;
const timeLabelDistance = 20;

export type ChartLayout = ReturnType<typeof layOutChart>;

export interface ChartContent {
  feature: MainFeature;
  /** In the legend's order; never empty. */
  visible: readonly MeasurementFeature[];
  features: MeasurementFeatures;
  data: MeasurementData;
  range: MeasurementRange;
  thresholds?: Thresholds;
  offlineStart?: number;
  isScatterPlot: boolean;
}

/** Where everything of a chart lies, in pixels. */
export function layOutChart(content: ChartContent, width: number, textWidth: (text: string) => number) {
  const { feature, visible, features, data, range, thresholds } = content;
  const rows = data.measurements;
  // Measures just one text, the one with the most characters, to spare a measurement for each
  // label.
  const widest = (texts: string[]) => textWidth(texts.reduce((a, b) => (b.length > a.length ? b : a), ''));

  const [top, bottom] = [margins.top, chartHeight - margins.bottom];
  const alarmLevel = feature === 'temperature' ? undefined : thresholds?.AlarmThreshold;
  // The lowest tick lies on the plot's bottom, at 302, and the highest on its top, at 30. The
  // range is reversed because pixels count downwards.
  const axes = valueAxes({ rows, visible, features, alarmLevel }).map((axis) => ({
    ...axis,
    toY: scaleLinear([Math.min(...axis.ticks), Math.max(...axis.ticks)], [bottom, top]),
  }));
  // A side without an axis gets 8 pixels. Otherwise the wider of numbers and unit counts: with
  // numbers of 30 pixels and a unit of 20, taken as 23, the margin is 30 + 2 + 8 = 40.
  const marginAt = (side: 'left' | 'right') => {
    const axis = axes.find((candidate) => candidate.side === side);
    if (!axis) return margins.side;
    const { format, label } = features[axis.owner];
    // The unit is bold, and so a little wider than measured.
    return (
      Math.ceil(Math.max(widest(axis.ticks.map(format)), 1.15 * textWidth(label.value))) +
      2 +
      valueLabelDistance
    );
  };
  const plot = { top, bottom, left: marginAt('left'), right: width - marginAt('right') };

  const now = Date.now();
  const asked = rangeToClosedTimeWindow(range, now);
  // The clock has moved on since the load, and the sensor's may be ahead of it.
  const from = Math.min(asked.FromTimeMS, rows[0]?.Timestamp ?? asked.FromTimeMS);
  // Rows can only widen the window, never narrow it. Without rows the requested window stands.
  const to = Math.max(asked.ToTimeMS, rows.at(-1)?.Timestamp ?? asked.ToTimeMS);
  const toX = scaleLinear([from, to], [plot.left, plot.right]);

  const allTicks = measurementChartTimeTicks(range, now);
  const labelWidth = widest(allTicks.flatMap((tick) => [dayText(tick), clockText(tick)]));
  // Converts the gap between labels from pixels to time for thinTicks. With 600,000 ms per pixel
  // and labels 40 pixels wide, the gap is (40 + 20) * 600,000 ms, or ten hours.
  const timePerPixel = (to - from) / (plot.right - plot.left);
  // Leaves out ticks whose centred label would stick out over the chart's edge.
  const labelledTicks = allTicks.filter(
    (tick) => toX(tick) >= labelWidth / 2 && toX(tick) <= width - labelWidth / 2,
  );

  const placed = placeRows(rows, toX);
  // A series uses the axis whose id is its feature's yAxisId; a feature without such an axis is
  // left out.
  const series = visible.flatMap((shown) =>
    axes
      .filter(({ id }) => id === features[shown].yAxisId)
      .map(({ toY }) => {
        // Companions stay lines even in a scatter plot.
        const toPaths = content.isScatterPlot && shown === feature ? scatterPaths : linePaths;
        return { feature: shown, toY, ...toPaths(placed, shown, toY) };
      }),
  );

  // The line width on a plot of 1,000 pixels is 2 for up to 1,000 rows, 1.25 for 1,600 and 1 from
  // 2,000 on. Without rows the division gives Infinity, which the inner minimum turns into the
  // full 2.
  return {
    width,
    plot,
    toX,
    axes,
    series,
    timeTicks: thinTicks(labelledTicks, (labelWidth + timeLabelDistance) * timePerPixel),
    overlays: stateTransitionOverlays(
      feature,
      data.transitions,
      { FromTimeMS: from, ToTimeMS: to },
      content.offlineStart,
    ),
    thresholds: feature === 'isoRmsVelocity' ? thresholds : undefined,
    pointable: pointableRows(placed, visible[0] ?? feature),
    /** Thinner with more measurements than pixels, or the lines would run together into bands. */
    lineWidth: Math.max(1, 2 * Math.min(1, (plot.right - plot.left) / rows.length)),
  };
}
