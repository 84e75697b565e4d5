import { line } from 'd3-shape';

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
  const at = (index: number) => vertices[index] as Vertex;
  const kept: Vertex[] = [];
  for (let first = 0, last = 0; first < vertices.length; first = ++last) {
    let lowest = first;
    let highest = first;
    while (last + 1 < vertices.length && areInOneColumn(at(first), at(last + 1))) {
      last++;
      if (at(last)[1] < at(lowest)[1]) lowest = last;
      if (at(last)[1] > at(highest)[1]) highest = last;
    }
    for (const index of [first, Math.min(lowest, highest), Math.max(lowest, highest), last]) {
      if (at(index) !== kept.at(-1)) kept.push(at(index));
    }
  }
  return kept;
}

function areInOneColumn(one: Vertex, other: Vertex): boolean {
  return Math.floor(one[0]) === Math.floor(other[0]) && Number.isNaN(one[1]) === Number.isNaN(other[1]);
}
