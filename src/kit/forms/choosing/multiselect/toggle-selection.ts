import {
  isOptionEntry,
  isOptionGroup,
  type OptionEntry,
  type SelectOption,
  type SelectOptionGroup,
} from '../options/option-model';

/**
 * The selection after an option or a header was chosen. A header stands for those of its options that are shown
 * and enabled: it takes them out if all are selected, and otherwise puts them all at the end.
 */
export function toggleSelection<Option extends SelectOption>(
  selectedOptions: readonly Option[],
  chosen: Option | SelectOptionGroup<Option>,
  shownEntries: readonly OptionEntry[],
): Option[] {
  const shown = getValues(shownEntries.filter(isOptionEntry).map(({ option }) => option));
  const toggled = isOptionGroup(chosen)
    ? chosen.options.filter(({ value, disabled }) => shown.has(value) && !disabled)
    : [chosen];
  const selectedValues = getValues(selectedOptions);
  const toggledValues = getValues(toggled);
  const others = selectedOptions.filter(({ value }) => !toggledValues.has(value));
  const isCovered = toggled.every(({ value, disabled }) => disabled || selectedValues.has(value));
  return isCovered ? others : [...others, ...toggled];
}

function getValues(options: ReadonlyArray<{ value?: string }>) {
  return new Set(options.map(({ value }) => value));
}
