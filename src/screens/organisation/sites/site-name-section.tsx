import { isValidName60 } from '../../../shared/names-and-ids';
import { ResponsiveFormField } from '../../../widgets/fields/responsive-form-field';
import { ResponsiveInput } from '../../../widgets/fields/responsive-input';
import { FormSection } from '../../../widgets/panels/form-section';

interface SiteNameSectionProps {
  description: string;
  label: string;
  placeholder?: string;
  value: string;
  disabled: boolean;
  onChange: (name: string) => void;
}

export function SiteNameSection({ description, label, onChange, ...input }: SiteNameSectionProps) {
  return (
    <FormSection label={description}>
      <ResponsiveFormField label={label} stretch>
        <ResponsiveInput
          {...input}
          data-cy="site-name-input"
          autoFocus
          invalid={input.value !== '' && !isValidName60(input.value)}
          onChange={({ detail }) => onChange(detail.value)}
        />
      </ResponsiveFormField>
    </FormSection>
  );
}
