const SUPPRESS_ATTRIBUTE = 'data-kelvraui-table-suppress-navigation';

/** Marks content of a cell that keeps its own keys and tab stops. */
export const SUPPRESS_NAVIGATION = { [SUPPRESS_ATTRIBUTE]: 'true' } as const;

export const CELL = 'td, th';

export function isInSuppressedContent(element: Element): boolean {
  const nearest = element.closest(`${CELL}, [role="dialog"], [${SUPPRESS_ATTRIBUTE}="true"]`);
  return nearest !== null && !nearest.matches(CELL);
}

type IndexAttribute = 'aria-rowindex' | 'aria-colindex';

/** Not a number for an element that is no part of the grid. */
export function readIndex(element: Element | null | undefined, attribute: IndexAttribute): number {
  return Number.parseInt(element?.getAttribute(attribute) ?? '', 10);
}

/** The row or cell at the index or, going in the step's direction, the next beyond it; else the outermost. */
export function findByIndex<Found extends HTMLElement>(
  elements: Iterable<Found>,
  attribute: IndexAttribute,
  from: number,
  step: number,
): Found | undefined {
  const indexed = [...elements].filter((element) => element.hasAttribute(attribute));
  const target = from + step;
  if (step < 0) return indexed.findLast((element) => readIndex(element, attribute) <= target) ?? indexed[0];
  return indexed.find((element) => readIndex(element, attribute) >= target) ?? indexed.at(-1);
}
