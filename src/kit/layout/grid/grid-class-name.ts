import { BREAKPOINT_NAMES, type BreakpointName } from '#src/kit/core/looks/breakpoints';

/** One number for every width, or one from each breakpoint on. */
type GridValue = number | Partial<Record<BreakpointName, number>>;

/** Where a child stands, in twelfths of the grid's width. */
export interface GridColumnDefinition {
  colspan?: GridValue;
  /** Left empty before the child. */
  offset?: GridValue;
  /** Shifts the child towards the end of the row; its neighbours stay. */
  push?: GridValue;
  /** Shifts the child towards the start of the row; its neighbours stay. */
  pull?: GridValue;
}

/** The key of the style that the value has at the breakpoint, which is null until the grid was measured. */
export function getGridClassName(
  kind: keyof GridColumnDefinition,
  value: GridValue | undefined,
  breakpoint: BreakpointName | null,
): string | undefined {
  if (typeof value === 'number') return `${kind}-${value}`;
  if (!value || !breakpoint) return undefined;
  const narrower = BREAKPOINT_NAMES.slice(BREAKPOINT_NAMES.indexOf(breakpoint));
  const name = narrower.find((candidate) => value[candidate] !== undefined);
  return name && `${kind}-${value[name]}`;
}
