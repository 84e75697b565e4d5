/** For so long after a change the service may still answer with what was before. */
export const eventualConsistencyWindowMs = 8000;

/** Whether the service may not know yet of what was changed at that time. */
export function isWithinConsistencyWindow(changedAt = Number.NEGATIVE_INFINITY): boolean {
  const age = Date.now() - changedAt;
  // A clock that was set back would otherwise keep the window open for as long.
  return age >= 0 && age <= eventualConsistencyWindowMs;
}
