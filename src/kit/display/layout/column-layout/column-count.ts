import type { BreakpointName } from '../../../foundation/looks/breakpoints';

/** What the grid-based layout tells apart; it shows all its columns from "xs" on. */
export const COLUMN_LAYOUT_BREAKPOINTS = ['default', 'xxs', 'xs'] as const satisfies BreakpointName[];

/** How many columns stand side by side. Other numbers than 1 to 4 have no columns of equal width. */
export function getGridColumnCount(columns: number, breakpoint: BreakpointName | null): number | undefined {
  if (columns < 1 || columns > 4) return undefined;
  if (breakpoint === 'default') return 1;
  return breakpoint === 'xxs' ? Math.min(columns, 2) : columns;
}

/** As many as fit at their smallest width (px). Fewer than wanted are an even number, which leaves no gaps. */
export function getFlexibleColumnCount(
  columns: number,
  minColumnWidth: number,
  width: number | null,
): number {
  if (!width) return columns;
  const fitting = Math.min(columns, Math.floor(width / minColumnWidth));
  const isOdd = fitting % 2 === 1;
  return Math.max(1, fitting < columns && isOdd ? fitting - 1 : fitting);
}
