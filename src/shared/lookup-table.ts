/**
 * A table that is read by a key from outside. Every object inherits members such as "constructor", which such a
 * key may name; this one has only its own.
 */
export function lookupTable<Table extends object>(entries: Table): Table {
  return Object.assign(Object.create(null), entries);
}
