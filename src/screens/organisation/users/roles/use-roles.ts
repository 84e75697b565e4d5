/*
 * Reads the roles from the store and turns them into translated labels and select options, in the
 * store's order.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { AccessRoleName } from '#src/model/enumerations';
import { useAppSelector } from '#src/store/store';
import { roleDisplayName, roleLabel } from './role-labels';

/** The roles that can be given, in the user's language. */
export function useRoles() {
  const { t } = useTranslation();
  const roles = useAppSelector((state) => state.roles);
  // Both functions keep their identity until the roles or the translation function change; which
  // options are disabled is worked out anew on each call of roleOptions.
  return useMemo(
    () => ({
      labelOf: (role: AccessRoleName | undefined) => roleDisplayName(role, roles, t),
      roleOptions: (isDisabled: (role: AccessRoleName) => boolean) =>
        roles.map((role) => ({
          value: role.Name,
          label: roleLabel(role, t),
          disabled: isDisabled(role.Name),
        })),
    }),
    [roles, t],
  );
}
