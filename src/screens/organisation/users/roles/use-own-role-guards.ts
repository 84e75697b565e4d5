import { useAccessRight } from '#src/access/use-access-right';
import { useRootLocation } from '#src/access/use-locations';
import { AccessRoleName } from '#src/model/enumerations';
import type { LocationRecord, PolicyRecord, UserRecord } from '#src/model/records';
import { inheritedRole, roleAt } from '#src/store/role-rules';
import { useAppSelector } from '#src/store/store';

/** Nobody may take away or lower their own administrator role, unless they have it from above as well. */
export function useIsSelfAdminLocked(): (user: UserRecord, location: Pick<LocationRecord, 'Id'>) => boolean {
  const ownName = useOwnName();
  const locationsById = useAppSelector(({ locations }) => locations.locationsById);
  return (user, location) =>
    user.Name === ownName &&
    roleAt(user, location.Id) === AccessRoleName.ADMIN &&
    inheritedRole(user, location, locationsById) !== AccessRoleName.ADMIN;
}

/** Locks a single policy likewise. A policy doesn't tell what its user holds above: the rights at the root do. */
export function useIsOwnAdminPolicy(): (policy: PolicyRecord) => boolean {
  const ownName = useOwnName();
  const rootId = useRootLocation()?.Id;
  const managesProject = useAccessRight('WRITE', 'QUESSEL_POLICY', { atRootLocation: true, isStrict: true });
  return ({ User, QuesselRoleName, LocationId }) =>
    User?.Name === ownName &&
    QuesselRoleName === AccessRoleName.ADMIN &&
    (LocationId === rootId || !managesProject);
}

export function useOwnName(): string | undefined {
  return useAppSelector(({ identity }) => identity.user?.Name);
}
