/*
 * Renders a list of items as radio buttons that share one name and one chosen value. The value
 * comes from the owner, and a click in a button goes through `onChange` straight back to the
 * owner, so the group keeps no choice itself. The group's ref leads to a single button, picked by
 * `useRadioGroupFocus`. The ARIA attributes come from a hook of their own, which other groups
 * built on radio buttons can share.
 */
import type { ReactNode, Ref } from 'react';
import { useFormFieldContext } from '#src/kit/core/contexts/form-field';
import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import {
  getExternalProps,
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { RadioButton } from './radio-button';
import { useRadioGroupFocus } from './use-radio-group-focus';

export interface RadioGroupItem {
  /**
   * Must be unique within the group: it is the React key, and each item whose value equals that of
   * the group is drawn as chosen.
   */
  value: string;
  label: ReactNode;
  description?: ReactNode;
  disabled?: boolean;
  controlId?: string;
}

export interface RadioGroupProps extends RootProps {
  ref?: Ref<Focusable>;
  /**
   * With null, or a value that no item has, no button is on and the group's ref leads to the first
   * item.
   */
  value: string | null;
  items?: readonly RadioGroupItem[];
  /**
   * The browser treats radio buttons of one name in a form as one group, so two groups shouldn't
   * share it. If it is missing or empty, a generated name is used.
   */
  name?: string;
  readOnly?: boolean;
  ariaRequired?: boolean;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  ariaControls?: string;
  onChange?: ComponentEventHandler<{ value: string }>;
}

export function RadioGroup(props: RadioGroupProps) {
  const registration = useComponentRegistration('RadioGroup');
  return (
    <InternalRadioGroup
      {...getExternalProps(props)}
      {...registration}
      {...analyticsMetadataAttributes({
        component: { name: 'kelvraui.RadioGroup', label: { root: 'self' } },
      })}
    />
  );
}
setDisplayName(RadioGroup, 'RadioGroup');

export function InternalRadioGroup({ __internalRootRef, ...props }: RadioGroupProps & InternalRootProps) {
  const { items = [], value, readOnly = false, onChange } = props;
  const ownName = usePrefixedId('kelvraui-radio-');
  // Only the button at `focusIndex` gets the ref. For no items the index is 0 but no button is
  // there, so the ref stays empty.
  const [focusRef, focusIndex] = useRadioGroupFocus(props.ref, items, value);
  return (
    <div {...pickRootProps(props)} {...useRadioGroupAttributes(props)} ref={__internalRootRef}>
      {items.map((item, index) => (
        <RadioButton
          key={item.value}
          ref={index === focusIndex ? focusRef : undefined}
          {...item}
          name={props.name || ownName}
          checked={item.value === value}
          readOnly={readOnly}
          onChange={onChange}
          {...(!item.disabled &&
            !readOnly &&
            analyticsMetadataAttributes({ detail: { position: `${index + 1}`, value: item.value } }))}
        />
      ))}
    </div>
  );
}

/** What tells assistive technology about a group, however its radio buttons are drawn. */
export function useRadioGroupAttributes(props: RadioGroupProps) {
  // Takes the label and description ids through the form field context, so a surrounding field can
  // name the group.
  const { ariaLabelledby, ariaDescribedby } = useFormFieldContext(props);
  return {
    role: 'radiogroup',
    'aria-label': props.ariaLabel,
    'aria-labelledby': ariaLabelledby,
    'aria-describedby': ariaDescribedby,
    'aria-required': props.ariaRequired,
    'aria-readonly': props.readOnly || undefined,
    'aria-controls': props.ariaControls,
  };
}
