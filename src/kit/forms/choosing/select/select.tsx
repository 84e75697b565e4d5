import { useMemo } from 'react';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import {
  getExternalProps,
  type InternalRootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { DropdownOption } from '../options/dropdown-option';
import type { SelectOption } from '../options/option-model';
import { type BaseSelectProps, SelectBody } from './select-body';
import { SELECT_TRIGGER_SELECTOR } from './select-trigger';

export interface SelectProps<Option extends SelectOption = SelectOption> extends BaseSelectProps<Option> {
  /** The owner keeps it. */
  selectedOption?: SelectOption | null;
  /** "option" shows the selection as the list does, with icon, description and tags. */
  triggerVariant?: 'label' | 'option';
  /** A label within the trigger, where there is no room for a form field. */
  inlineLabelText?: string;
  onChange?: ComponentEventHandler<{ selectedOption: Option }>;
}

/** Lets the user choose one option from a list that drops down. */
export function Select<Option extends SelectOption = SelectOption>(props: SelectProps<Option>) {
  const {
    autoFocus,
    expandToViewport,
    filteringType = 'none',
    triggerVariant = 'label',
    virtualScroll,
  } = props;
  const registration = useComponentRegistration('Select', {
    props: { autoFocus, expandToViewport, filteringType, triggerVariant, virtualScroll },
  });
  return (
    <InternalSelect
      {...getExternalProps(props)}
      {...registration}
      {...analyticsMetadataAttributes({
        component: {
          name: 'kelvraui.Select',
          label: SELECT_TRIGGER_SELECTOR,
          properties: { disabled: String(Boolean(props.disabled)) },
        },
      })}
    />
  );
}
setDisplayName(Select, 'Select');

interface InternalSelectProps<Option extends SelectOption> extends SelectProps<Option>, InternalRootProps {
  /** The kind of token of the property filter in which it stands. */
  __inFilteringToken?: 'root' | 'nested';
}

export function InternalSelect<Option extends SelectOption = SelectOption>({
  selectedOption,
  triggerVariant = 'label',
  onChange,
  __inFilteringToken,
  ...props
}: InternalSelectProps<Option>) {
  const selectedOptions = useMemo(() => (selectedOption ? [selectedOption] : []), [selectedOption]);
  return (
    <SelectBody
      {...props}
      selectedOptions={selectedOptions}
      inFilteringToken={Boolean(__inFilteringToken)}
      // Headers can't be chosen here, so it is one of the owner's options.
      onChoose={(option) => emitEvent(onChange, { selectedOption: option as Option })}
      triggerContent={
        selectedOption &&
        (triggerVariant === 'option' ? (
          <DropdownOption option={{ ...selectedOption, disabled: props.disabled }} triggerVariant />
        ) : (
          <span lang={selectedOption.lang}>{selectedOption.label || selectedOption.value}</span>
        ))
      }
    />
  );
}
