import type { BreakpointName } from '#src/kit/core/looks/breakpoints';

/** What `fitColumnCount` tells apart. */
export const COLUMN_LAYOUT_BREAKPOINTS = ['default', 'xxs', 'xs'] as const satisfies BreakpointName[];

/** How many of the columns stand side by side: one on a phone, two in a narrow page, all of them from "xs" on. */
export function fitColumnCount(columns: number, breakpoint: BreakpointName | null): number {
  if (breakpoint === 'default') return 1;
  return breakpoint === 'xxs' ? Math.min(columns, 2) : columns;
}

/** The grid-based layout has no columns of equal width for other numbers than 1 to 4. */
export function getGridColumnCount(columns: number, breakpoint: BreakpointName | null): number | undefined {
  return columns < 1 || columns > 4 ? undefined : fitColumnCount(columns, breakpoint);
}

/** As many as fit at their smallest width (px). Fewer than wanted are an even number, which leaves no gaps. */
export function getFlexibleColumnCount(
  columns: number,
  minColumnWidth: number,
  width: number | null,
): number {
  if (!width) return Math.max(1, columns);
  const fitting = Math.min(columns, Math.floor(width / minColumnWidth));
  const isOdd = fitting % 2 === 1;
  return Math.max(1, fitting < columns && isOdd ? fitting - 1 : fitting);
}
