/*
 * Joins a masked text field and a button that opens a calendar, both working on one value that the
 * parent owns. Typing and choosing report through onChange, and the new date shows once the parent
 * passes it back as value. The state held here is whether the calendar is open: the button opens
 * it, while a choice, Escape, the dropdown's own closing or focus on the text field closes it. A
 * disabled or read-only picker renders the field and button without a dropdown.
 */
import { clsx } from 'clsx';
import { type KeyboardEvent, type Ref, useContext, useRef, useState } from 'react';
import { type FormFieldControl, useFormFieldContext } from '#src/kit/core/contexts/form-field';
import { KitI18nContext } from '#src/kit/core/contexts/kit-text';
import { Dropdown } from '#src/kit/core/dropdown/dropdown';
import { emitEvent } from '#src/kit/core/events/component-event';
import { KeyCodes } from '#src/kit/core/events/keys';
import { FocusTrap } from '#src/kit/core/focus/focus-trap';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import {
  omitRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { type CalendarSettings, InternalCalendar, readChosenDate } from '../calendar/calendar';
import { CALENDAR_UNITS } from '../calendar/calendar-units';
import { type FocusEvents, trackFocus } from '../focus-tracker';
import { InternalDateInput } from '../inputs/date-input';
import { getDateLabel, getMonthYearLabel } from '../texts/date-labels';
import { type Granularity, readIsoDate } from '../texts/iso-texts';
import { resolveKitLocale } from '../texts/locale';
import styles from './date-picker.module.css';

export interface DatePickerProps extends RootProps, CalendarSettings, FormFieldControl, FocusEvents {
  /**
   * Leads to the text field, not to the root element or the button.
   */
  ref?: Ref<Focusable>;
  name?: string;
  placeholder?: string;
  /**
   * Disables the calendar button as well, since choosing a day would change the value.
   */
  readOnly?: boolean;
  disabled?: boolean;
  autoFocus?: boolean;
  ariaRequired?: boolean;
  expandToViewport?: boolean;
  /** Names the button. It is given the chosen date in words, once that is complete. */
  openCalendarAriaLabel?(chosenDate: string | null): string;
}

/** A date to type, or to choose from a calendar. */
export function DatePicker({
  ref,
  value = '',
  granularity = 'day',
  readOnly = false,
  disabled = false,
  autoFocus = false,
  expandToViewport,
  ...props
}: DatePickerProps) {
  const { __internalRootRef } = useComponentRegistration('DatePicker', {
    props: { autoFocus, expandToViewport, granularity, readOnly },
  });
  const providedLocale = useContext(KitI18nContext).locale;
  // The picker's own locale goes before the one from the context. An empty string counts as none.
  const locale = resolveKitLocale('DatePicker', props.locale || providedLocale);
  const field = useFormFieldContext(props);
  const dropdownId = usePrefixedId('calender');
  // Ties the calendar to the month title below it, which a screen reader then gives as its
  // description.
  const descriptionId = usePrefixedId('calendar-description-');
  const button = useRef<Focusable>(null);
  const [isOpen, setOpen] = useState(false);
  const isInactive = disabled || readOnly;
  // It must not open by itself once it may be used again.
  if (isOpen && isInactive) setOpen(false);

  // The focus moves while the dialog is still in the page. If the dialog were removed with the
  // focus inside it, a keyboard user would lose their place.
  function closeToButton() {
    button.current?.focus();
    setOpen(false);
  }
  function onKeyDown(event: KeyboardEvent) {
    // While the calendar is closed, Escape is left to whatever surrounds the picker, such as a
    // dialog that closes on it.
    if (event.keyCode !== KeyCodes.escape || !isOpen || isInactive) return;
    // Without this, the same key press would go on to the handlers of the elements around the
    // picker.
    event.stopPropagation();
    closeToButton();
  }

  const trigger = (
    <div className={styles.trigger}>
      <InternalDateInput
        {...field}
        ref={ref}
        className={styles.input}
        value={value}
        granularity={granularity}
        name={props.name}
        placeholder={props.placeholder}
        ariaLabel={props.ariaLabel}
        ariaRequired={props.ariaRequired}
        disabled={disabled}
        readOnly={readOnly}
        autoFocus={autoFocus}
        onChange={props.onChange}
        onFocus={() => setOpen(false)}
      />
      <InternalButton
        ref={button}
        className={styles.button}
        iconName="calendar"
        formAction="none"
        aria-haspopup="dialog"
        ariaLabel={props.openCalendarAriaLabel?.(describeValue(value, granularity, locale))}
        disabled={isInactive}
        onClick={() => setOpen(true)}
      />
    </div>
  );

  // Mounted only while open, so the calendar starts afresh from value at each opening. In the
  // calendar the spread props come first, so that the resolved locale and the defaults filled in
  // above win over them. The title names the page of the chosen date, or today's when value holds
  // none.
  const dialog = isOpen && (
    <FocusTrap autoFocus>
      <div
        role="dialog"
        aria-modal="true"
        aria-label={props.ariaLabel}
        aria-labelledby={field.ariaLabelledby}
        // biome-ignore lint/a11y/noNoninteractiveTabindex: it takes the focus when it opens.
        tabIndex={0}
        className={styles.dialog}
      >
        <InternalCalendar
          {...omitRootProps(props)}
          value={value}
          granularity={granularity}
          locale={locale}
          ariaLabelledby={field.ariaLabelledby}
          ariaDescribedby={descriptionId}
          onChange={({ detail }) => {
            // The detail is passed on as the calendar gave it, before the focus leaves the
            // calendar.
            emitEvent(props.onChange, detail);
            closeToButton();
          }}
        />
        <div id={descriptionId}>
          <LiveAnnouncer>
            {CALENDAR_UNITS[granularity].getPageTitle(locale, readChosenDate(value) ?? new Date())}
          </LiveAnnouncer>
        </div>
      </div>
    </FocusTrap>
  );

  // React's events bubble through the component tree, so the root hears Escape from the field, the
  // button and the dialog alike. The default of a mouse press in the dropdown is prevented because
  // it would move the focus.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it hears the keys of what it holds.
    <div
      {...pickRootProps(props)}
      {...trackFocus(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles.root)}
      onKeyDown={onKeyDown}
    >
      {isInactive ? (
        trigger
      ) : (
        <Dropdown
          trigger={trigger}
          open={isOpen}
          stretchHeight
          stretchToTriggerWidth={false}
          scrollable={false}
          expandToViewport={expandToViewport}
          dropdownId={dropdownId}
          onDropdownClose={() => setOpen(false)}
          onMouseDown={(event) => event.preventDefault()}
        >
          {dialog}
        </Dropdown>
      )}
    </div>
  );
}
setDisplayName(DatePicker, 'DatePicker');

/**
 * Puts the value into words for the button's name, or gives null while it is incomplete. In en-US,
 * 2024-02-22 becomes Thursday, February 22, 2024.
 */
function describeValue(value: string, granularity: Granularity, locale: string): string | null {
  // A month value lacks a day, so it is read again with the first one added: 2024-02 is read as
  // 2024-02-01. For a picker of days no second reading is made, and 2024-02 stays unfinished.
  const date = readIsoDate(value) ?? (granularity === 'month' ? readIsoDate(`${value}-01`) : undefined);
  if (!date) return null;
  return granularity === 'month' ? getMonthYearLabel(locale, date) : getDateLabel(locale, date);
}
