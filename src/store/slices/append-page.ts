/**
 * Adds a further page to a list. A record that moved between the pages meanwhile, or was added here, comes
 * once more: the list keeps the one it has.
 */
export function appendPage<Entry>(
  list: readonly Entry[] | undefined,
  page: readonly Entry[],
  idOf: (entry: Entry) => unknown,
): Entry[] {
  const known = new Set(list?.map(idOf));
  return [...(list ?? []), ...page.filter((entry) => !known.has(idOf(entry)))];
}
