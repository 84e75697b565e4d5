/*
 * Holds what the text fields share: their props, the translation of these into attributes and
 * handlers of the native element, and the handle behind their refs. A component passes its own
 * props together with those resolved against its form field, spreads the result on its element,
 * and sets whatever it wants to replace after the spread. No state is kept here: typed text goes
 * out through `onChange` and comes back as `value`. A field that is both invalid and has a warning
 * gets only the invalid look.
 */
import { clsx } from 'clsx';
import { type ChangeEvent, type KeyboardEvent, type Ref, type RefObject, useImperativeHandle } from 'react';
import type { FormFieldControl } from '#src/kit/core/contexts/form-field';
import {
  type ComponentEventHandler,
  emitEvent,
  emitKeyEvent,
  type KeyEventDetail,
} from '#src/kit/core/events/component-event';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import type { RootProps } from '#src/kit/core/registration/root-props';
import styles from './text-control.module.css';

/** What all fields for typing text have in common. The owner keeps the text. */
export interface TextControlProps extends RootProps, FormFieldControl {
  value?: string;
  name?: string;
  placeholder?: string;
  /** Whether, or with which of its values, the browser may fill the field. */
  autoComplete?: boolean | string;
  autoFocus?: boolean;
  disabled?: boolean;
  readOnly?: boolean;
  disableBrowserAutocorrect?: boolean;
  spellcheck?: boolean;
  ariaLabel?: string;
  onChange?: ComponentEventHandler<{ value: string }>;
  onKeyDown?: ComponentEventHandler<KeyEventDetail>;
  onKeyUp?: ComponentEventHandler<KeyEventDetail>;
  onFocus?: ComponentEventHandler;
  onBlur?: ComponentEventHandler;
}

/** The attributes of the native element. `field` has what a form field adds to the control's own inputs. */
export function getNativeTextAttributes(props: TextControlProps, field: FormFieldControl) {
  // A missing value becomes an empty string, so that React treats the element as controlled from
  // the first render on and does not have to switch when a text arrives later.
  const { value = '', disabled, readOnly, onChange, onKeyDown, onKeyUp, onFocus, onBlur } = props;
  return {
    id: field.controlId,
    'aria-label': props.ariaLabel,
    'aria-labelledby': field.ariaLabelledby,
    'aria-describedby': field.ariaDescribedby,
    'aria-invalid': field.invalid || undefined,
    className: clsx(
      styles.control,
      disabled && styles.disabled,
      readOnly && styles.readonly,
      field.invalid && styles.invalid,
      field.warning && !field.invalid && styles.warning,
    ),
    value,
    name: props.name,
    placeholder: props.placeholder,
    autoFocus: props.autoFocus,
    autoComplete: toAutoCompleteAttribute(props.autoComplete),
    spellCheck: props.spellcheck,
    ...(props.disableBrowserAutocorrect && { autoCorrect: 'off', autoCapitalize: 'off' }),
    disabled,
    readOnly,
    onChange: ({ target }: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) =>
      emitEvent(onChange, { value: target.value }),
    // The event itself is handed over, not just its key, because the owner may prevent what the
    // key would do.
    onKeyDown: (event: KeyboardEvent) => emitKeyEvent(onKeyDown, event),
    onKeyUp: (event: KeyboardEvent) => emitKeyEvent(onKeyUp, event),
    onFocus: () => emitEvent(onFocus, null),
    // Passes no detail, so a component that needs to know where the focus goes has to read that
    // from the event itself.
    onBlur: () => emitEvent(onBlur, null),
  };
}

/**
 * `true` gives "on"; `false`, undefined and an empty string give "off"; a text such as
 * "one-time-code" stays as it is. A component that wants filling by default therefore has to pass
 * `true` itself.
 */
export function toAutoCompleteAttribute(autoComplete: boolean | string | undefined): string {
  if (autoComplete === true) return 'on';
  return autoComplete || 'off';
}

export interface SelectableText extends Focusable {
  select(): void;
}

/**
 * Gives the owner an object with two methods in place of the native element, so the element can't
 * be changed through the ref.
 */
export function useTextForwarding(
  outer: Ref<SelectableText> | undefined,
  inner: RefObject<HTMLInputElement | HTMLTextAreaElement | null>,
) {
  // The element is looked up at each call, so a handle that is kept after the field has gone does
  // nothing. As `inner` stays the same object between renders, the handle does too.
  useImperativeHandle(
    outer,
    () => ({ focus: (options) => inner.current?.focus(options), select: () => inner.current?.select() }),
    [inner],
  );
}
