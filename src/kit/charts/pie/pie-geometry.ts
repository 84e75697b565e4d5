import { pie } from 'd3-shape';

export interface PieChartDatum {
  title: string;
  value: number;
  color?: string;
}

export type PieSize = 'small' | 'medium' | 'large';

export interface PieDimensions {
  size: PieSize;
  /** The radius of a donut's hole. */
  innerRadius: number;
  outerRadius: number;
  /** What labels keep clear around the pie. */
  innerLabelPadding: number;
  padding: number;
}

export interface PieSegment<Datum extends PieChartDatum = PieChartDatum> {
  /** The segment's place among all of the data, drawn or not. */
  index: number;
  color: string;
  datum: Datum;
}

/** Angles run clockwise from the top. */
export interface DrawnSegment<Datum extends PieChartDatum = PieChartDatum> extends PieSegment<Datum> {
  startAngle: number;
  endAngle: number;
}

const PIE_CHART_DIMENSIONS: Record<PieSize, PieDimensions> = {
  small: { size: 'small', innerRadius: 33, outerRadius: 50, innerLabelPadding: 8, padding: 8 },
  medium: { size: 'medium', innerRadius: 66, outerRadius: 100, innerLabelPadding: 12, padding: 12 },
  large: { size: 'large', innerRadius: 93, outerRadius: 140, innerLabelPadding: 12, padding: 12 },
};
/** The room for labels above and below the pie. */
const PADDING_LABELS = 44;
/** The least radius of a pie that takes the height it gets. */
const MIN_RADIUS: Record<PieSize, number> = { small: 30, medium: 100, large: 140 };

/** The dimensions of a named size, or of the pie that fits into a square of so many pixels. */
export function resolvePieDimensions(size: PieSize | number, hasLabels: boolean): PieDimensions {
  if (typeof size === 'string') return PIE_CHART_DIMENSIONS[size];
  const outerRadius = Math.max(MIN_RADIUS.small, size / 2 - (hasLabels ? PADDING_LABELS : 0));
  const name =
    (['large', 'medium'] as const).find((candidate) => outerRadius >= MIN_RADIUS[candidate]) ?? 'small';
  return { ...PIE_CHART_DIMENSIONS[name], outerRadius, innerRadius: 0.66 * outerRadius };
}

/** The height that the pie needs; with `fitHeight` the least one. */
export function getPieChartHeight(size: PieSize, hasLabels: boolean, fitHeight: boolean): number {
  const { outerRadius, padding } = PIE_CHART_DIMENSIONS[size];
  return 2 * ((fitHeight ? MIN_RADIUS[size] : outerRadius + padding) + (hasLabels ? PADDING_LABELS : 0));
}

/** The segments that have a share, in their order. None gets less than a hundredth, so that it can be seen and hit. */
export function layOutSegments<Datum extends PieChartDatum>(
  visible: readonly PieSegment<Datum>[],
  sum: number,
): DrawnSegment<Datum>[] {
  const layout = pie<PieSegment<Datum>>()
    .sort(null)
    .value(({ datum }) => Math.max(datum.value, sum / 100));
  return layout(visible.filter(({ datum }) => datum.value > 0)).map(({ data, startAngle, endAngle }) => ({
    ...data,
    startAngle,
    endAngle,
  }));
}

export function pointAt(angle: number, radius: number) {
  return { x: radius * Math.sin(angle), y: -radius * Math.cos(angle) };
}
