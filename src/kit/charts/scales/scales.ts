import { scaleBand, scaleLinear, scaleLog, scaleTime } from 'd3-scale';

export type ChartXValue = number | Date | string;
export type ChartScaleType = 'linear' | 'log' | 'time' | 'categorical';
export type PixelRange = readonly [start: number, end: number];

/** Places the values of one axis. */
export interface ChartScale<Value extends ChartXValue = ChartXValue> {
  scaleType: ChartScaleType;
  /** The two ends, or all categories in their order. */
  domain: readonly Value[];
  range: PixelRange;
  /** The value's pixel, for a category the start of its band; NaN where the scale has no place for it. */
  map(value: Value): number;
  /** 0 unless the scale is categorical. */
  bandwidth: number;
  /** About so many round values; all categories. */
  ticks(count: number): Value[];
}

export type NumericChartScale = ChartScale<number>;

/** The share of a category's room that stays free at least. */
const BAND_PADDING = 0.2;
/** A few categories on a wide chart are still bars, not walls. */
const MAX_BANDWIDTH = 128;

export function createChartScale(
  scaleType: ChartScaleType,
  domain: readonly ChartXValue[],
  range: PixelRange,
  hasNoBars = false,
): ChartScale {
  if (scaleType === 'categorical') return createBandScale(domain, range, hasNoBars);
  const ends = domain.map(Number);
  const scale = scaleType === 'time' ? scaleTime(ends, range) : createNumberScale(scaleType, ends, range);
  return {
    scaleType,
    domain,
    range,
    map: (value) => finiteOrNaN(scale(Number(value))),
    bandwidth: 0,
    ticks: (count) => (domain.length > 0 ? scale.ticks(count) : []),
  };
}

/** With a tick count, the domain grows to the next round values. */
export function createNumericChartScale(
  scaleType: 'linear' | 'log',
  [min, max]: readonly [number, number],
  range: PixelRange,
  tickCount?: number,
): NumericChartScale {
  // A domain without extent would put its one value, and so the base line, at half height.
  const scale = createNumberScale(scaleType, [min, max === min ? min + 1 : max], range);
  if (tickCount !== undefined) scale.nice(tickCount);
  return {
    scaleType,
    domain: scale.domain(),
    range,
    map: (value) => finiteOrNaN(scale(value)),
    bandwidth: 0,
    ticks: (count) => scale.ticks(count),
  };
}

/** A logarithmic axis has no place for 0 and less. */
export function isPlaceable(value: ChartXValue, scaleType: ChartScaleType): boolean {
  return scaleType !== 'log' || Number(value) > 0;
}

/** False also for NaN. A domain that the owner chose may leave out some of the data. */
export function isOnAxis({ range }: Pick<ChartScale, 'range'>, pixel: number): boolean {
  return pixel >= Math.min(...range) && pixel <= Math.max(...range);
}

/** From the start of a band to its middle pixel. */
export function getHalfBand({ bandwidth }: Pick<ChartScale, 'bandwidth'>): number {
  return Math.max(0, bandwidth - 1) / 2;
}

function createNumberScale(scaleType: 'linear' | 'log', domain: number[], range: PixelRange) {
  if (scaleType === 'linear') return scaleLinear(domain, range);
  // An owner may ask for a domain from 0, where a logarithmic axis can't begin.
  const start = Math.min(1, Math.max(...domain) / 1000);
  return scaleLog(
    domain.map((end) => (isPlaceable(end, scaleType) ? end : start)),
    range,
  );
}

function createBandScale(domain: readonly ChartXValue[], range: PixelRange, hasNoBars: boolean): ChartScale {
  const scale = scaleBand(domain, range);
  const categories = scale.domain();
  const step = Math.abs(range[1] - range[0]) / Math.max(1, categories.length);
  const padding = hasNoBars ? 1 : Math.max(BAND_PADDING, 1 - MAX_BANDWIDTH / step);
  scale.paddingInner(padding).paddingOuter(padding / 2);
  return {
    scaleType: 'categorical',
    domain: categories,
    range,
    map: (value) => finiteOrNaN(scale(value)),
    bandwidth: scale.bandwidth(),
    ticks: () => categories,
  };
}

function finiteOrNaN(pixel: number | undefined): number {
  return pixel !== undefined && Number.isFinite(pixel) ? pixel : Number.NaN;
}
