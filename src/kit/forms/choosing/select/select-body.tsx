/*
 * Joins the trigger, the filter, the rows and the status of a select or multiselect into one
 * control. The options and the filter text, which is kept here, go through prepareOptions, and the
 * resulting rows feed useSelect, the type-ahead and the rendered list, so an index means the same
 * row in all of them. useSelect supplies the open state, the highlight and the props of each part,
 * and a choice leaves through onChoose. Keys pressed in the trigger or the dropdown bubble to the
 * root element, which handles Escape and typing.
 */
import { clsx } from 'clsx';
import { type KeyboardEvent, type ReactNode, type Ref, useMemo, useState } from 'react';
import { type FormFieldControl, useFormFieldContext } from '#src/kit/core/contexts/form-field';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import { Dropdown } from '#src/kit/core/dropdown/dropdown';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import { KeyCodes } from '#src/kit/core/events/keys';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { type InternalRootProps, pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import {
  type AnnouncementProps,
  useHighlightedOptionAnnouncement,
} from '../navigation/use-highlighted-option-announcement';
import { type LoadItemsDetail, useLoadItems } from '../navigation/use-load-items';
import { useTypeAhead } from '../navigation/use-type-ahead';
import { type FilteringType, prepareOptions } from '../options/filter-options';
import { getOptionIndexes } from '../options/option-indexes';
import type { OptionEntry, SelectOption, SelectOptions } from '../options/option-model';
import { OptionRows } from '../options/option-rows';
import { SelectItem } from '../options/select-item';
import { DropdownFooter, type DropdownStatusProps, useDropdownStatus } from '../options/use-dropdown-status';
import styles from './select-body.module.css';
import { SelectFilterInput } from './select-filter-input';
import { SelectTrigger } from './select-trigger';
import { useSelect } from './use-select';

/** What a select and a multiselect have in common. */
export interface BaseSelectProps<Option extends SelectOption = SelectOption>
  extends RootProps,
    FormFieldControl,
    DropdownStatusProps,
    AnnouncementProps {
  ref?: Ref<Focusable>;
  options?: SelectOptions<Option>;
  placeholder?: string;
  disabled?: boolean;
  readOnly?: boolean;
  autoFocus?: boolean;
  ariaLabel?: string;
  ariaRequired?: boolean;
  /**
   * With "auto" the rows are filtered here; "manual" shows the filter field but leaves the options
   * as the owner passes them.
   */
  filteringType?: FilteringType;
  filteringPlaceholder?: string;
  /**
   * When given, it names the filter field in place of the label and the trigger.
   */
  filteringAriaLabel?: string;
  filteringClearAriaLabel?: string;
  /** The status while the filter has matches. Both counts include the headers of groups. */
  filteringResultsText?: (matchesCount: number, totalCount: number) => string;
  /** For long lists: only the rows in sight are rendered. */
  virtualScroll?: boolean;
  /** The list may leave what scrolls or clips around the control. */
  expandToViewport?: boolean;
  onFocus?: ComponentEventHandler<object>;
  onBlur?: ComponentEventHandler<object>;
  /**
   * The link to retry after an error is shown only if this handler is set, even when recoveryText
   * is given.
   */
  onLoadItems?: ComponentEventHandler<LoadItemsDetail>;
}

interface SelectBodyProps extends BaseSelectProps, InternalRootProps {
  selectedOptions: readonly SelectOption[];
  /** Called with what was chosen, and the rows among which it was. */
  onChoose: (option: OptionEntry['option'], shownEntries: readonly OptionEntry[]) => void;
  /** Rows have checkboxes, and groups are chosen by their headers. */
  multiple?: boolean;
  /**
   * Not read here: it reaches useSelect with the rest of the props.
   */
  keepOpen?: boolean;
  /** How the trigger shows the selection. */
  triggerContent?: ReactNode;
  inlineLabelText?: string;
  inFilteringToken?: boolean;
  /** Stands under the trigger. */
  children?: ReactNode;
}

/**
 * One shared array, so that the default keeps its identity between renders. A literal in the
 * parameter list would be new each time and make the memoized rows be computed again.
 */
const NO_OPTIONS: SelectOptions = [];

/** A trigger with its dropdown of filter, options and status. */
export function SelectBody({
  ref,
  options = NO_OPTIONS,
  filteringType = 'none',
  statusType = 'finished',
  multiple = false,
  ...props
}: SelectBodyProps) {
  const { selectedOptions, disabled, readOnly, onLoadItems } = props;
  const i18n = useKitI18n('select');
  const field = useFormFieldContext(props);
  const ownTriggerId = usePrefixedId('trigger');
  // The id from the form field wins.
  const triggerId = field.controlId ?? ownTriggerId;
  const labelId = usePrefixedId(multiple ? 'multiselect-arialabel-' : 'select-arialabel-');
  // The hidden element at the end holds this text. The trigger refers to it only when there is
  // text, and ariaLabel takes precedence over the inline label.
  const ownLabel = props.ariaLabel || props.inlineLabelText;
  const footerId = usePrefixedId('footer');
  const hasFilter = filteringType !== 'none';

  const [filteringValue, setFilteringValue] = useState('');
  const { filteredOptions, totalCount, matchesCount } = useMemo(
    () => prepareOptions(options, filteringType, filteringValue),
    [options, filteringType, filteringValue],
  );
  // Comes before useSelect, which needs fireLoadItems. The other two handlers serve the menu and
  // the link to retry.
  const { fireLoadItems, handleLoadMore, handleRecoveryClick } = useLoadItems({
    onLoadItems,
    options,
    statusType,
  });
  // The spread stands first, so that the values set below it win over props of the same name.
  const select = useSelect({
    ...props,
    externalRef: ref,
    options: filteredOptions,
    // Hands over the rows as filtered at this moment, so the owner can tell which options were in
    // view of the filter when a header was chosen.
    updateSelectedOption: (option) => props.onChoose(option, filteredOptions),
    useInteractiveGroups: multiple,
    filteringType,
    setFilteringValue,
    fireLoadItems,
    statusType,
  });
  const { isOpen, highlight } = select;

  // With a filter, letters belong to its field. Without one, typing in an open list moves the
  // highlight, while in a closed single select it chooses at once, counting from the current
  // selection. A closed multiselect ignores typing, as it has no single option to replace.
  const typeAhead = useTypeAhead({
    isEnabled: !hasFilter && !disabled && !readOnly && (isOpen || !multiple),
    options: filteredOptions,
    useInteractiveGroups: multiple,
    highlightedOption: isOpen ? highlight.highlightedOption?.option : selectedOptions[0],
    highlightOption: isOpen ? select.highlightOption : select.selectOption,
  });

  function onKeyDown(event: KeyboardEvent) {
    // Escape in a closed select is not stopped here, so a surrounding dialog can still receive it.
    if (!isOpen || event.keyCode !== KeyCodes.escape) return typeAhead(event);
    // It comes from the link to retry or the filter's button, and is not meant for a dialog around the select.
    event.stopPropagation();
    select.returnToTrigger();
  }

  // False when nothing matches, so that the count of results does not stand in for the noMatch
  // text.
  const isFiltered = hasFilter && filteringValue !== '' && matchesCount > 0;
  // isEmpty looks at the options before filtering, isNoMatch at the rows after it. The hook tests
  // them in that order, and loading and error come before both. With 7 rows of which 3 match,
  // neither is true and the results text gets (3, 7).
  const status = useDropdownStatus({
    ...props,
    statusType,
    isEmpty: options.length === 0,
    isNoMatch: matchesCount === 0,
    isFiltered,
    filteringResultsText: isFiltered ? props.filteringResultsText?.(matchesCount, totalCount) : undefined,
    errorIconAriaLabel: i18n('errorIconAriaLabel', props.errorIconAriaLabel),
    recoveryText: i18n('recoveryText', props.recoveryText),
    hasRecoveryCallback: Boolean(onLoadItems),
    onRecoveryClick() {
      handleRecoveryClick();
      // The link goes away, and would take the focus with it.
      select.focusDropdown();
    },
  });
  // Built once and placed in one of two spots: under the scrolling list if sticky, otherwise as
  // the bottom of the list. The content is null while closed, so the text enters the live region
  // only on opening.
  const footer = (
    <DropdownFooter id={footerId} content={isOpen ? status.content : null} hasItems={matchesCount > 0} />
  );

  // This goes to the rows as screenReaderContent, which the highlighted row has read in place of
  // its content.
  const announcement = useHighlightedOptionAnnouncement({
    announceSelected: select.announceSelected,
    highlightedOption: highlight.highlightedOption,
    selectedAriaLabel: i18n('selectedAriaLabel', props.selectedAriaLabel),
    renderHighlightedAriaLive: props.renderHighlightedAriaLive,
  });
  // Shared by the dropdown, the menu and, for the name, the filter field. The trigger's id follows
  // the label's, so the name includes the trigger too. The description is left out when there is
  // no status, or it would point to an empty footer.
  const popupLabels = {
    ariaLabelledby: joinStrings(labelId, triggerId),
    ariaDescribedby: status.content ? footerId : undefined,
  };

  // In renderRow the props from select.getOptionProps follow rowProps and override them where both
  // set the same one. The index must stay that of filteredOptions, the list useSelect was given.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it hears the keys of the trigger and the dropdown.
    <div
      {...pickRootProps(props)}
      ref={props.__internalRootRef}
      className={clsx(props.className, styles.root, props.inFilteringToken && styles.stretched)}
      onKeyDown={onKeyDown}
    >
      <Dropdown
        {...select.dropdownProps}
        {...(hasFilter && popupLabels)}
        // Options that come late may need the other side of the trigger.
        contentKey={options.length === 0}
        expandToViewport={props.expandToViewport}
        stretchTriggerHeight={props.inFilteringToken}
        stretchBeyondTriggerWidth
        trigger={
          <SelectTrigger
            {...select.triggerProps}
            id={triggerId}
            invalid={field.invalid}
            warning={field.warning}
            ariaLabelledby={joinStrings(field.ariaLabelledby, ownLabel && labelId)}
            ariaDescribedby={field.ariaDescribedby}
            disabled={disabled}
            readOnly={readOnly}
            autoFocus={props.autoFocus}
            placeholder={props.placeholder}
            inlineLabelText={props.inlineLabelText}
            inFilteringToken={props.inFilteringToken}
          >
            {props.triggerContent}
          </SelectTrigger>
        }
        header={
          hasFilter && (
            <SelectFilterInput
              {...select.filterProps}
              value={filteringValue}
              placeholder={props.filteringPlaceholder}
              ariaLabel={props.filteringAriaLabel}
              ariaLabelledby={props.filteringAriaLabel ? undefined : popupLabels.ariaLabelledby}
              ariaRequired={props.ariaRequired}
              clearAriaLabel={props.filteringClearAriaLabel}
            />
          )
        }
        footer={status.isSticky && footer}
      >
        <OptionRows
          menuProps={{ ...select.menuProps, ...popupLabels, onLoadMore: handleLoadMore }}
          entries={filteredOptions}
          highlight={highlight}
          filteringValue={filteringValue}
          screenReaderContent={announcement}
          useInteractiveGroups={multiple}
          virtualScroll={props.virtualScroll}
          hasDropdownStatus={Boolean(status.content)}
          listBottom={!status.isSticky && footer}
          renderRow={(rowProps, index) => (
            <SelectItem
              key={index}
              {...rowProps}
              {...select.getOptionProps(index)}
              filteringValue={filteringValue}
              useInteractiveGroups={multiple}
              data-child-index={getOptionIndexes(rowProps.option).inGroupIndex}
            />
          )}
        />
      </Dropdown>
      {props.children}
      <span id={labelId} hidden>
        {ownLabel}
      </span>
    </div>
  );
}
