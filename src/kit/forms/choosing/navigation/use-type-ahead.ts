import { type KeyboardEvent, useRef } from 'react';
import { useDebounceCallback } from '#src/kit/core/hooks/use-debounce-callback';
import { filterOptions, optionMatches } from '../options/filter-options';
import {
  indexOfOption,
  isEnabledEntry,
  isSelectableEntry,
  type OptionDisplay,
  type OptionEntry,
} from '../options/option-model';

interface TypeAheadList {
  options: readonly OptionEntry[];
  /** From where a repeated letter goes on. */
  highlightedOption: OptionDisplay | undefined;
  useInteractiveGroups?: boolean;
}

interface TypeAheadOptions extends TypeAheadList {
  isEnabled: boolean;
  highlightOption: (entry: OptionEntry) => void;
}

/** In milliseconds. After such a pause a letter starts a new search. */
const RESET_DELAY = 500;

/** Finds an option by its first letters. Gives the handler for the keys that reach the control's root. */
export function useTypeAhead({ isEnabled, highlightOption, ...list }: TypeAheadOptions) {
  const typed = useRef('');
  const resetLater = useDebounceCallback(() => {
    typed.current = '';
  }, RESET_DELAY);

  return ({ key, ctrlKey, metaKey }: KeyboardEvent) => {
    if (!isEnabled || key?.length !== 1 || ctrlKey || metaKey) return;
    // The space that opens the list is no part of a name.
    if (key === ' ' && !typed.current) return;
    resetLater();
    typed.current += key;
    const found = findTypedEntry(typed.current, list);
    if (found) highlightOption(found);
  };
}

export function findTypedEntry(
  text: string,
  { options, highlightedOption, useInteractiveGroups }: TypeAheadList,
): OptionEntry | undefined {
  const findCandidates = (start: string) =>
    filterOptions(options, start, true)
      .filter(useInteractiveGroups ? isEnabledEntry : isSelectableEntry)
      // A header that only stands above a match would be found in its place.
      .filter((entry) => entry.type !== 'parent' || optionMatches(entry, start, true));
  const candidates = findCandidates(text);
  if (candidates.length === 1 || !highlightedOption || !isRepeatedCharacter(text)) return candidates[0];

  const cycle = findCandidates(text.charAt(0));
  const position = indexOfOption(
    cycle.map(({ option }) => option),
    highlightedOption,
  );
  return cycle[(position + 1) % cycle.length];
}

function isRepeatedCharacter(text: string): boolean {
  return text.length > 1 && new Set(text).size === 1;
}
