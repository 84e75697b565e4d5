import { useTranslation } from 'react-i18next';
import type { InputProps } from '#src/kit/forms/text/input/input';
import { isValidName60 } from '#src/shared/names-and-ids';
import { QrCodeInput } from './qr-code-input';
import { ResponsiveFormField } from './responsive-form-field';
import { ResponsiveInput } from './responsive-input';

interface DisplayNameFieldProps extends Pick<InputProps, 'placeholder' | 'disabled'> {
  label: string;
  description?: string;
  value: string;
  onChange: (name: string) => void;
  /** The name may be read from a code on the machine. */
  isScannable?: boolean;
  'data-cy'?: string;
}

/** The first field of a dialog that names something. Marks a name that the service would refuse. */
export function DisplayNameField({
  label,
  description,
  onChange,
  isScannable = false,
  ...props
}: DisplayNameFieldProps) {
  const { t } = useTranslation();
  const invalid = props.value !== '' && !isValidName60(props.value);
  const input = { ...props, autoFocus: true, invalid };
  return (
    <ResponsiveFormField
      label={label}
      description={description}
      constraintText={!invalid && t('common.display_name_hint_text')}
      errorText={invalid && t('common.invalid_text', { number: 60 })}
    >
      {isScannable ? (
        <QrCodeInput {...input} onChange={onChange} />
      ) : (
        <ResponsiveInput {...input} onChange={({ detail }) => onChange(detail.value)} />
      )}
    </ResponsiveFormField>
  );
}
