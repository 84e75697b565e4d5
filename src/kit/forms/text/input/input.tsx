/*
 * Draws a single-line text field with optional icons at both ends, and adds a button that clears a
 * search and a report after a pause in typing. The public component registers itself and hands
 * over to the internal one, which offers further options to the kit's own components. The owner
 * keeps the text: typing and clearing both go through `changeTo`, and the new text shows once it
 * comes back as `value`. The shared attributes come from the text control helper, and several of
 * its handlers are replaced here.
 */
import { clsx } from 'clsx';
import { type FocusEvent, type InputHTMLAttributes, type Ref, useRef } from 'react';
import { useFormFieldContext } from '#src/kit/core/contexts/form-field';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { useDebounceCallback } from '#src/kit/core/hooks/use-debounce-callback';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import {
  getExternalProps,
  type InternalRootProps,
  pickRootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { type IconName, type IconVariant, InternalIcon } from '#src/kit/display/icon/icon';
import {
  getNativeTextAttributes,
  type SelectableText,
  type TextControlProps,
  useTextForwarding,
} from '../text-control';
import styles from './input.module.css';

/**
 * `ref` is left out because it differs: the public field gives out a handle with two methods, the
 * internal one its native element.
 */
interface InputBodyProps extends TextControlProps {
  type?: 'text' | 'password' | 'search' | 'number' | 'email' | 'url' | 'tel';
  step?: number | 'any';
  /** The keyboard that a phone shows. */
  inputMode?: InputHTMLAttributes<HTMLInputElement>['inputMode'];
  ariaRequired?: boolean;
  /** Names the button that empties a search field. */
  clearAriaLabel?: string;
}

export interface InputProps extends InputBodyProps {
  ref?: Ref<SelectableText>;
}

/**
 * The defaults are set before the registration, so it gets "text" and `true` where the owner gave
 * nothing. Both are taken out of `props` and therefore have to be passed on by name.
 */
export function Input({ ref, type = 'text', autoComplete = true, ...props }: InputProps) {
  const { autoFocus, disableBrowserAutocorrect, inputMode, readOnly, spellcheck } = props;
  const registration = useComponentRegistration('Input', {
    props: { autoComplete, autoFocus, disableBrowserAutocorrect, inputMode, readOnly, spellcheck, type },
  });
  const input = useRef<HTMLInputElement>(null);
  useTextForwarding(ref, input);
  return (
    <InternalInput
      ref={input}
      type={type}
      autoComplete={autoComplete}
      {...getExternalProps(props)}
      {...registration}
      __inheritFormFieldProps
    />
  );
}
setDisplayName(Input, 'Input');

/** What only the kit's own components ask of a text field. */
export interface InternalInputProps extends Omit<InputBodyProps, 'type'>, InternalRootProps {
  ref?: Ref<HTMLInputElement>;
  /** "visualSearch" only looks like a search field. */
  type?: InputBodyProps['type'] | 'visualSearch';
  /** Takes what is not given here from the form field around. */
  __inheritFormFieldProps?: boolean;
  /** Called when the user has paused typing. */
  __onDelayedInput?: ComponentEventHandler<{ value: string }>;
  /** Tells where the focus goes. */
  __onBlurWithDetail?: ComponentEventHandler<{ relatedTarget: EventTarget | null }>;
  __leftIcon?: IconName;
  /**
   * Counts only while the field can be edited. A disabled or read-only field shows the icon in its
   * "disabled" look instead.
   */
  __leftIconVariant?: IconVariant;
  __onLeftIconClick?: () => void;
  /** Makes the icon a button after the text. */
  __rightIcon?: IconName;
  /**
   * Goes before clearing: with this handler a search field no longer empties itself, even if it
   * shows the close icon.
   */
  __onRightIconClick?: () => void;
  /** For a field joined to another element. */
  __noBorderRadius?: boolean;
  /**
   * Spread last, so these win over the field's own attributes. An `onChange` in here would replace
   * the one that reports typing.
   */
  __nativeAttributes?: InputHTMLAttributes<HTMLInputElement>;
}

export function InternalInput({
  ref,
  type = 'text',
  autoComplete = true,
  __inheritFormFieldProps = false,
  ...props
}: InternalInputProps) {
  const { value, disabled, readOnly, ariaLabel, ariaLabelledby } = props;
  const i18n = useKitI18n('input');
  const input = useRef<HTMLInputElement>(null);
  // Hooks must run on every render, so the context is read even when the flag is off and the
  // result goes unused.
  const inherited = useFormFieldContext(props);
  const field = __inheritFormFieldProps ? inherited : props;
  const sendDelayedInput = useDebounceCallback((text: string) =>
    emitEvent(props.__onDelayedInput, { value: text }),
  );

  function changeTo(text: string) {
    // Without an `onChange` the delayed report is left out too, so `__onDelayedInput` does nothing
    // on its own.
    if (!props.onChange) return;
    // Gets the whole text and not just the new characters. After "f", "fa" and "fan" without a
    // pause, the one delayed report says "fan", while `onChange` has been called three times.
    sendDelayedInput(text);
    emitEvent(props.onChange, { value: text });
  }
  function clear() {
    // The focus moves first, because the clear button disappears once the value is empty and would
    // take the focus with it.
    input.current?.focus();
    changeTo('');
  }

  const isSearch = type === 'search' || type === 'visualSearch';
  // "pump" in an editable search gives a clear button. An empty or missing value gives none, as
  // there is nothing to clear.
  const isClearable = isSearch && !disabled && !readOnly && Boolean(value);
  const leftIcon = props.__leftIcon ?? (isSearch ? 'search' : undefined);
  // A given icon replaces the close icon and also stays when the field is empty. In a search
  // without `__onRightIconClick` its button still clears the text.
  const rightIcon = props.__rightIcon ?? (isClearable ? 'close' : undefined);

  // Browsers let `aria-labelledby` win over `aria-label`, so the label of the field has to go when
  // only an `ariaLabel` is given. If the control has an `ariaLabelledby` as well, the field is
  // passed on unchanged.
  const attributes = getNativeTextAttributes(
    { ...props, autoComplete },
    // A name of its own comes before the label of the field.
    ariaLabel && !ariaLabelledby ? { ...field, ariaLabelledby: undefined } : field,
  );

  return (
    <div
      {...pickRootProps(props)}
      ref={props.__internalRootRef}
      className={clsx(props.className, styles.root)}
      dir={type === 'email' ? 'ltr' : undefined}
    >
      {leftIcon && (
        // biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: only a shortcut.
        <span
          className={clsx(styles['icon-left'], props.__onLeftIconClick && styles.clickable)}
          onClick={props.__onLeftIconClick}
        >
          <InternalIcon
            name={leftIcon}
            variant={disabled || readOnly ? 'disabled' : (props.__leftIconVariant ?? 'subtle')}
          />
        </span>
      )}
      <input
        {...attributes}
        ref={useMergeRefs(input, ref)}
        className={clsx(
          attributes.className,
          leftIcon && styles['with-icon-left'],
          rightIcon && styles['with-icon-right'],
          props.__noBorderRadius && styles['no-border-radius'],
        )}
        type={type === 'visualSearch' ? 'text' : type}
        step={props.step}
        inputMode={props.inputMode}
        aria-required={props.ariaRequired || undefined}
        onChange={({ target }) => changeTo(target.value)}
        onBlur={({ relatedTarget }: FocusEvent) => {
          // This handler replaces the one that came with `attributes`, so the owner's `onBlur`
          // would not run without this call. The second report adds the element that gets the
          // focus, or null if there is none.
          attributes.onBlur();
          emitEvent(props.__onBlurWithDetail, { relatedTarget });
        }}
        // Scrolling past the field must not change its number.
        onWheel={type === 'number' ? () => input.current?.blur() : undefined}
        {...props.__nativeAttributes}
      />
      {rightIcon && (
        <span
          className={styles['icon-right']}
          {...(rightIcon === 'close' && analyticsMetadataAttributes({ action: 'clearInput' }))}
        >
          <InternalButton
            variant="inline-icon"
            formAction="none"
            iconName={rightIcon}
            ariaLabel={i18n('clearAriaLabel', props.clearAriaLabel)}
            disabled={disabled}
            onClick={props.__onRightIconClick ?? (isSearch ? clear : undefined)}
          />
        </span>
      )}
    </div>
  );
}
