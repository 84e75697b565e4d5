/*
 * Turns presses, keys and moves of the focus into an open state, a highlighted row and calls to
 * the owner. Opening sends the focus into the dropdown, to the filter or else to the list; its
 * return to the trigger or its loss from the dropdown closes it again. The selection isn't kept
 * here but derived from selectedOptions, and a choice only goes out through updateSelectedOption.
 * Row indexes refer to the options that the filter has left.
 */
import { type MouseEvent, type Ref, useEffect, useLayoutEffect, useMemo, useRef } from 'react';
import { useDropdownOpenState } from '#src/kit/core/dropdown/use-dropdown-open-state';
import {
  type ComponentEvent,
  type ComponentEventHandler,
  emitEvent,
} from '#src/kit/core/events/component-event';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { type Focusable, useFocusForwarding } from '#src/kit/core/hooks/use-refs';
import { useHighlightedOption } from '../navigation/use-highlighted-option';
import { useMenuKeys, useTriggerKeys } from '../navigation/use-option-keys';
import type { FilteringType } from '../options/filter-options';
import {
  findSelectedEntries,
  isEnabledEntry,
  isOptionEntry,
  isOptionGroup,
  isSelectableEntry,
  type OptionEntry,
  type SelectOption,
} from '../options/option-model';
import type { DropdownStatusType } from '../options/use-dropdown-status';

interface SelectControllerOptions {
  /** The rows that the filter has left. */
  options: readonly OptionEntry[];
  selectedOptions: readonly SelectOption[];
  /**
   * Gets the owner's option, not the row, and with interactive groups possibly a whole group.
   */
  updateSelectedOption: (option: OptionEntry['option']) => void;
  filteringType: FilteringType;
  setFilteringValue: (text: string) => void;
  fireLoadItems: (filteringText: string) => void;
  statusType: DropdownStatusType;
  externalRef?: Ref<Focusable>;
  disabled?: boolean;
  readOnly?: boolean;
  /**
   * A choice then neither closes the dropdown nor moves the focus.
   */
  keepOpen?: boolean;
  /** Headers can be highlighted and chosen. */
  useInteractiveGroups?: boolean;
  onFocus?: ComponentEventHandler<object>;
  onBlur?: ComponentEventHandler<object>;
}

