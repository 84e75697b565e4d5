interface Named {
  DisplayName?: string;
}

/** In the order of the device's language. Composed first: the same letter may be stored in two ways. */
export function compareByDisplayName(a: Named, b: Named): number {
  return (a.DisplayName ?? '').normalize().localeCompare((b.DisplayName ?? '').normalize());
}

export function sortByDisplayName<Item extends Named>(items: readonly Item[]): Item[] {
  return [...items].sort(compareByDisplayName);
}
