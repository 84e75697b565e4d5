import type { TFunction } from 'i18next';
import { AccessRoleName } from '#src/model/enumerations';
import type { AccessRole } from '#src/model/wire-records';
import { lookupTable } from '#src/shared/lookup-table';

const roleLabelKeys: Partial<Record<string, string>> = lookupTable({
  [AccessRoleName.ADMIN]: 'user.roles.reliability_manager',
  [AccessRoleName.TECHNICIAN]: 'user.roles.maintenance_technician',
  [AccessRoleName.VIEWER]: 'user.roles.viewer',
});

/** Empty for a role that the program doesn't know. */
export function roleLabel(role: AccessRole, t: TFunction): string {
  const key = roleLabelKeys[role.Name];
  return key ? t(key, { defaultValue: role.DisplayName }) : '';
}

/** Empty for a role that the service hasn't listed. */
export function roleDisplayName(name: AccessRoleName | undefined, roles: AccessRole[], t: TFunction): string {
  const role = roles.find(({ Name }) => Name === name);
  return role ? roleLabel(role, t) : '';
}