/** How a select or a multiselect behaves: the props of its trigger, dropdown, filter, list and rows. */
export function useSelect({
  options,
  selectedOptions,
  updateSelectedOption,
  filteringType,
  setFilteringValue,
  fireLoadItems,
  statusType,
  externalRef,
  disabled = false,
  readOnly = false,
  keepOpen = false,
  useInteractiveGroups = false,
  onFocus,
  onBlur,
}: SelectControllerOptions) {
  const trigger = useRef<HTMLButtonElement>(null);
  const filter = useRef<HTMLInputElement>(null);
  const list = useRef<HTMLUListElement>(null);
  // True from a press on the trigger until its click or, if none comes, until just after the
  // release. A ref will do, as nothing rendered depends on it.
  const wasTriggerPressed = useRef(false);
  const listId = usePrefixedId('option-list');
  const dialogId = usePrefixedId('dialog');
  const hasFilter = filteringType !== 'none';
  useFocusForwarding(externalRef, trigger);

  // Kept between renders because getOptionProps asks several times for a single row.
  const { selectedEntries, getSelection } = useMemo(
    () => describeSelection(options, selectedOptions, useInteractiveGroups),
    [options, selectedOptions, useInteractiveGroups],
  );
  const [highlight, moves] = useHighlightedOption({
    options,
    isHighlightable: (entry) => useInteractiveGroups || isOptionEntry(entry),
  });
  const { highlightedOption, highlightedIndex } = highlight;

  const { isOpen, openDropdown, closeDropdown } = useDropdownOpenState({
    // Opening asks for items without a filter, which agrees with the text being cleared on
    // closing.
    onOpen: () => fireLoadItems(''),
    onClose: () => changeFilter(''),
  });

  function changeFilter(text: string) {
    setFilteringValue(text);
    // The rows are about to change, so an old index could point to a different option.
    moves.resetHighlightWithKeyboard();
  }
  function open(withKeyboard: boolean) {
    openDropdown(withKeyboard);
    const [first] = selectedEntries;
    // The first selected row takes the highlight only without a filter, and only if it is among
    // the rows, since indexOf would give -1 otherwise.
    if (hasFilter || !first || !options.includes(first)) return;
    if (withKeyboard) moves.highlightOptionWithKeyboard(first);
    else moves.setHighlightedIndexWithMouse(options.indexOf(first), true);
  }
  function returnToTrigger() {
    trigger.current?.focus();
    // Focusing the trigger already closes the dropdown through its onFocus, but no such event
    // comes if it is disabled or has the focus already.
    closeDropdown();
  }
  // Without an argument the highlighted row is meant. A disabled option, or a header where groups
  // aren't interactive, ends here: nothing is chosen and the list stays open.
  function selectOption(entry = highlightedOption) {
    if (!entry || !(useInteractiveGroups ? isEnabledEntry : isSelectableEntry)(entry)) return;
    updateSelectedOption(entry.option);
    if (!keepOpen) returnToTrigger();
  }

  // The owner may take the choice back while the user is about to make it.
  useLayoutEffect(() => {
    // This runs after each render, but does nothing more once the dropdown is closed.
    if (isOpen && (disabled || readOnly)) returnToTrigger();
  });

  // The filter's ref is empty when there is none, so the list gets the focus. The page must not
  // jump on the way.
  const focusDropdown = () => (filter.current ?? list.current)?.focus({ preventScroll: true });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the function reads only refs.
  useEffect(() => {
    // hasFilter is a dependency because the focus has to move if the filter comes or goes while
    // the list is open.
    if (isOpen) focusDropdown();
  }, [isOpen, hasFilter]);

  const onTriggerKeyDown = useTriggerKeys({
    openDropdown: () => open(true),
    goHome: moves.goHomeWithKeyboard,
  });
  const onMenuKeyDown = useMenuKeys({
    goUp: () => moves.moveHighlightWithKeyboard(-1),
    goDown: () => moves.moveHighlightWithKeyboard(1),
    goHome: moves.goHomeWithKeyboard,
    goEnd: moves.goEndWithKeyboard,
    // Wrapped so that nothing the key handler passes can be taken for a row.
    selectOption: () => selectOption(),
    closeDropdown: returnToTrigger,
    preventNativeSpace: !hasFilter,
  });
  // The focus stays on the filter or the list, so the highlighted row is told to assistive
  // technology by its id.
  const activeDescendant = {
    'aria-activedescendant': highlightedOption && getOptionId(listId, highlightedIndex),
  };

  return {
    isOpen,
    highlight,
    highlightOption: moves.highlightOptionWithKeyboard,
    selectOption,
    focusDropdown,
    returnToTrigger,
    announceSelected: getSelection(highlightedOption) === 'all',
    triggerProps: {
      ref: trigger,
      pressed: isOpen,
      ariaHasPopup: hasFilter ? ('dialog' as const) : ('listbox' as const),
      ariaControls: isOpen ? (hasFilter ? dialogId : listId) : undefined,
      onFocus: closeDropdown,
      onKeyDown: onTriggerKeyDown,
      onMouseDown(event: MouseEvent) {
        // The focus goes into the dropdown; on the trigger it would close it again.
        event.preventDefault();
        // While open, a press with any button closes; only the main button opens.
        if (isOpen) returnToTrigger();
        else if (event.button === 0) open(false);
        wasTriggerPressed.current = event.button === 0;
        // A press that is let go on an option has no click here, which would otherwise follow at once.
        const forget = () => {
          wasTriggerPressed.current = false;
        };
        // After an ordinary press the order is mouseup, click, timer, so the click still finds the
        // flag set. Capturing on the window hears the release wherever it happens, even if an
        // element stops the event.
        window.addEventListener('mouseup', () => setTimeout(forget), { once: true, capture: true });
      },
      // Voice control and the field's label click without pressing.
      onClick() {
        // A press on the open trigger has closed the list by the time its click arrives. Without
        // the flag that click would open it again.
        if (!wasTriggerPressed.current && !isOpen) open(true);
        wasTriggerPressed.current = false;
      },
    },
    dropdownProps: {
      open: isOpen,
      dropdownContentId: dialogId,
      dropdownContentRole: hasFilter ? 'dialog' : undefined,
      onFocus: () => emitEvent(onFocus, {}),
      onBlur() {
        emitEvent(onBlur, {});
        closeDropdown();
      },
      onMouseDown(event: MouseEvent) {
        // A press on a row or on padding would take the focus away, and the blur would close the
        // dropdown. On the focused element itself the default stays, so the caret can be placed in
        // the filter.
        if (event.target !== document.activeElement) event.preventDefault();
      },
    },
    filterProps: {
      ref: filter,
      onKeyDown: onMenuKeyDown,
      onChange: ({ detail }: ComponentEvent<{ value: string }>) => changeFilter(detail.value),
      // The text may have gone meanwhile, as the dropdown was closed.
      __onDelayedInput: () => filter.current && fireLoadItems(filter.current.value),
      __nativeAttributes: { ...activeDescendant, 'aria-owns': listId, 'aria-controls': listId },
    },
    menuProps: {
      id: listId,
      ref: list,
      open: isOpen,
      statusType,
      // A negative index means that the mouse isn't on a row.
      onMouseMove: (index: number) => index >= 0 && moves.setHighlightedIndexWithMouse(index),
      onMouseUp: (index: number) => index >= 0 && selectOption(options[index]),
      ...(!hasFilter && { onKeyDown: onMenuKeyDown, nativeAttributes: activeDescendant }),
    },
    // For the last row the next entry is undefined, which counts as not selected.
    getOptionProps: (index: number) => ({
      id: getOptionId(listId, index),
      selected: getSelection(options[index]) === 'all',
      indeterminate: getSelection(options[index]) === 'some',
      isNextSelected: getSelection(options[index + 1]) === 'all',
    }),
  };
}

function getOptionId(listId: string, index: number) {
  return `${listId}-option-${index}`;
}

function describeSelection(
  entries: readonly OptionEntry[],
  selectedOptions: readonly SelectOption[],
  countsGroups: boolean,
) {
  const selectedEntries = new Set(findSelectedEntries(entries, selectedOptions));
  const values = new Set(selectedOptions.map(({ value }) => value));
  /** How much of what a row stands for is selected. */
  function getSelection(entry: OptionEntry | undefined): 'all' | 'some' | 'none' {
    if (!entry) return 'none';
    if (!isOptionGroup(entry.option)) return selectedEntries.has(entry) ? 'all' : 'none';
    const members = entry.option.options;
    // Members are compared by value with the selection, not by rows, so those that the filter
    // hides still count. Two of three selected give "some", three give "all". Where groups aren't
    // interactive the count is 0 and a header is never marked.
    const count = countsGroups ? members.filter(({ value }) => values.has(value)).length : 0;
    // Must come before the comparison below, or an empty group would count as fully selected.
    if (count === 0) return 'none';
    return count === members.length ? 'all' : 'some';
  }
  return { selectedEntries, getSelection };
}
