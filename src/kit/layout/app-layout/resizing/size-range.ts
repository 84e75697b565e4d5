/** Where the two limits contradict each other, the minimum holds. */
export function clampSize(min: number, value: number, max: number): number {
  return Math.max(min, Math.min(value, max));
}

/** The size in percent of the way from the minimum to the maximum; 0 where there is no such way. */
export function getRelativeSize(min: number, value: number, max: number): number {
  return max > min ? ((value - min) / (max - min)) * 100 : 0;
}
