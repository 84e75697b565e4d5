interface Named {
  DisplayName?: string;
}

export function compareByDisplayName(a: Named, b: Named): number {
  return compareNormalizedText(a.DisplayName, b.DisplayName);
}

/** In the order of the device's language. Composed first: the same letter may be stored in two ways. */
export function compareNormalizedText(a = '', b = ''): number {
  return a.normalize().localeCompare(b.normalize());
}

export function sortByDisplayName<Item extends Named>(items: readonly Item[]): Item[] {
  return [...items].sort(compareByDisplayName);
}
