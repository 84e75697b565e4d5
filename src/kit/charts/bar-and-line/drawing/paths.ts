import { line } from 'd3-shape';
import type { Rectangle, Side } from '../rules/bars';

export type Vertex = [along: number, value: number];

/** Straight from vertex to vertex. A vertex without a value breaks the line; one that stands alone is a dot. */
export function linePath(vertices: readonly Vertex[], isHorizontal: boolean): string | undefined {
  const generator = line<Vertex>()
    .defined(([, value]) => !Number.isNaN(value))
    .x((vertex) => vertex[isHorizontal ? 1 : 0])
    .y((vertex) => vertex[isHorizontal ? 0 : 1]);
  return generator(reduceToPixelColumns(vertices)) ?? undefined;
}

/** Of the vertices within one pixel only the first, the extremes and the last can be seen. Gaps stay. */
export function reduceToPixelColumns(vertices: readonly Vertex[]): Vertex[] {
  const kept: Vertex[] = [];
  let column: Vertex[] = [];
  function closeColumn() {
    if (column.length === 0) return;
    const lowest = column.reduce((found, vertex) => (vertex[1] < found[1] ? vertex : found));
    const highest = column.reduce((found, vertex) => (vertex[1] > found[1] ? vertex : found));
    const seen = [column[0], lowest, highest, column.at(-1)];
    kept.push(...column.filter((vertex) => seen.includes(vertex)));
    column = [];
  }
  for (const vertex of vertices) {
    const [first] = column;
    const isSameColumn =
      first &&
      Math.floor(first[0]) === Math.floor(vertex[0]) &&
      Number.isNaN(first[1]) === Number.isNaN(vertex[1]);
    if (!isSameColumn) closeColumn();
    column.push(vertex);
  }
  closeColumn();
  return kept;
}

/** A rectangle whose corners are rounded at the given sides. */
export function roundedRectPath(
  { x, y, width, height }: Rectangle,
  radius: number,
  sides: readonly Side[],
): string {
  const [right, bottom] = [x + width, y + height];
  const corner = (a: Side, b: Side) =>
    sides.includes(a) || sides.includes(b) ? Math.min(radius, width / 2, height / 2) : 0;
  const topLeft = corner('top', 'left');
  const topRight = corner('top', 'right');
  const bottomRight = corner('bottom', 'right');
  const bottomLeft = corner('bottom', 'left');
  return [
    `M${x},${y + topLeft}Q${x},${y} ${x + topLeft},${y}`,
    `H${right - topRight}Q${right},${y} ${right},${y + topRight}`,
    `V${bottom - bottomRight}Q${right},${bottom} ${right - bottomRight},${bottom}`,
    `H${x + bottomLeft}Q${x},${bottom} ${x},${bottom - bottomLeft}Z`,
  ].join('');
}
