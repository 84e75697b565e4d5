/** A map that also finds its entries by something they share, without going through all of them. */
export class GroupedMap<Entry> extends Map<string, Entry> {
  readonly #groups = new Map<string, Map<string, Entry>>();
  readonly #groupOf: (entry: Entry) => string;

  /** An entry's group must not change while it is in the map. */
  constructor(entries: Iterable<[string, Entry]>, groupOf: (entry: Entry) => string) {
    super();
    this.#groupOf = groupOf;
    for (const [key, entry] of entries) this.set(key, entry);
  }

  inGroup(group: string): Entry[] {
    return [...(this.#groups.get(group)?.values() ?? [])];
  }

  override set(key: string, entry: Entry): this {
    this.delete(key);
    const group = this.#groupOf(entry);
    this.#groups.set(group, (this.#groups.get(group) ?? new Map()).set(key, entry));
    return super.set(key, entry);
  }

  override delete(key: string): boolean {
    const entry = this.get(key);
    if (entry) this.#groups.get(this.#groupOf(entry))?.delete(key);
    return super.delete(key);
  }
}
