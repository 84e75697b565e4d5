/*
 * Turns a highlight into what the popover and the label of the active point say. The highlight is
 * first looked up in the current model, then each series gives its point there, and the rows, the
 * total and the label are all made from those same points.
 */
import type { SeriesDetail } from '../../details/chart-series-details';
import { describeDetails } from '../../details/describe-details';
import type { AreaChartSettings } from '../area-chart-props';
import { type AreaChartModel, type AreaHighlight, type AreaPoint, findPlace, getPointsAt } from './positions';
import { type AreaChartSeries, isAreaSeries } from './series';

export interface HighlightDetails {
  x: AreaHighlight['x'];
  formattedX: string;
  points: AreaPoint[];
  /** The one point that is highlighted, unless all of them are. */
  point: AreaPoint | undefined;
  seriesDetails: SeriesDetail[];
  totalDetails: SeriesDetail[];
  activeLabel: string;
}

export const AREA_MARKER_TYPES = { area: 'hollow-rectangle', threshold: 'dashed' } as const;

/** What the series have to say at the highlighted x, and their total. */
export function getHighlightDetails(
  model: AreaChartModel,
  highlight: AreaHighlight | null,
  { i18nStrings = {}, ...settings }: AreaChartSettings,
  totalLabel: string | undefined,
): HighlightDetails | undefined {
  // An x that has gone gives the place -1, where the array holds nothing, so it ends like no
  // highlight at all: with undefined.
  const position = highlight && model.positions[findPlace(model, highlight)];
  if (!position) return undefined;
  const { x } = position;
  const formatX = settings.xTickFormatter ?? i18nStrings.xTickFormatter ?? String;
  // A formatter made for the total goes before those of the axis, and within each pair the direct
  // prop goes before `i18nStrings`.
  const formatTotal =
    settings.detailTotalFormatter ??
    i18nStrings.detailTotalFormatter ??
    settings.yTickFormatter ??
    i18nStrings.yTickFormatter ??
    String;

  const points = getPointsAt(model, position);
  // Stays undefined if the highlight names no series or one that is not in the stack. Then no row
  // is dimmed and the label lists them all.
  const point = points.find(({ series }) => series === highlight?.series);
  const toDetail = ({ series, color, value }: AreaPoint): SeriesDetail => ({
    key: series.title,
    value: formatValue(series, value, x),
    markerType: AREA_MARKER_TYPES[series.type],
    color,
    isDimmed: point !== undefined && series !== point.series,
  });
  const seriesDetails = points.map(toDetail);
  // A threshold's point has the value 0, so Low 10, High 0.1 and Limit 5 make 10.1.
  const sum = points.reduce((total, { value }) => total + value, 0);
  // 0.1 and 0.2 make 0.3, and not 0.30000000000000004.
  const totalDetails = [{ key: totalLabel, value: formatTotal(Number(sum.toPrecision(15))) }];
  const formattedX = formatX(x);
  // With Limit highlighted at x 1, the whole label becomes "Limit 1 5, Total 10.1".
  const place = point
    ? `${point.series.title} ${formattedX} ${formatValue(point.series, point.value, x)}`
    : `${formattedX}, ${describeDetails(seriesDetails)}`;
  const activeLabel = `${place}, ${describeDetails(totalDetails)}`;
  return { x, formattedX, points, point, seriesDetails, totalDetails, activeLabel };
}

/**
 * A threshold shows its own `y`, as its point carries 0 for the sum. A formatter that returns
 * nothing leaves the plain number.
 */
function formatValue(series: AreaChartSeries, value: number, x: AreaHighlight['x']) {
  if (isAreaSeries(series)) return series.valueFormatter?.(value, x) ?? value;
  return series.valueFormatter?.(series.y) ?? series.y;
}
