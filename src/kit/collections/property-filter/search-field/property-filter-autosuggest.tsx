import { type ReactNode, type Ref, useMemo } from 'react';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import { type AutosuggestProps, InternalAutosuggest } from '#src/kit/forms/choosing/autosuggest/autosuggest';
import type { AutosuggestInputRef } from '#src/kit/forms/choosing/autosuggest/autosuggest-input';
import { filterOptionsByText, type Suggestion, type SuggestionGroup } from '../query/suggestions';

interface PropertyFilterAutosuggestProps
  extends Omit<AutosuggestProps<Suggestion>, 'ref' | 'options' | 'filteringType' | 'onSelect'> {
  ref?: Ref<AutosuggestInputRef>;
  value: string;
  options: readonly SuggestionGroup[];
  /** The part of the text by which the options are filtered. */
  filterText?: string;
  /** Takes the place of the options. */
  customForm?: ReactNode;
  /** Prevented, the event leaves the dropdown open. */
  onOptionClick: ComponentEventHandler<Suggestion>;
}

const NO_OPTIONS: readonly SuggestionGroup[] = [];

/** The search field, which suggests how its text may go on. */
export function PropertyFilterAutosuggest({
  ref,
  options,
  value,
  filterText = value,
  customForm,
  onOptionClick,
  ...props
}: PropertyFilterAutosuggestProps) {
  const shownOptions = useMemo(() => filterOptionsByText(options, filterText), [options, filterText]);
  return (
    <InternalAutosuggest
      {...props}
      value={value}
      filteringType="manual"
      // The keys would choose among options that can't be seen.
      options={customForm ? NO_OPTIONS : shownOptions}
      empty={!value && props.empty}
      __inputRef={ref}
      __filterText={filterText}
      __onOptionClick={onOptionClick}
      __dropdownForm={customForm}
      __dropdownWidth={customForm ? 200 : 300}
    />
  );
}
