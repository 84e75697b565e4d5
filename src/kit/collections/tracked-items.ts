/** What tells items apart across new copies of them: the name of a property, or a function of the item. */
export type TrackBy<Item> = string | ((item: Item) => unknown);

export function getItemProperty<Item>(property: TrackBy<Item>, item: Item): unknown {
  return typeof property === 'function' ? property(item) : (item as Record<string, unknown>)[property];
}

export function getTrackableValue<Item>(trackBy: TrackBy<Item> | undefined, item: Item): unknown {
  return trackBy ? getItemProperty(trackBy, item) : item;
}

export function getRowKey<Item>(trackBy: TrackBy<Item> | undefined, item: Item, index: number): string {
  return String(trackBy ? getItemProperty(trackBy, item) : index);
}

/** A set in which two items with the same tracking key are one. */
export class ItemSet<Item> {
  private readonly trackBy: TrackBy<Item> | undefined;
  private readonly keys: Set<unknown>;

  constructor(trackBy: TrackBy<Item> | undefined, items: readonly Item[]) {
    this.trackBy = trackBy;
    this.keys = new Set(items.map((item) => getTrackableValue(trackBy, item)));
  }

  has(item: Item): boolean {
    return this.keys.has(getTrackableValue(this.trackBy, item));
  }
}
