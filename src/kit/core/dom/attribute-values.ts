/** Joins the ids that are present, for attributes such as `aria-labelledby`. */
export function joinStrings(...ids: ReadonlyArray<string | null | undefined>): string | undefined {
  return ids.filter(Boolean).join(' ') || undefined;
}
