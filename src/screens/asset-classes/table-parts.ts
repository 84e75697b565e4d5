/*
 * Builds props for tables: a column whose spoken label tells its sorting, and a search by name.
 */
import type { TFunction } from 'i18next';
import { sortAriaLabel } from '#src/widgets/tables/sort-aria-label';

export function sortableColumn(id: string, header: string, t: TFunction) {
  return {
    id,
    header,
    // A function, because the label changes with the sorting state that it is called with.
    ariaLabel: ({ sorted, descending }: { sorted: boolean; descending: boolean }) =>
      sortAriaLabel(header, sorted, descending, t),
  };
}

/** The props of a table that is searched by name, whatever the case. */
export function nameFiltering<Item>(
  texts: 'position' | 'asset_class',
  nameOf: (item: Item) => string,
  t: TFunction,
) {
  return {
    tableFiltering: {
      filteringPlaceholder: t(`${texts}.filtering.placeholder`),
      // Spaces are not trimmed: "PUM" finds "Pump", but "pump " with a space at its end doesn't.
      filteringFunction: (item: Item, text: string) =>
        nameOf(item).toLowerCase().includes(text.toLowerCase()),
      filteringCountTextFunction: (count: number) => t(`${texts}.filtering.match_text`, { count }),
    },
  };
}
