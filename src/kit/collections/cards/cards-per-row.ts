/**
 * Picks how many cards go in a row, by the widest breakpoint that the collection's width reaches.
 */
export interface CardsPerRowBreakpoint {
  cards: number;
  /** Of the collection, in px. The last resort needs none. */
  minWidth?: number;
}

export const CARDS_PER_ROW_BREAKPOINTS: readonly CardsPerRowBreakpoint[] = [
  { cards: 6, minWidth: 1920 },
  { cards: 5, minWidth: 1400 },
  { cards: 4, minWidth: 1200 },
  { cards: 3, minWidth: 992 },
  { cards: 2, minWidth: 768 },
];

export function getCardsPerRow(width: number, given: readonly CardsPerRowBreakpoint[]): number {
  // The filter makes a new array, so the sort leaves the caller's list and the shared default as
  // they are.
  const fitting = (given.length > 0 ? given : CARDS_PER_ROW_BREAKPOINTS)
    .filter(({ minWidth = 0 }) => minWidth <= width)
    .sort((a, b) => (b.minWidth ?? 0) - (a.minWidth ?? 0));
  return fitting[0]?.cards ?? 1;
}
