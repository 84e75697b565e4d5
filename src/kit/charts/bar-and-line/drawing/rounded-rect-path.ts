/*
 * Turns a rectangle into SVG path text that runs clockwise from the left edge, with a quadratic
 * curve at every corner.
 */
import type { Rectangle, Side } from '../rules/bars';

/** A rectangle whose corners are rounded at the given sides. */
export function roundedRectPath(
  { x, y, width, height }: Rectangle,
  radius: number,
  sides: readonly Side[],
): string {
  const [right, bottom] = [x + width, y + height];
  // Either side is enough to round the corner. Half the width and height cap the radius: with 4, a
  // bar 6 by 2 gets 1.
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
