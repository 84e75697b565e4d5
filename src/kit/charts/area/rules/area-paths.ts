import { pickPerPixel } from '../../plot/line-path';
import { type AreaChartModel, type AreaPosition, placeEdge } from './positions';
import { isAreaSeries } from './series';

export interface AreaPaths {
  /** The filled part of an area. A threshold has only an edge. */
  region?: string;
  edge?: string;
}

/** What to draw for each series of the stack. */
export function computeAreaPaths(model: AreaChartModel): AreaPaths[] {
  const { vertices, stack, width } = model;
  const positionAt = (at: number) => vertices[at] as AreaPosition;
  let below = [...vertices.slice(0, 1), ...vertices.slice(-1)].map(({ pixel }) =>
    toVertex(pixel, placeEdge(model, 0)),
  );

  return stack.layers.map(({ series, upperEdge }) => {
    if (!isAreaSeries(series)) {
      const y = model.yScale.map(series.y);
      return Number.isNaN(y) ? {} : { edge: `M0,${y}H${width}` };
    }
    if (vertices.length === 0) return {};
    const edgeAt = (at: number) => upperEdge[positionAt(at).index] as number;
    const above = pickPerPixel(vertices.length, (at) => positionAt(at).pixel, edgeAt).map((at) =>
      toVertex(positionAt(at).pixel, placeEdge(model, edgeAt(at))),
    );
    const region = `M${above.join('L')}L${below.toReversed().join('L')}Z`;
    below = above;
    // A line to its own start shows a value that stands alone.
    return { region, edge: `M${above[0]}L${above.join('L')}` };
  });
}

function toVertex(x: number, y: number): string {
  return `${Math.round(10 * x) / 10},${Math.round(10 * y) / 10}`;
}
