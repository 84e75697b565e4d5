/*
 * Turns a time format and a choice of 12 or 24 hours into a mask, and leaves the typing to the
 * masked input. The outer component registers itself and passes all it was given to the inner one,
 * which other parts of the kit use directly.
 */
import { type InternalRootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import type { TimeFormat } from '../texts/date-labels';
import { type MaskedControlProps, MaskedInput } from './masked-input';
import { getTimeMask } from './masks';

export interface TimeInputProps extends MaskedControlProps {
  format?: TimeFormat;
  use24Hour?: boolean;
}

export function TimeInput({ format = 'hh:mm:ss', use24Hour = true, ...props }: TimeInputProps) {
  const { autoFocus, disableBrowserAutocorrect, readOnly } = props;
  const registration = useComponentRegistration('TimeInput', {
    props: { autoFocus, disableBrowserAutocorrect, format, readOnly, use24Hour },
  });
  return <InternalTimeInput format={format} use24Hour={use24Hour} {...props} {...registration} />;
}
setDisplayName(TimeInput, 'TimeInput');

export function InternalTimeInput({
  format = 'hh:mm:ss',
  use24Hour = true,
  ...props
}: TimeInputProps & InternalRootProps) {
  // The mask and the switched-off autocorrection stand behind the spread, so they win over
  // whatever the props carry.
  return <MaskedInput {...props} mask={getTimeMask(format, use24Hour)} disableBrowserAutocorrect />;
}
