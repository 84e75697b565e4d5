/*
 * Turns the owner's options and the typed text into one flat array of rows, and handles the
 * highlight and the choice among them. Options are flattened, filtered and indexed, and then the
 * row of the typed text goes in front. Highlight and handlers all count in that final array, and
 * every choice passes through one check before the caller hears of it.
 */
import { useMemo, useState } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { useHighlightedOption } from '../navigation/use-highlighted-option';
import { assignOptionIndexes } from '../options/option-indexes';
import {
  flattenOptions,
  isOptionEntry,
  isSelectableEntry,
  type OptionEntry,
  type SelectOptions,
} from '../options/option-model';
import { createEnteredItem, filterItems } from './autosuggest-items';

interface AutosuggestItemsOptions {
  options: SelectOptions;
  /** What has been typed. */
  filterValue: string;
  /** The part of it by which the options are filtered. */
  filterText: string;
  filteringType: 'auto' | 'manual';
  enteredTextLabel?: (value: string) => string;
  hideEnteredTextLabel?: boolean;
  onSelectItem: (item: OptionEntry) => void;
}

/**
 * Both types rely on the `as const` of the return: without it the hook would return a plain array,
 * and each type would be a union of state and handlers.
 */
export type AutosuggestItemsState = ReturnType<typeof useAutosuggestItems>[0];
export type AutosuggestItemsHandlers = ReturnType<typeof useAutosuggestItems>[1];

/** The rows that are suggested for a text, and the highlight among them. */
export function useAutosuggestItems({
  options,
  filterValue,
  filterText,
  filteringType,
  enteredTextLabel,
  hideEnteredTextLabel = false,
  onSelectItem,
}: AutosuggestItemsOptions) {
  const i18n = useKitI18n('autosuggest');
  // While true, the text does not filter. The field sets it on focus and unsets it on typing, so a
  // field that holds "fa" first offers everything and narrows down with the next letter.
  const [showAll, setShowAll] = useState(false);
  const enteredLabel = i18n('enteredTextLabel', enteredTextLabel?.(filterValue), (format) =>
    format({ value: filterValue }),
  );

  const flatOptions = useMemo(() => flattenOptions(options), [options]);
  const items = useMemo(() => {
    const suggested =
      filteringType === 'auto' && !showAll ? filterItems(flatOptions, filterText) : flatOptions;
    // Done before the row of the typed text is added, so that row does not shift the positions of
    // the options.
    assignOptionIndexes(suggested);
    if (!filterValue || hideEnteredTextLabel) return suggested;
    return [createEnteredItem(filterValue, enteredLabel), ...suggested];
  }, [flatOptions, filteringType, showAll, filterText, filterValue, hideEnteredTextLabel, enteredLabel]);

  // Headers are passed over, but a disabled option can be highlighted; only `select` turns it
  // down.
  const [highlight, moves] = useHighlightedOption({ options: items, isHighlightable: isOptionEntry });

  /** Tells whether the row could be chosen. */
  function select(item: OptionEntry | undefined): boolean {
    if (!item || !isSelectableEntry(item)) return false;
    onSelectItem(item);
    return true;
  }

  const state = {
    ...highlight,
    items,
    showAll,
  };
  const handlers = {
    ...moves,
    setShowAll,
    // With nothing highlighted, Enter takes the text as typed, through the same kind of row as the
    // list shows.
    selectHighlightedOptionWithKeyboard: () =>
      select(highlight.highlightedOption ?? createEnteredItem(filterValue, enteredLabel)),
    highlightVisibleOptionWithMouse(index: number) {
      if (isOptionEntry(items[index])) moves.setHighlightedIndexWithMouse(index);
    },
    selectVisibleOptionWithMouse: (index: number) => void select(items[index]),
  };
  return [state, handlers] as const;
}
