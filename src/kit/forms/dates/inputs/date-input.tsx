/*
 * Puts a date mask on a text field and translates on both sides of it: dashes become slashes on
 * the way in, and slashes become dashes on the way out. Unfinished text is reported too, so a
 * parent may receive 2024-0.
 */
import { emitEvent } from '#src/kit/core/events/component-event';
import { type InternalRootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import type { Granularity } from '../texts/iso-texts';
import { type MaskedControlProps, MaskedInput } from './masked-input';
import { getDateMask } from './masks';

/** The value is YYYY-MM-DD, or as much of it as has been typed. It is shown with slashes. */
export interface DateInputProps extends MaskedControlProps {
  /**
   * With month, the mask ends after the month and the value is YYYY-MM.
   */
  granularity?: Granularity;
}

export function DateInput(props: DateInputProps) {
  const { autoFocus, readOnly } = props;
  const registration = useComponentRegistration('DateInput', { props: { autoFocus, readOnly } });
  return <InternalDateInput {...props} {...registration} />;
}
setDisplayName(DateInput, 'DateInput');

/**
 * Does no registration of its own, so that the date picker can build on it without registering a
 * second component.
 */
export function InternalDateInput({
  value,
  granularity = 'day',
  onChange,
  ...props
}: DateInputProps & InternalRootProps) {
  return (
    <MaskedInput
      {...props}
      value={value?.replaceAll('-', '/')}
      mask={getDateMask(granularity)}
      autofix
      autoComplete={false}
      disableBrowserAutocorrect
      onChange={({ detail }) => emitEvent(onChange, { value: detail.value.replaceAll('/', '-') })}
    />
  );
}
