/**
 * Collects the entries under the key that `keyOf` yields, in order of arrival.
 */
export function groupBy<Entry>(entries: Iterable<Entry>, keyOf: (entry: Entry) => string) {
  const groups: Record<string, Entry[]> = {};
  for (const entry of entries) {
    const key = keyOf(entry);
    const group = groups[key] ?? [];
    group.push(entry);
    groups[key] = group;
  }
  return groups;
}
