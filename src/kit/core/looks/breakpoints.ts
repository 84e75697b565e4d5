import type { RefCallback } from 'react';
import { useContainerMeasure } from '../dom/use-size-observer';

/** Widest first. A width belongs to the first bound (px) that it exceeds. */
export const BREAKPOINTS = { xl: 1840, l: 1320, m: 1120, s: 912, xs: 688, xxs: 465, default: -1 } as const;

export type BreakpointName = keyof typeof BREAKPOINTS;

export const BREAKPOINT_NAMES = Object.keys(BREAKPOINTS) as readonly BreakpointName[];

/** A page no wider than this counts as a phone. */
export const MOBILE_MAX_WIDTH = BREAKPOINTS.xs;

export function matchBreakpoint(width: number, among: readonly BreakpointName[] = BREAKPOINT_NAMES) {
  return BREAKPOINT_NAMES.find((name) => width > BREAKPOINTS[name] && among.includes(name)) ?? 'default';
}

/** The breakpoint of the element that takes the ref, by its own width: null until it was measured. */
export function useContainerBreakpoint(
  among?: readonly BreakpointName[],
): [BreakpointName | null, RefCallback<HTMLElement>] {
  return useContainerMeasure(
    ({ contentBoxWidth }) => matchBreakpoint(contentBoxWidth, among),
    [among?.join()],
  );
}
