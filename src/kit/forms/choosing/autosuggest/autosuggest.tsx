import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { useFormFieldContext } from '#src/kit/core/contexts/form-field';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import {
  type ComponentEventHandler,
  emitCancelableEvent,
  emitEvent,
} from '#src/kit/core/events/component-event';
import { getFirstTabbable } from '#src/kit/core/focus/focusable-elements';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import {
  getExternalProps,
  type InternalRootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import type { SelectableText } from '../../text/text-control';
import type { AnnouncementProps } from '../navigation/use-highlighted-option-announcement';
import type { LoadItemsDetail } from '../navigation/use-load-items';
import type { SelectOption, SelectOptions } from '../options/option-model';
import { DropdownFooter, type DropdownStatusProps, useDropdownStatus } from '../options/use-dropdown-status';
import { AutosuggestInput, type AutosuggestInputRef, type AutosuggestTextProps } from './autosuggest-input';
import { AutosuggestOptionsList } from './autosuggest-options-list';
import { useAutosuggestItems } from './use-autosuggest-items';
import { useAutosuggestLoadMore } from './use-autosuggest-load-more';

export interface AutosuggestProps<Option extends SelectOption = SelectOption>
  extends AutosuggestTextProps,
    Omit<DropdownStatusProps, 'noMatch'>,
    AnnouncementProps {
  ref?: Ref<SelectableText>;
  options?: SelectOptions<Option>;
  /** With "manual" the owner does the filtering. */
  filteringType?: 'auto' | 'manual';
  /** The status while there is a text. The rows include headers and the row of the typed text. */
  filteringResultsText?: (rowCount: number, optionCount: number) => string;
  /** Words the first row, which takes the text as it was typed. */
  enteredTextLabel?: (value: string) => string;
  /** Leaves that row out, where only a suggestion will do. */
  hideEnteredTextLabel?: boolean;
  /** For long lists: only the rows in sight are rendered. */
  virtualScroll?: boolean;
  /** Follows the `onChange` of a choice. There is no option when the typed text was chosen. */
  onSelect?: ComponentEventHandler<{ value: string; selectedOption?: Option }>;
  onLoadItems?: ComponentEventHandler<LoadItemsDetail>;
}

/** A text field that suggests values while the user types. Its value is always the text. */
export function Autosuggest<Option extends SelectOption = SelectOption>(props: AutosuggestProps<Option>) {
  const { autoFocus, expandToViewport, readOnly, virtualScroll } = props;
  const { disableBrowserAutocorrect = false, filteringType = 'auto' } = props;
  const registration = useComponentRegistration('Autosuggest', {
    props: { autoFocus, disableBrowserAutocorrect, expandToViewport, filteringType, readOnly, virtualScroll },
  });
  return (
    <InternalAutosuggest
      {...getExternalProps(props)}
      {...registration}
      {...analyticsMetadataAttributes({
        component: {
          name: 'kelvraui.Autosuggest',
          label: 'input',
          properties: { disabled: String(Boolean(props.disabled)) },
        },
      })}
    />
  );
}
setDisplayName(Autosuggest, 'Autosuggest');

const NO_OPTIONS = [] as const;

/** What only the kit's own components ask of a field with suggestions. */
interface InternalAutosuggestProps<Option extends SelectOption>
  extends AutosuggestProps<Option>,
    InternalRootProps {
  __inputRef?: Ref<AutosuggestInputRef>;
  /** The part of the text by which the owner has filtered. */
  __filterText?: string;
  /** Called after a choice, with what was typed or suggested. Prevented, it leaves the dropdown open. */
  __onOptionClick?: ComponentEventHandler<SelectOption>;
  /** Has controls of its own, and takes the place of the suggestions. */
  __dropdownForm?: ReactNode;
  /** In px. */
  __dropdownWidth?: number;
}

export function InternalAutosuggest<Option extends SelectOption = SelectOption>({
  ref,
  value = '',
  options = NO_OPTIONS,
  filteringType = 'auto',
  statusType = 'finished',
  __filterText: filterText = value,
  __dropdownForm: dropdownForm,
  ...props
}: InternalAutosuggestProps<Option>) {
  const { onChange, onLoadItems } = props;
  const i18n = useKitI18n('autosuggest');
  const input = useRef<AutosuggestInputRef>(null);
  const form = useRef<HTMLDivElement>(null);
  useImperativeHandle(
    ref,
    () => ({ focus: (how) => input.current?.focus(how), select: () => input.current?.select() }),
    [],
  );
  const ownControlId = usePrefixedId('input');
  const controlId = useFormFieldContext(props).controlId ?? ownControlId;
  const footerId = usePrefixedId('footer');
  const listId = usePrefixedId('list');
  const highlightedOptionId = usePrefixedId();

  const [state, handlers] = useAutosuggestItems({
    options,
    filterValue: value,
    filterText,
    filteringType,
    enteredTextLabel: props.enteredTextLabel,
    hideEnteredTextLabel: props.hideEnteredTextLabel,
    onSelectItem({ type, option }) {
      const { value: chosen = '' } = option;
      emitEvent(onChange, { value: chosen });
      // Headers can't be chosen, so it is one of the owner's options.
      emitEvent(props.onSelect, {
        value: chosen,
        ...(type !== 'use-entered' && { selectedOption: option as Option }),
      });
      if (!emitCancelableEvent(props.__onOptionClick, { ...option, value: chosen })) input.current?.close();
      else handlers.resetHighlightWithKeyboard();
    },
  });
  const loadMore = useAutosuggestLoadMore({ options, statusType, onLoadItems });
  const rowCount = state.items.length;
  const hasSuggestions = state.items.some(({ type }) => type !== 'use-entered');

  const recoveryText = i18n('recoveryText', props.recoveryText);
  const status = useDropdownStatus({
    ...props,
    statusType,
    isEmpty: rowCount === 0,
    isFiltered: value !== '',
    filteringResultsText: value ? props.filteringResultsText?.(rowCount, options.length) : undefined,
    errorIconAriaLabel: i18n('errorIconAriaLabel', props.errorIconAriaLabel),
    recoveryText,
    hasRecoveryCallback: Boolean(onLoadItems),
    onRecoveryClick() {
      loadMore.fireLoadMoreOnRecoveryClick();
      input.current?.focus();
    },
  });
  const hasStatus = Boolean(status.content);
  const footer = hasStatus && (
    <DropdownFooter id={footerId} content={status.content} hasItems={rowCount > 0} />
  );

  return (
    <AutosuggestInput
      {...props}
      ref={useMergeRefs(input, props.__inputRef)}
      value={value}
      controlId={controlId}
      ariaControls={listId}
      ariaActivedescendant={state.highlightedOption && highlightedOptionId}
      onChange={({ detail }) => {
        handlers.setShowAll(false);
        handlers.resetHighlightWithKeyboard();
        emitEvent(onChange, detail);
      }}
      onFocus={() => {
        handlers.setShowAll(true);
        loadMore.fireLoadMoreOnInputFocus();
        emitEvent(props.onFocus, null);
      }}
      onDelayedInput={({ detail }) => loadMore.fireLoadMoreOnInputChange(detail.value)}
      onCloseDropdown={handlers.resetHighlightWithKeyboard}
      onPressArrowDown={() => {
        if (form.current) getFirstTabbable(form.current)?.focus();
        else handlers.moveHighlightWithKeyboard(1);
      }}
      onPressArrowUp={() => handlers.moveHighlightWithKeyboard(-1)}
      onPressEnter={handlers.selectHighlightedOptionWithKeyboard}
      loopFocus={statusType === 'error' && Boolean(recoveryText && onLoadItems)}
      dropdownExpanded={hasSuggestions || hasStatus || Boolean(dropdownForm)}
      dropdownContentFocusable={Boolean(dropdownForm)}
      dropdownWidth={props.__dropdownWidth}
      // Suggestions that come late may need the other side of the input.
      dropdownContentKey={options.length === 0}
      dropdownFooter={status.isSticky && footer}
      dropdownContent={
        dropdownForm ? (
          <div ref={form}>{dropdownForm}</div>
        ) : (
          (rowCount > 0 || hasStatus) && (
            <AutosuggestOptionsList
              autosuggestItemsState={state}
              autosuggestItemsHandlers={handlers}
              statusType={statusType}
              highlightText={filterText}
              listId={listId}
              controlId={controlId}
              highlightedOptionId={highlightedOptionId}
              handleLoadMore={loadMore.fireLoadMoreOnScroll}
              hasDropdownStatus={hasStatus}
              virtualScroll={props.virtualScroll}
              selectedAriaLabel={i18n('selectedAriaLabel', props.selectedAriaLabel)}
              renderHighlightedAriaLive={props.renderHighlightedAriaLive}
              listBottom={!status.isSticky && footer}
              ariaDescribedby={hasStatus ? footerId : undefined}
            />
          )
        )
      }
    />
  );
}
