import { optionMatches } from '../options/filter-options';
import {
  flattenOptions,
  type OptionDisplay,
  type OptionEntry,
  type SelectOptions,
} from '../options/option-model';

/** One row of the suggestions, with a copy of its option's fields. */
export interface AutosuggestItem extends OptionEntry, OptionDisplay {}

/** The rows of the options, and for each row within a group the row of its header. */
export function createItems(options: SelectOptions) {
  const headers = new WeakMap<AutosuggestItem, AutosuggestItem>();
  let header: AutosuggestItem | undefined;
  const items = flattenOptions(options).flatOptions.map((entry) => {
    const item: AutosuggestItem = { ...entry.option, ...entry };
    if (item.type === 'parent') header = item;
    if (item.type === 'child' && header) headers.set(item, header);
    return item;
  });
  return { items, headers };
}

/** Unlike in a select, a group is not found by its own name. Its header stays if a match follows it. */
export function filterItems(items: readonly AutosuggestItem[], text: string): readonly AutosuggestItem[] {
  const isHeader = (item: AutosuggestItem | undefined) => item?.type === 'parent';
  return items
    .filter((item) => !text || isHeader(item) || optionMatches(item, text))
    .filter(
      (item, index, kept) => !isHeader(item) || (index + 1 < kept.length && !isHeader(kept[index + 1])),
    );
}

/** The row that stands for the text as it was typed. */
export function createEnteredItem(value: string, label: string | undefined): AutosuggestItem {
  return { type: 'use-entered', value, label, option: { value } };
}
