import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { ResponsiveInput } from '#src/widgets/fields/responsive-input';

interface NameFieldProps {
  label: string;
  description: string;
  constraintText?: string;
  value: string;
  disabled?: boolean;
  onChange: (name: string) => void;
}

/** The name of a level or a location. Whether it will do is left to the service. */
export function NameField({ value, disabled, onChange, ...texts }: NameFieldProps) {
  return (
    <ResponsiveFormField {...texts} stretch>
      <ResponsiveInput
        data-cy="name-edit-input"
        autoFocus
        value={value}
        disabled={disabled}
        onChange={({ detail }) => onChange(detail.value)}
      />
    </ResponsiveFormField>
  );
}
