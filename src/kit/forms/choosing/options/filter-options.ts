import { assignOptionIndexes } from './option-indexes';
import { flattenOptions, type OptionEntry, type SelectOptions } from './option-model';

/** With "manual" there is a field for the filter, but the owner does the filtering. */
export type FilteringType = 'none' | 'auto' | 'manual';

/** The rows that a select shows for its options and the text in its filter. */
export function prepareOptions(options: SelectOptions, filteringType: FilteringType, filteringText: string) {
  const flatOptions = flattenOptions(options);
  const filteredOptions = filteringType === 'auto' ? filterOptions(flatOptions, filteringText) : flatOptions;
  assignOptionIndexes(filteredOptions);
  return { filteredOptions, totalCount: flatOptions.length, matchesCount: filteredOptions.length };
}

/** A group that matches keeps all its options, and an option that matches keeps its header. */
export function filterOptions(
  entries: readonly OptionEntry[],
  text: string,
  startsWith = false,
): readonly OptionEntry[] {
  if (!text) return entries;
  const kept: OptionEntry[] = [];
  let waitingHeader: OptionEntry | undefined;
  let isGroupMatched = false;
  for (const entry of entries) {
    const matches = optionMatches(entry, text, startsWith);
    if (entry.type !== 'child') {
      isGroupMatched = matches && entry.type === 'parent';
      waitingHeader = !matches && entry.type === 'parent' ? entry : undefined;
    }
    if (!matches && !isGroupMatched) continue;
    if (waitingHeader) kept.push(waitingHeader);
    waitingHeader = undefined;
    kept.push(entry);
  }
  return kept;
}

export function optionMatches({ option }: OptionEntry, text: string, startsWith = false): boolean {
  const { value, label, description, labelTag, tags, filteringTags } = option;
  const wanted = text.toLowerCase();
  const matches = (field: string | undefined) =>
    field ? field.toLowerCase()[startsWith ? 'startsWith' : 'includes'](wanted) : false;
  return Boolean(
    [value, label, description, labelTag].some(matches) ||
      tags?.some(matches) ||
      (!startsWith && filteringTags?.some(matches)),
  );
}
