import type { MeasurementFeature } from '#src/model/wire-records';
import { linePath, type Vertex } from '#src/widgets/kit-facade';
import type { MeasurementPoint } from '../../data/measurement-data';

/** A measurement with its place on the time axis. */
export interface PlacedRow {
  row: MeasurementPoint;
  x: number;
  /** The sensor was silent before it. */
  followsGap: boolean;
}

/** The line of a series and, as strokes with round ends, its dots. */
export interface SeriesPaths {
  line?: string;
  dots?: string;
}

export const dotRadius = 3;

/** One lost measurement is bridged; two in a row are a gap. */
const gapFactor = 2.5;
const rhythmSample = 5;

export function placeRows(rows: readonly MeasurementPoint[], toX: (time: number) => number): PlacedRow[] {
  const pauses = rows.map(({ Timestamp }, index) => Timestamp - (rows[index - 1]?.Timestamp ?? Number.NaN));
  return rows.map((row, index) => ({ row, x: toX(row.Timestamp), followsGap: isGap(pauses, index) }));
}

/**
 * A pause that is long for the rhythm both before and after it. A sensor's rhythm can be changed, and it measures
 * on demand in between, so no one length would do.
 */
function isGap(pauses: readonly number[], index: number): boolean {
  const limit = (pauses[index] ?? 0) / gapFactor;
  const isBrief = (other: number) => (pauses[other] ?? limit) < limit;
  function isBrisk(direction: 1 | -1): boolean {
    const available = Math.min(rhythmSample, direction < 0 ? index - 1 : pauses.length - 1 - index);
    // At an end of the range the neighbour on the other side has to speak for the missing ones.
    if (available < 1) return isBrief(index - direction);
    let brief = 0;
    for (let distance = 1; distance <= available; distance++) {
      if (isBrief(index + direction * distance)) brief++;
    }
    return 2 * brief >= available;
  }
  return isBrisk(-1) && isBrisk(1);
}

/** A line that breaks where values are missing. A value that stands alone between two breaks is a dot. */
export function linePaths(
  placed: readonly PlacedRow[],
  feature: MeasurementFeature,
  toY: (value: number) => number,
): SeriesPaths {
  const vertices = toVertices(placed, feature, toY);
  const isBreak = (vertex?: Vertex) => !vertex || Number.isNaN(vertex[1]);
  const lonely = vertices.filter((_, index) => isBreak(vertices[index - 1]) && isBreak(vertices[index + 1]));
  return { line: linePath(vertices, false), dots: dotsPath(lonely) };
}

export const scatterPaths: typeof linePaths = (placed, feature, toY) => ({
  dots: dotsPath(toVertices(placed, feature, toY)),
});

function toVertices(
  placed: readonly PlacedRow[],
  feature: MeasurementFeature,
  toY: (value: number) => number,
) {
  const vertices: Vertex[] = [];
  for (const { row, x, followsGap } of placed) {
    const value = row[feature];
    if (followsGap) vertices.push([x, Number.NaN]);
    vertices.push([x, value === undefined ? Number.NaN : toY(value)]);
  }
  return vertices;
}

/**
 * Dots of one pixel column that run into each other become one stroke, which looks the same: a browser takes
 * most of a second to paint 15,000 overlapping circles.
 */
function dotsPath(vertices: readonly Vertex[]): string | undefined {
  const columns = new Map<number, number[]>();
  for (const [x, y] of vertices) {
    if (Number.isNaN(y)) continue;
    const column = columns.get(Math.round(x)) ?? [];
    columns.set(Math.round(x), column);
    column.push(Math.round(y));
  }
  let path = '';
  for (const [x, column] of columns) {
    column.sort((one, other) => one - other);
    const areApart = (index: number) => !(Number(column[index + 1]) - Number(column[index]) <= dotRadius);
    for (const [index, y] of column.entries()) {
      if (areApart(index - 1)) path += `M${x},${y}`;
      if (areApart(index)) path += `V${y}`;
    }
  }
  return path || undefined;
}

/** One row for each pixel column, that of its highest value: a peak that can be seen can be pointed at. */
export function pointableRows(placed: readonly PlacedRow[], feature: MeasurementFeature): PlacedRow[] {
  const heightOf = ({ row }: PlacedRow) => row[feature] ?? Number.NEGATIVE_INFINITY;
  const columns = new Map<number, PlacedRow>();
  for (const candidate of placed) {
    const column = Math.round(candidate.x);
    const rival = columns.get(column);
    if (!rival || heightOf(candidate) >= heightOf(rival)) columns.set(column, candidate);
  }
  return [...columns].map(([x, placedRow]) => ({ ...placedRow, x }));
}
