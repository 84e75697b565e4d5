import { circleIndex } from '#src/kit/core/focus/circle-index';
import { type AreaChartModel, type AreaHighlight, findPlace, highlightPlace } from './positions';
import type { AreaChartSeries } from './series';

type Step = 1 | -1;

/** Where the keyboard enters a chart in which nothing is highlighted: at the series that the legend points at, if any. */
export function findEntry(model: AreaChartModel, series: AreaChartSeries | null): AreaHighlight | null {
  const start = model.isRTL ? model.positions.length - 1 : 0;
  return highlightPlace(model, start, series ?? getOnlySeries(model));
}

/** One step to the right or left, round at the ends. */
export function moveAcross(model: AreaChartModel, from: AreaHighlight, step: Step): AreaHighlight | null {
  const place = findPlace(model, from);
  if (place < 0) return findEntry(model, null);
  const next = circleIndex(place + step, [0, model.positions.length - 1]);
  return highlightPlace(model, next, from.series ?? getOnlySeries(model));
}

/** One step up or down through the stack. Between its top and its bottom lie all series at once. */
export function moveWithin(model: AreaChartModel, from: AreaHighlight, step: Step): AreaHighlight | null {
  const place = findPlace(model, from);
  const position = model.positions[place];
  if (!position) return findEntry(model, null);
  const heightOf = ({ upperEdge }: { upperEdge: Float64Array }) => upperEdge[position.index] ?? 0;
  const fromBelow = model.stack.layers.toSorted((a, b) => heightOf(a) - heightOf(b));
  const rank = fromBelow.findIndex(({ series }) => series === from.series);
  const next = circleIndex(rank + step, [fromBelow.length > 1 ? -1 : 0, fromBelow.length - 1]);
  return highlightPlace(model, place, fromBelow[next]?.series);
}

function getOnlySeries({ stack: { layers } }: AreaChartModel): AreaChartSeries | undefined {
  return layers.length === 1 ? layers[0]?.series : undefined;
}
