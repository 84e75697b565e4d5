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
  return pickPerPixel(
    vertices.length,
    (index) => at(index)[0],
    (index) => at(index)[1],
  ).map(at);
}

/** The same for values that have not been placed yet: tells which of them are worth it. */
export function pickPerPixel(
  count: number,
  getPixel: (index: number) => number,
  getValue: (index: number) => number,
): number[] {
  const picked: number[] = [];
  for (let first = 0, next = 0; first < count; first = next) {
    const column = Math.floor(getPixel(first));
    let lowest = getValue(first);
    let highest = lowest;
    const isGap = Number.isNaN(lowest);
    let [lowestAt, highestAt] = [first, first];
    for (next = first + 1; next < count && Math.floor(getPixel(next)) === column; next++) {
      const value = getValue(next);
      if (Number.isNaN(value) !== isGap) break;
      if (value < lowest) {
        lowest = value;
        lowestAt = next;
      }
      if (value > highest) {
        highest = value;
        highestAt = next;
      }
    }
    for (const index of [first, Math.min(lowestAt, highestAt), Math.max(lowestAt, highestAt), next - 1]) {
      if (index !== picked.at(-1)) picked.push(index);
    }
  }
  return picked;
}
