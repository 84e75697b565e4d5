import { optionMatches } from '../options/filter-options';
import type { OptionEntry } from '../options/option-model';

/** Unlike in a select, a group is not found by its own name. Its header stays if a match follows it. */
export function filterItems(items: readonly OptionEntry[], text: string): readonly OptionEntry[] {
  const isHeader = (item: OptionEntry | undefined) => item?.type === 'parent';
  return items
    .filter((item) => !text || isHeader(item) || optionMatches(item, text))
    .filter(
      (item, index, kept) => !isHeader(item) || (index + 1 < kept.length && !isHeader(kept[index + 1])),
    );
}

/** The row that stands for the text as it was typed. */
export function createEnteredItem(value: string, label: string | undefined): OptionEntry {
  return { type: 'use-entered', option: { value, label } };
}
