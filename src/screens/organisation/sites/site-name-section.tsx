/*
 * A form section with one text field for a name, checked while the user types; the text itself is
 * kept by the form around it.
 */
import { useTranslation } from 'react-i18next';
import { isValidName60 } from '#src/shared/names-and-ids';
import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { ResponsiveInput } from '#src/widgets/fields/responsive-input';
import { FormSection } from '#src/widgets/panels/form-section';

interface SiteNameSectionProps {
  description: string;
  label: string;
  placeholder?: string;
  value: string;
  disabled: boolean;
  onChange: (name: string) => void;
}

/**
 * `onChange` is kept out of `input`, as the field reports an event and the form wants the plain
 * text.
 */
export function SiteNameSection({ description, label, onChange, ...input }: SiteNameSectionProps) {
  const { t } = useTranslation();
  // A blank field shows no error; whether a blank name may be saved is left to the form.
  const isInvalid = input.value !== '' && !isValidName60(input.value);
  return (
    <FormSection label={description}>
      <ResponsiveFormField
        label={label}
        errorText={isInvalid && t('common.invalid_text', { number: 60 })}
        stretch
      >
        <ResponsiveInput
          {...input}
          data-cy="site-name-input"
          autoFocus
          onChange={({ detail }) => onChange(detail.value)}
        />
      </ResponsiveFormField>
    </FormSection>
  );
}
