import type { ReactNode } from 'react';
import type { IconName } from '#src/kit/display/icon/icon';

/** What is shown of an option, of the header of a group and of a token. */
export interface OptionDisplay {
  value?: string;
  label?: string;
  lang?: string;
  description?: string;
  /** A short text at the end of the label's line. */
  labelTag?: string;
  tags?: readonly string[];
  /** Texts to find it by. One is shown only while it matches the filter. */
  filteringTags?: readonly string[];
  iconName?: IconName;
  iconUrl?: string;
  iconSvg?: ReactNode;
  iconAlt?: string;
  /** It can be highlighted, but not chosen. */
  disabled?: boolean;
  disabledReason?: string;
  __labelPrefix?: string;
  /** Takes the place of the icon. */
  __customIcon?: ReactNode;
}

export interface SelectOption extends OptionDisplay {
  /** Tells it from all other options, and stands in for a missing label. */
  value: string;
}

export interface SelectOptionGroup<Option extends SelectOption = SelectOption> extends OptionDisplay {
  options: readonly Option[];
}

export type SelectOptions<Option extends SelectOption = SelectOption> = ReadonlyArray<
  Option | SelectOptionGroup<Option>
>;

/** One row of a list. Rows are compared by identity. */
export interface OptionEntry {
  /** "parent" is the header of a group, "child" one of its options, "use-entered" the text being typed. */
  type?: 'parent' | 'child' | 'use-entered';
  option: SelectOption | SelectOptionGroup;
  disabled?: boolean;
  /** The row of the group that it is in. */
  header?: OptionEntry;
  /** Counted anew whenever other rows are shown. */
  indexes?: OptionIndexes;
}

/** Where a row stands among those shown, counted from 1. For tests and analytics. */
export interface OptionIndexes {
  /** Among all rows but the headers. */
  throughIndex?: number;
  groupIndex?: number;
  inGroupIndex?: number;
}

export function isOptionGroup<Option extends SelectOption>(
  option: Option | SelectOptionGroup<Option>,
): option is SelectOptionGroup<Option> {
  return 'options' in option;
}

/** The rows of the options and of the headers of their groups. */
export function flattenOptions(options: SelectOptions): OptionEntry[] {
  return options.flatMap((option) => {
    if (!isOptionGroup(option)) return { option, disabled: option.disabled };
    const hasNoChoice = option.options.every(({ disabled }) => disabled);
    const header: OptionEntry = { type: 'parent', option, disabled: option.disabled || hasNoChoice };
    const members = option.options.map(
      (member): OptionEntry => ({
        type: 'child',
        option: member,
        header,
        disabled: option.disabled || member.disabled,
      }),
    );
    return [header, ...members];
  });
}

export function isOptionEntry(entry: OptionEntry | undefined): entry is OptionEntry {
  return entry !== undefined && entry.type !== 'parent';
}

export function isEnabledEntry(entry: OptionEntry | undefined): boolean {
  return entry !== undefined && !entry.disabled;
}

export function isSelectableEntry(entry: OptionEntry | undefined): boolean {
  return isOptionEntry(entry) && isEnabledEntry(entry);
}

/** The row of each selected option; one that the list doesn't have gets a row that is shown nowhere. */
export function findSelectedEntries(
  entries: readonly OptionEntry[],
  selectedOptions: readonly SelectOption[],
): OptionEntry[] {
  // From the end, so that the first of two rows with one value stays.
  const byValue = new Map(
    entries
      .filter(isOptionEntry)
      .reverse()
      .map((entry) => [entry.option.value, entry]),
  );
  return selectedOptions.map((option) => byValue.get(option.value) ?? { option });
}

/** Groups, which have no value, are found by identity alone. */
export function indexOfOption(options: readonly OptionDisplay[], option: OptionDisplay): number {
  return options.findIndex(
    (other) => other === option || (option.value !== undefined && other.value === option.value),
  );
}
