/*
 * Puts a native checkbox input and its drawing into the common switch row and reports what a click
 * asks for. The state belongs to the owner: a click on the row, or the click that the space key
 * causes on the input, runs `onClick`, which emits the next state, and the display changes once
 * new props arrive. `Checkbox` is the public shell that adds registration and analytics, while
 * `InternalCheckbox` does the work and also takes a tab index and an outline.
 */
import { type ReactNode, type Ref, useContext, useEffect, useRef } from 'react';
import { useFormFieldContext } from '#src/kit/core/contexts/form-field';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { useRovingFocus } from '#src/kit/core/focus/roving-focus';
import { type Focusable, useFocusForwarding } from '#src/kit/core/hooks/use-refs';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { KitBuildContext } from '#src/kit/core/registration/kit-build';
import {
  getExternalProps,
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { AbstractSwitch } from '../abstract-switch';
import { CheckboxIcon } from './checkbox-icon';

export interface CheckboxProps extends RootProps {
  ref?: Ref<Focusable>;
  checked: boolean;
  /** Neither on nor off, as for a list of which only some items are chosen. The next click turns it on. */
  indeterminate?: boolean;
  /** The label. */
  children?: ReactNode;
  description?: ReactNode;
  name?: string;
  controlId?: string;
  disabled?: boolean;
  readOnly?: boolean;
  ariaRequired?: boolean;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  ariaControls?: string;
  /**
   * `indeterminate` can only be false here, since a click settles on either on or off.
   */
  onChange?: ComponentEventHandler<{ checked: boolean; indeterminate: false }>;
  onFocus?: ComponentEventHandler;
  onBlur?: ComponentEventHandler;
}

export function Checkbox(props: CheckboxProps) {
  const registration = useComponentRegistration('Checkbox');
  // The registration is spread after the caller's props, so on a clash its entries win.
  return (
    <InternalCheckbox {...getExternalProps(props)} {...registration} __injectAnalyticsComponentMetadata />
  );
}
setDisplayName(Checkbox, 'Checkbox');

interface InternalCheckboxProps extends CheckboxProps, InternalRootProps {
  tabIndex?: number;
  showOutline?: boolean;
  __injectAnalyticsComponentMetadata?: boolean;
}

export function InternalCheckbox({
  ref,
  checked,
  indeterminate = false,
  children,
  description,
  name,
  controlId,
  disabled = false,
  readOnly = false,
  ariaRequired = false,
  ariaLabel,
  ariaControls,
  tabIndex,
  showOutline,
  onChange,
  onFocus,
  onBlur,
  __injectAnalyticsComponentMetadata = false,
  __internalRootRef,
  ...props
}: InternalCheckboxProps) {
  const input = useRef<HTMLInputElement>(null);
  useFocusForwarding(ref, input);
  const rovingFocus = useRovingFocus(input, { tabIndex });
  // `ariaLabelledby` and `ariaDescribedby` stay in `props` so that they reach this call.
  // `controlId` has been taken out above, and no id is read from the result, so the input doesn't
  // adopt the id of a surrounding field.
  const { ariaLabelledby, ariaDescribedby } = useFormFieldContext(props);
  const { reduced } = useContext(KitBuildContext);
  // An indeterminate checkbox goes on even if `checked` is true; otherwise the value flips, so
  // checked gives false and unchecked gives true.
  const next = indeterminate || !checked;

  // HTML has no attribute for this state, so it has to be set on the element itself. The effect
  // runs only when the prop changes, which is why the input's `onChange` must restore the state
  // after a click.
  useEffect(() => {
    if (input.current) input.current.indeterminate = indeterminate;
  }, [indeterminate]);

  return (
    <AbstractSwitch
      {...pickRootProps(props)}
      {...(!reduced &&
        analyticsMetadataAttributes({
          ...(!disabled && !readOnly && { detail: { selected: `${next}` } }),
          ...(__injectAnalyticsComponentMetadata && {
            component: { name: 'kelvraui.Checkbox', label: { root: 'self' } },
          }),
        }))}
      __internalRootRef={__internalRootRef}
      controlId={controlId}
      label={children}
      description={description}
      descriptionBottomPadding
      disabled={disabled}
      readOnly={readOnly}
      ariaLabel={ariaLabel}
      ariaLabelledby={ariaLabelledby}
      ariaDescribedby={ariaDescribedby}
      ariaControls={ariaControls}
      showOutline={showOutline}
      onClick={() => {
        // The click may have hit the label or the empty part of the row, which wouldn't focus the
        // input by itself.
        input.current?.focus();
        emitEvent(onChange, { checked: next, indeterminate: false });
      }}
      styledControl={
        <CheckboxIcon
          checked={checked}
          indeterminate={indeterminate}
          disabled={disabled}
          readOnly={readOnly}
        />
      }
      nativeControl={(attributes) => (
        <input
          {...attributes}
          ref={input}
          type="checkbox"
          name={name}
          checked={checked}
          aria-required={ariaRequired || undefined}
          tabIndex={rovingFocus.tabIndex}
          // The browser has just reset it, whatever the owner will make of the click.
          onChange={({ currentTarget }) => {
            // If the owner keeps `indeterminate` true, or the row ignores the click because it is
            // read-only, the prop stays the same and the effect above doesn't run again. Without
            // this line the input would then differ from its drawing.
            currentTarget.indeterminate = indeterminate;
          }}
          onFocus={() => emitEvent(onFocus, null)}
          onBlur={() => emitEvent(onBlur, null)}
        />
      )}
    />
  );
}
