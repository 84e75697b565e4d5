/** Steps past one end of a range lead to its other end. */
export function circleIndex(index: number, [min, max]: readonly [min: number, max: number]): number {
  if (index < min) return max;
  return index > max ? min : index;
}
