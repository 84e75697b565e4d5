import { circleIndex } from '#src/kit/core/focus/circle-index';
import { nearestInSorted } from '../../scales/nearest-in-sorted';
import type { ChartXValue } from '../../scales/scales';
import { isSameXValue } from '../../scales/x-values';
import type { BarGroup } from './bars';
import type { ScaledPoint, XPosition } from './points';
import { type ChartSeries, type InternalChartSeries, isXThreshold } from './series';

/** What is pointed at: all series at one x, or the point of one series there. It names no pixel, so it outlasts a new size. */
export interface Highlight {
  x: ChartXValue;
  series?: ChartSeries;
}

/** What can be highlighted. */
export interface HighlightTargets {
  visible: readonly InternalChartSeries[];
  /** With bars in the chart, pointer and keys go by groups. */
  isGroupNavigation: boolean;
  groups: readonly BarGroup[];
  positions: readonly XPosition[];
  /** The x values run from right to left. */
  isMirrored: boolean;
}

type Step = 1 | -1;

/** How near the pointer must be to a point to mean it alone. */
const HIT_RADIUS = 6;

/** The narrow gap between two bars counts for the nearer: else taps would miss, and the popover flicker. */
export function findGroupAt({ groups }: HighlightTargets, x: number, y: number): Highlight | null {
  const distanceTo = ({ position: band }: BarGroup) =>
    Math.max(band.x - x, x - band.x - band.width, band.y - y, y - band.y - band.height);
  const [group] = groups
    .filter((candidate) => distanceTo(candidate) < HIT_RADIUS)
    .sort((a, b) => distanceTo(a) - distanceTo(b));
  return group ? { x: group.x } : null;
}

export function findPointAt({ positions }: HighlightTargets, x: number, y: number): Highlight | null {
  if (positions.length === 0) return null;
  const position = nearestInSorted(positions, x, (candidate) => candidate.x);
  const [hit] = position.points
    .filter((point) => Math.abs(point.x - x) < HIT_RADIUS && Math.abs(point.y - y) < HIT_RADIUS)
    .sort((a, b) => Math.abs(a.y - y) - Math.abs(b.y - y));
  return hit ? toHighlight(hit) : { x: position.label };
}

/** Where the keyboard enters a chart in which nothing is highlighted. */
export function findEntry(targets: HighlightTargets): Highlight | null {
  const { isGroupNavigation, groups, positions, visible, isMirrored } = targets;
  if (isGroupNavigation) return groups[0] ? { x: groups[0].x } : null;
  const start = positions.at(isMirrored ? -1 : 0);
  if (!start) return null;
  return visible.length > 1 ? { x: start.label } : findNearestOfSeries(targets, visible[0]?.series, start.x);
}

/** One step to the right or left, round at the ends. With a series it goes from point to point of that. */
export function moveAlongXAxis(
  targets: HighlightTargets,
  from: Highlight | null,
  series: ChartSeries | null,
  step: Step,
): Highlight | null {
  const { isGroupNavigation, groups, positions, isMirrored } = targets;
  if (isGroupNavigation) {
    const group = stepThrough(
      groups,
      from,
      isMirrored ? -step : step,
      ({ x }) => x,
      ({ hasData }) => hasData,
    );
    return group ? { x: group.x } : from;
  }
  const position = stepThrough(
    positions,
    from,
    step,
    ({ label }) => label,
    (candidate) => !series || findPoint(candidate, series) !== undefined,
  );
  return position ? { x: position.label, series: series ?? undefined } : from;
}

/** To the next series, as near to the pixel as it has a point. Between the last and the first lie all at once. */
export function moveBetweenSeries(
  targets: HighlightTargets,
  from: Highlight | null,
  series: ChartSeries | null,
  step: Step,
  pixel: number,
): Highlight | null {
  const { isGroupNavigation, visible } = targets;
  if (isGroupNavigation) return from;
  // A series without any point would be a dead end.
  const navigable = visible.filter((entry) => findNearestOfSeries(targets, entry.series, pixel));
  const current = navigable.findIndex((entry) => entry.series === series);
  const next = navigable[circleIndex(current + step, [navigable.length > 1 ? -1 : 0, navigable.length - 1])];
  return next ? findNearestOfSeries(targets, next.series, pixel) : from && { x: from.x };
}

export interface ResolvedHighlight {
  x?: ChartXValue;
  group?: BarGroup;
  position?: XPosition;
  point?: ScaledPoint;
}

/** What a highlight means in the chart as it is now: nothing, if its x has gone. */
export function resolveHighlight(
  { isGroupNavigation, groups, positions }: HighlightTargets,
  highlight: Highlight | null,
): ResolvedHighlight {
  if (!highlight) return {};
  const position = positions.find(({ label }) => isSameXValue(label, highlight.x));
  const group = isGroupNavigation ? groups.find(({ x }) => isSameXValue(x, highlight.x)) : undefined;
  const point = position && highlight.series && findPoint(position, highlight.series);
  return { x: (isGroupNavigation ? group : position) && highlight.x, group, position, point };
}

function findPoint({ points }: XPosition, series: ChartSeries): ScaledPoint | undefined {
  return points.find((point) => point.series === series && (isXThreshold(series) || !Number.isNaN(point.y)));
}

function findNearestOfSeries(
  { positions }: HighlightTargets,
  series: ChartSeries | undefined,
  pixel: number,
) {
  const points = series ? positions.flatMap((position) => findPoint(position, series) ?? []) : [];
  return points.length > 0 ? toHighlight(nearestInSorted(points, pixel, ({ x }) => x)) : null;
}

function toHighlight({ datum, series }: ScaledPoint): Highlight {
  return { x: datum.x, series };
}

/** The next stop that counts, searched once round; the first one when there is nothing to start from. */
function stepThrough<Stop>(
  stops: readonly Stop[],
  from: Highlight | null,
  step: number,
  getX: (stop: Stop) => ChartXValue,
  counts: (stop: Stop) => boolean,
): Stop | undefined {
  let index = from ? stops.findIndex((stop) => isSameXValue(getX(stop), from.x)) : -1;
  if (index < 0) return stops.find(counts);
  for (const _ of stops) {
    index = circleIndex(index + step, [0, stops.length - 1]);
    const stop = stops[index];
    if (stop && counts(stop)) return stop;
  }
  return undefined;
}
