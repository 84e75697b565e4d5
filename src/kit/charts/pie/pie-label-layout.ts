import { type DrawnSegment, type PieDimensions, pointAt, resolvePieDimensions } from './pie-geometry';

interface Point {
  x: number;
  y: number;
}

/** A label's line from the rim over a bend to its text, counted from the pie's centre. */
export interface PieLabel {
  segment: DrawnSegment;
  lineCount: number;
  side: 1 | -1;
  start: Point;
  bend: Point;
  /** Where the label's line ends: level with the middle of the first line of text. */
  end: Point;
}

export const LABEL_LINE_HEIGHT = 18;
/** The distance from the end of the label's line to the text. */
export const TEXT_DISTANCE = 5;
const LINE_REACH = 20;
const LABEL_GAP = 8;
/** With less room beside the pie, labels move towards its top and bottom, where there is more. */
const NARROW_BELOW = 300;
/** How far a line keeps from its segment's edges. */
const EDGE_MARGIN = Math.PI / 20;
/** The least room beside the pie, for a label's line and a text such as "12 units, 25%". */
const MIN_LABEL_ROOM = 112;
/** Small enough for a line that goes round the pie to look like a curve. */
const ROUND_STEP = Math.PI / 60;

/** Places the labels so that none touches another or the pie. */
export function layOutPieLabels<Content extends Pick<PieLabel, 'segment' | 'lineCount'>>(
  labelled: readonly Content[],
  { outerRadius, innerLabelPadding }: PieDimensions,
  plot: { width: number; height: number },
): Array<Content & PieLabel> {
  const clearRadius = outerRadius + innerLabelPadding;
  const isNarrow = plot.width - 2 * clearRadius < NARROW_BELOW;

  const labels = labelled.map((label): Content & PieLabel => {
    const angle = getPieLabelAngle(label.segment, isNarrow);
    // 1 at the top and the bottom, 0 at the sides.
    const lift = 0.5 * Math.cos(2 * angle) + 0.5;
    const side = angle < Math.PI ? 1 : -1;
    const bend = pointAt(angle, outerRadius + LINE_REACH * lift);
    const endX = isNarrow ? bend.x + side * LINE_REACH : side * (outerRadius + LINE_REACH);
    return { ...label, side, start: pointAt(angle, outerRadius - 1), bend, end: { x: endX, y: bend.y } };
  });

  const right = labels.filter(({ side }) => side === 1);
  const left = labels.filter(({ side }) => side === -1).reverse();
  return [right, left].flatMap((column) =>
    adjustPieLabelCollisions(column, clearRadius, plot.height / 2).map((label) =>
      followText(label, outerRadius),
    ),
  );
}

/** On a narrow plot the pie gives way, as its labels would be cut to a few letters. */
export function leaveRoomForLabels(dimensions: PieDimensions, width: number): PieDimensions {
  const smallest = resolvePieDimensions('small', true).outerRadius;
  const scale = Math.min(1, Math.max(smallest, width / 2 - MIN_LABEL_ROOM) / dimensions.outerRadius);
  return {
    ...dimensions,
    outerRadius: scale * dimensions.outerRadius,
    innerRadius: scale * dimensions.innerRadius,
  };
}

export function getPieLabelAngle(
  { startAngle, endAngle }: Pick<DrawnSegment, 'startAngle' | 'endAngle'>,
  isNarrow: boolean,
): number {
  if (!isNarrow || endAngle - startAngle < 2 * EDGE_MARGIN) return (startAngle + endAngle) / 2;
  const [start, end] = [startAngle + EDGE_MARGIN, endAngle - EDGE_MARGIN];
  if (start <= Math.PI && end >= Math.PI) return Math.PI;
  return Math.abs(Math.sin(start)) <= Math.abs(Math.sin(end)) ? start : end;
}

/** Moves one side's labels, given from the top, down until they are apart; up first where the plot would end before. */
function adjustPieLabelCollisions<Label extends PieLabel>(
  column: readonly Label[],
  clearRadius: number,
  halfHeight: number,
): Label[] {
  const getRoom = ({ lineCount }: PieLabel) => lineCount * LABEL_LINE_HEIGHT + LABEL_GAP;
  let needed = column.reduce((sum, label) => sum + getRoom(label), -LABEL_GAP);
  let free = -halfHeight;

  return column.map((label) => {
    const top = Math.max(free, Math.min(label.end.y - LABEL_LINE_HEIGHT / 2, halfHeight - needed));
    free = top + getRoom(label);
    needed -= getRoom(label);
    const nearestY = Math.max(top, Math.min(0, free - LABEL_GAP));
    const clearX = Math.sqrt(Math.max(0, clearRadius ** 2 - nearestY ** 2)) - TEXT_DISTANCE;
    return {
      ...label,
      end: { x: label.side * Math.max(Math.abs(label.end.x), clearX), y: top + LABEL_LINE_HEIGHT / 2 },
    };
  });
}

/** The line of a label that was moved leaves the segment where that is nearest, and so passes no other text. */
function followText<Label extends PieLabel>(label: Label, outerRadius: number): Label {
  const { segment, side, bend, end } = label;
  if (Math.abs(end.y - bend.y) < 1) return label;
  const margin = Math.min(EDGE_MARGIN, (segment.endAngle - segment.startAngle) / 2);
  const towardsText = Math.PI - side * Math.atan2(Math.abs(end.x), end.y);
  const angle = Math.max(segment.startAngle + margin, Math.min(towardsText, segment.endAngle - margin));
  return {
    ...label,
    start: pointAt(angle, outerRadius - 1),
    bend: pointAt(angle, outerRadius + TEXT_DISTANCE),
  };
}

/** The label's line. Where the straight way to a moved label would cut the pie, it goes round. */
export function getLabelLine({ start, bend, end, side }: PieLabel): string {
  const toText = ({ x, y }: Point) => `${x},${y}`;
  if (Math.abs(end.y - bend.y) < 1) return `M${toText(start)}L${toText(bend)}L${toText(end)}`;

  const toPolar = ({ x, y }: Point) => ({ angle: Math.atan2(Math.abs(x), -y), radius: Math.hypot(x, y) });
  const [from, to] = [toPolar(bend), toPolar(end)];
  const steps = Math.max(1, Math.ceil(Math.abs(to.angle - from.angle) / ROUND_STEP));
  const way = Array.from({ length: steps }, (_, index) => {
    const share = (index + 1) / steps;
    const { x, y } = pointAt(
      from.angle + share * (to.angle - from.angle),
      from.radius + share * (to.radius - from.radius),
    );
    // Further out it would run through the labels that it passes.
    return { x: side * Math.min(x, Math.max(Math.abs(bend.x), Math.abs(end.x))), y };
  });
  return `M${[start, bend, ...way].map(toText).join('L')}`;
}
