/*
 * Draws an on/off switch around a native checkbox, whose state stays with the owner. Toggle
 * registers the component and passes the props on to InternalToggle, which can also be drawn
 * without a registration of its own. A click in AbstractSwitch puts the focus on the input and
 * sends the owner an event with the opposite state; the drawing changes when the owner passes that
 * state back as checked.
 */
import { clsx } from 'clsx';
import { useRef } from 'react';
import { useFormFieldContext } from '#src/kit/core/contexts/form-field';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { useFocusForwarding } from '#src/kit/core/hooks/use-refs';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import {
  getExternalProps,
  type InternalRootProps,
  pickRootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { AbstractSwitch } from '../abstract-switch';
import type { CheckboxProps } from '../checkbox/checkbox';
import styles from './toggle.module.css';

export interface ToggleProps extends Omit<CheckboxProps, 'indeterminate' | 'ariaRequired' | 'onChange'> {
  onChange?: ComponentEventHandler<{ checked: boolean }>;
}

export function Toggle(props: ToggleProps) {
  const registration = useComponentRegistration('Toggle');
  // The registration comes after the caller's props, so it wins over one of the same name.
  return <InternalToggle {...getExternalProps(props)} {...registration} __injectAnalyticsComponentMetadata />;
}
setDisplayName(Toggle, 'Toggle');

interface InternalToggleProps extends ToggleProps, InternalRootProps {
  /**
   * Off unless Toggle itself is drawn, so an InternalToggle inside another component doesn't name
   * itself as a component in the analytics metadata.
   */
  __injectAnalyticsComponentMetadata?: boolean;
}

export function InternalToggle({
  ref,
  checked,
  children,
  description,
  name,
  controlId,
  disabled = false,
  readOnly = false,
  ariaLabel,
  ariaControls,
  onChange,
  onFocus,
  onBlur,
  __injectAnalyticsComponentMetadata = false,
  __internalRootRef,
  ...props
}: InternalToggleProps) {
  const input = useRef<HTMLInputElement>(null);
  useFocusForwarding(ref, input);
  const { ariaLabelledby, ariaDescribedby } = useFormFieldContext(props);
  // The metadata tells the state that a click would lead to, so a checked toggle gives 'false'. A
  // disabled or read-only one leaves it out.
  return (
    <AbstractSwitch
      {...pickRootProps(props)}
      {...analyticsMetadataAttributes({
        ...(!disabled && !readOnly && { detail: { selected: `${!checked}` } }),
        ...(__injectAnalyticsComponentMetadata && {
          component: { name: 'kelvraui.Toggle', label: { root: 'self' } },
        }),
      })}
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
      onClick={() => {
        input.current?.focus();
        // With checked left out this reports true.
        emitEvent(onChange, { checked: !checked });
      }}
      controlClassName={clsx(
        styles.control,
        checked && styles.checked,
        readOnly && styles.readonly,
        disabled && styles.disabled,
      )}
      styledControl={<div className={styles.handle} />}
      nativeControl={(attributes) => (
        <input
          {...attributes}
          ref={input}
          type="checkbox"
          name={name}
          checked={checked}
          onFocus={() => emitEvent(onFocus, null)}
          onBlur={() => emitEvent(onBlur, null)}
        />
      )}
    />
  );
}
