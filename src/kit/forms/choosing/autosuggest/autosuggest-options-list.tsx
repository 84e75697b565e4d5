/*
 * Draws the rows suggested for a text and ties them to the highlight and the mouse. It keeps no
 * state of its own: rows, highlight and handlers come in as props, and OptionRows calls back for
 * the rows it renders. The mouse handlers look rows up by index, so they must come from the same
 * hook call as the array passed as entries. The id given to the highlighted row is what the input
 * refers to while the focus stays in the input.
 */
import { memo, type ReactNode } from 'react';
import {
  type AnnouncementProps,
  useHighlightedOptionAnnouncement,
} from '../navigation/use-highlighted-option-announcement';
import { DropdownOption } from '../options/dropdown-option';
import { getOptionIndexes } from '../options/option-indexes';
import type { OptionEntry } from '../options/option-model';
import { OptionRows } from '../options/option-rows';
import { type OptionRowProps, SelectableItem } from '../options/selectable-item';
import type { DropdownStatusType } from '../options/use-dropdown-status';
import type { AutosuggestItemsHandlers, AutosuggestItemsState } from './use-autosuggest-items';

interface AutosuggestOptionsListProps extends AnnouncementProps {
  autosuggestItemsState: AutosuggestItemsState;
  autosuggestItemsHandlers: AutosuggestItemsHandlers;
  statusType: DropdownStatusType;
  /**
   * The text the options are filtered by. It is marked in them, and a row whose value equals it
   * counts as selected.
   */
  highlightText: string;
  listId: string;
  /** The input, which names the list. */
  controlId: string;
  /** Given to whichever row is highlighted. */
  highlightedOptionId: string | undefined;
  handleLoadMore: () => void;
  hasDropdownStatus?: boolean;
  virtualScroll?: boolean;
  listBottom?: ReactNode;
  ariaDescribedby?: string;
}

/** The suggestions under a text field, from which the keys steer them. */
export function AutosuggestOptionsList({
  autosuggestItemsState: state,
  autosuggestItemsHandlers: handlers,
  highlightText,
  ...props
}: AutosuggestOptionsListProps) {
  // If the text is "pump" and the highlighted row has the value "pump", that row is announced as
  // selected.
  const announcement = useHighlightedOptionAnnouncement({
    ...props,
    announceSelected: state.highlightedOption?.option.value === highlightText,
    highlightedOption: state.highlightedOption,
  });
  return (
    <OptionRows
      menuProps={{
        open: true,
        id: props.listId,
        statusType: props.statusType,
        ariaLabelledby: props.controlId,
        ariaDescribedby: props.ariaDescribedby,
        onLoadMore: props.handleLoadMore,
        onMouseMove: handlers.highlightVisibleOptionWithMouse,
        onMouseUp: handlers.selectVisibleOptionWithMouse,
      }}
      entries={state.items}
      highlight={state}
      filteringValue={highlightText}
      screenReaderContent={announcement}
      virtualScroll={props.virtualScroll}
      hasDropdownStatus={props.hasDropdownStatus}
      listBottom={props.listBottom}
      renderRow={(rowProps, index) => (
        <AutosuggestOption
          key={index}
          {...rowProps}
          id={rowProps.highlighted ? props.highlightedOptionId : undefined}
          highlightText={highlightText}
          data-in-group-index={getOptionIndexes(rowProps.option).inGroupIndex}
        />
      )}
    />
  );
}

interface AutosuggestOptionProps extends OptionRowProps {
  option: OptionEntry;
  highlightText: string;
}

/**
 * The row of the typed text shows its label, or the bare text if there is none, and drops the
 * extra screen reader content. A header gets no text to mark, in line with groups not being found
 * by name.
 */
const AutosuggestOption = memo(function AutosuggestOption({
  highlightText,
  ...props
}: AutosuggestOptionProps) {
  // The flag of the entry, not the one in the option, decides: it is spread in last below.
  const { type, disabled, option } = props.option;
  const { value, label } = option;
  const isEntered = type === 'use-entered';
  return (
    <SelectableItem
      {...props}
      ariaSelected={value === highlightText}
      screenReaderContent={isEntered ? undefined : props.screenReaderContent}
    >
      {isEntered && (label || value)}
      {type === 'parent' && <DropdownOption option={{ label, disabled }} isGroupOption />}
      {!isEntered && type !== 'parent' && (
        <DropdownOption option={{ ...option, disabled }} highlightText={highlightText} />
      )}
    </SelectableItem>
  );
});
