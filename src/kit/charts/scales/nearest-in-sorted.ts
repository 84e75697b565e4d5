/** The element nearest to the target in a list that rises or falls; of two as near, the later one. */
export function nearestInSorted<Element>(
  list: readonly Element[],
  target: number,
  accessor: (element: Element) => number,
): Element {
  if (list.length === 0) throw new Error('Invariant violation: array is empty.');
  const valueAt = (index: number) => accessor(list[index] as Element);
  let low = 0;
  let high = list.length - 1;
  const isRising = valueAt(low) < valueAt(high);
  while (high - low > 1) {
    const middle = Math.floor((low + high) / 2);
    if (isRising ? valueAt(middle) < target : valueAt(middle) > target) low = middle;
    else high = middle;
  }
  return list[Math.abs(valueAt(low) - target) < Math.abs(valueAt(high) - target) ? low : high] as Element;
}
