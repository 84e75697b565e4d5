/*
 * Shows a stretch of time on a button and opens a dialog to change it. Defaults, texts and locale
 * are gathered into one settings object, which decides whether the given value is accepted and
 * goes on to the dialog. What the dialog reports leaves through onChange and shows on the button
 * once the caller passes it back as the value. The state kept here is whether the dialog is open;
 * since the dialog is mounted for that time alone, closing it drops what was pending.
 */
import { clsx } from 'clsx';
import { Fragment, type KeyboardEvent, type Ref, useRef, useState } from 'react';
import { ContextResetBoundary } from '#src/kit/core/contexts/context-reset-boundary';
import { type FormFieldControl, useFormFieldContext } from '#src/kit/core/contexts/form-field';
import { joinStrings } from '#src/kit/core/dom/attribute-values';
import { Dropdown } from '#src/kit/core/dropdown/dropdown';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { KeyCodes } from '#src/kit/core/events/keys';
import { scrollIntoViewNearest } from '#src/kit/core/focus/focusable-elements';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { type Focusable, useFocusForwarding } from '#src/kit/core/hooks/use-refs';
import { useMobileViewport } from '#src/kit/core/looks/use-mobile-viewport';
import { pickRootProps, type RootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { ButtonTrigger } from '#src/kit/display/buttons/button/button-trigger';
import { InternalIcon } from '#src/kit/display/icon/icon';
import { type FocusEvents, trackFocus } from '../focus-tracker';
import { type AbsoluteFormat, formatDateRange } from '../texts/date-time-texts';
import { resolveKitLocale } from '../texts/locale';
import styles from './date-range-picker.module.css';
import { RangeDialog } from './range-dialog';
import type { RangeOptions } from './range-settings';
import { acceptRangeValue, type DateRangePickerValue, type RangeValidationResult } from './range-value';
import { type RangeTexts, useRangeTexts } from './use-range-texts';

export interface DateRangePickerProps extends RootProps, RangeOptions, FormFieldControl, FocusEvents {
  ref?: Ref<Focusable>;
  /**
   * Belongs to the caller. One that the selector mode doesn't offer counts as none, so an absolute
   * range under relative-only leaves the placeholder.
   */
  value?: DateRangePickerValue;
  /** Is given exactly what `onChange` would report, complete or not. Clearing doesn't ask it. */
  isValidRange?: (value: DateRangePickerValue) => RangeValidationResult | undefined;
  locale?: string;
  /**
   * Stands on the trigger while there is no accepted value.
   */
  placeholder?: string;
  readOnly?: boolean;
  disabled?: boolean;
  expandToViewport?: boolean;
  /** How the trigger shows an absolute range. */
  absoluteFormat?: AbsoluteFormat;
  /**
   * Concerns the text on the trigger; it isn't among the settings that the dialog gets.
   */
  hideTimeOffset?: boolean;
  i18nStrings?: RangeTexts;
  onChange?: ComponentEventHandler<{ value: DateRangePickerValue }>;
}

/** A stretch of time: counted back from now, or between two days and times. */
export function DateRangePicker({
  ref,
  readOnly = false,
  disabled = false,
  showClearButton = true,
  dateOnly = false,
  timeInputFormat = 'hh:mm:ss',
  expandToViewport = false,
  rangeSelectorMode = 'default',
  absoluteFormat = 'iso',
  hideTimeOffset = false,
  ...props
}: DateRangePickerProps) {
  // Goes both into the registration and into the settings, so the two can't disagree about a
  // default.
  const defaulted = { dateOnly, rangeSelectorMode, showClearButton, timeInputFormat };
  const { __internalRootRef } = useComponentRegistration('DateRangePicker', {
    props: { ...defaulted, absoluteFormat, expandToViewport, readOnly, hideTimeOffset },
  });
  const texts = useRangeTexts(props.i18nStrings);
  const locale = resolveKitLocale('DateRangePicker', props.locale);
  // The props come first, so the resolved locale replaces the one that the caller wrote.
  const settings = { ...props, ...defaulted, locale, texts, isSingleGrid: useMobileViewport() };
  // Ids given as props win over those given among the texts.
  const field = useFormFieldContext({
    ...props,
    ariaLabelledby: props.ariaLabelledby ?? texts.ariaLabelledby,
    ariaDescribedby: props.ariaDescribedby ?? texts.ariaDescribedby,
  });
  const textId = usePrefixedId('date-range-picker-trigger');
  const dropdownId = usePrefixedId('date-range-picker-dropdown');
  // Without an id from the form field the button gets one derived from that of its text. The two
  // must differ, as the label below may name both.
  const triggerId = field.controlId ?? `${textId}-button`;
  const trigger = useRef<HTMLButtonElement>(null);
  // A caller who focuses the picker reaches the button.
  useFocusForwarding(ref, trigger);
  const [isOpen, setOpen] = useState(false);
  // Both states keep the dialog shut and grey the icon, but they reach the button as separate
  // props.
  const isInactive = disabled || readOnly;
  // It must not open by itself once it may be used again.
  if (isOpen && isInactive) setOpen(false);
  // The offsets come along with the value because the text on the trigger is formatted with them.
  const { value, offsets } = acceptRangeValue(props.value, settings);

  function open() {
    // Halfway down a page there is room for the dialog on neither side, until the page is scrolled.
    scrollIntoViewNearest(trigger.current);
    setOpen(true);
  }
  // The focus would be lost together with the dialog that holds it, so it goes back to the button.
  // When the dropdown closes by itself, the focus is left where it is.
  function closeToTrigger() {
    setOpen(false);
    trigger.current?.focus();
  }
  // Keys pressed in the dialog bubble up to the root as well, so one handler serves both the
  // button and what it opens.
  function onKeyDown(event: KeyboardEvent) {
    if (event.keyCode !== KeyCodes.escape) return;
    // An Escape that closes this dialog must not also close something around the picker. With the
    // dialog shut the key travels on.
    if (isOpen) event.stopPropagation();
    closeToTrigger();
  }

  // A relative value is worded by the texts, an absolute one is formatted with its offsets and the
  // locale. Without a value the placeholder stands in, and loses its own class when the picker is
  // disabled.
  function showValue() {
    if (value?.type === 'relative') return texts.formatRelativeRange?.(value);
    if (value) {
      const style = { timeOffset: offsets, hideTimeOffset, format: absoluteFormat, locale };
      return <NoWrapTokenText text={formatDateRange({ ...value, ...style })} />;
    }
    return (
      <span aria-disabled="true" className={disabled ? undefined : styles.placeholder}>
        {props.placeholder}
      </span>
    );
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it hears the keys of what it holds.
    <div
      {...pickRootProps(props)}
      {...trackFocus(props)}
      ref={__internalRootRef}
      className={clsx(
        props.className,
        styles.root,
        absoluteFormat === 'long-localized' && !dateOnly && styles.wide,
      )}
      onKeyDown={onKeyDown}
    >
      <Dropdown
        open={isOpen}
        stretchHeight
        stretchToTriggerWidth={false}
        expandToViewport={expandToViewport}
        dropdownId={dropdownId}
        onDropdownClose={() => setOpen(false)}
        trigger={
          <ButtonTrigger
            ref={trigger}
            id={triggerId}
            className={styles.trigger}
            invalid={field.invalid}
            warning={field.warning}
            disabled={disabled}
            readOnly={readOnly}
            hideCaret
            pressed={isOpen}
            ariaHasPopup="dialog"
            ariaLabel={texts.ariaLabel}
            // Its own label counts only where it names itself among the ids.
            ariaLabelledby={joinStrings(field.ariaLabelledby ?? (texts.ariaLabel && triggerId), textId)}
            ariaDescribedby={field.ariaDescribedby}
            onClick={open}
          >
            <span className={styles['trigger-content']}>
              <InternalIcon name="calendar" variant={isInactive ? 'disabled' : 'normal'} />
              <span id={textId}>{showValue()}</span>
            </span>
          </ButtonTrigger>
        }
      >
        {isOpen && (
          <ContextResetBoundary>
            <RangeDialog
              value={value}
              settings={settings}
              ariaLabelledby={field.ariaLabelledby}
              ariaDescribedby={field.ariaDescribedby}
              isValidRange={props.isValidRange}
              onReport={(chosen) => emitEvent(props.onChange, { value: chosen })}
              onClose={closeToTrigger}
            />
          </ContextResetBoundary>
        )}
      </Dropdown>
    </div>
  );
}
setDisplayName(DateRangePicker, 'DateRangePicker');

/** Lines break between words only, not at the hyphens of a date. */
function NoWrapTokenText({ text }: { text: string }) {
  // The spaces stay outside the spans, as that is where a line may break. A text of three words
  // gives three spans with two spaces between them. The index serves as key because both dates of
  // a range can be the same word.
  return text.split(' ').map((word, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a word may come twice, and has no state.
    <Fragment key={index}>
      {index > 0 && ' '}
      <span className={styles.word}>{word}</span>
    </Fragment>
  ));
}
