/** Whether one of the first patterns matches an address, and none of the second. */
export function isIncluded(address: string, included: RegExp[], excluded: RegExp[]): boolean {
  // `test` would go on from its last match in a global pattern.
  const matches = (pattern: RegExp) => address.search(pattern) >= 0;
  return included.some(matches) && !excluded.some(matches);
}
