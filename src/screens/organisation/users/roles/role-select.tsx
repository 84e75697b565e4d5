/*
 * Offers the listed roles in a select and reports the name of the one picked; the caller keeps the
 * choice and decides which options are closed.
 */
import { useTranslation } from 'react-i18next';
import type { AccessRoleName } from '#src/model/enumerations';
import { ResponsiveSelect } from '#src/widgets/fields/responsive-select';
import { useRoles } from './use-roles';

interface RoleSelectProps {
  role: AccessRoleName | undefined;
  onChange: (role: AccessRoleName) => void;
  isRoleDisabled: (role: AccessRoleName) => boolean;
  disabled?: boolean;
  invalid?: boolean;
  ariaLabel?: string;
  'data-cy': string;
}

export function RoleSelect({ role, onChange, isRoleDisabled, ...props }: RoleSelectProps) {
  const { t } = useTranslation();
  // The selected option is found among these by value. With no role chosen, or one that isn't
  // listed, it is null.
  const options = useRoles().roleOptions(isRoleDisabled);
  return (
    <ResponsiveSelect
      {...props}
      expandToViewport
      placeholder={t('user.add.placeholder.role')}
      options={options}
      selectedOption={options.find(({ value }) => value === role) ?? null}
      onChange={({ detail }) => onChange(detail.selectedOption.value)}
    />
  );
}
