/*
 * Builds the search props of a table from the kind of thing it lists, a function that gives an
 * item's name, and the translator.
 */
import type { TFunction } from 'i18next';

const filteringTexts = {
  position: { placeholder: 'position.filtering.placeholder', matches: 'position.filtering.match_text' },
  asset_class: {
    placeholder: 'asset_class.filtering.placeholder',
    matches: 'asset_class.filtering.match_text',
  },
};

/** The props of a table that is searched by name, whatever the case. */
export function nameFiltering<Item>(
  subject: keyof typeof filteringTexts,
  nameOf: (item: Item) => string,
  t: TFunction,
) {
  const texts = filteringTexts[subject];
  return {
    tableFiltering: {
      filteringPlaceholder: t(texts.placeholder),
      // An empty search text matches every item, since any string includes the empty one.
      filteringFunction: (item: Item, text: string) =>
        nameOf(item).toLowerCase().includes(text.toLowerCase()),
      // i18next chooses the plural form by count.
      filteringCountTextFunction: (count: number) => t(texts.matches, { count }),
    },
  };
}
