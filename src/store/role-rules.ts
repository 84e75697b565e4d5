import type { AccessRoleName } from '../model/enumerations';
import { ancestorLocationIds } from '../model/location-tree';
import type { LocationRecord, PolicyRecord, UserRecord } from '../model/records';
import { compareRoleNames } from '../model/roles-and-policies';
import type { User } from '../model/wire-records';

/** The most privileged role that a user holds above a location, and therefore also there. */
export function inheritedRole(
  user: UserRecord,
  location: Pick<LocationRecord, 'Id'>,
  locationsById: Record<string, LocationRecord>,
): AccessRoleName | undefined {
  const ancestors = [...ancestorLocationIds(location.Id, locationsById)];
  const roles = ancestors.flatMap((id) => user.PoliciesByLocationId[id]?.QuesselRoleName ?? []);
  const [nearest, ...others] = roles;
  return others.reduce((best, role) => (best && compareRoleNames(best, role) > 0 ? role : best), nearest);
}

/** Whether a user is shown with a role at any location. */
export function isRoleInUse(role: AccessRoleName, policies: UserRecord['PoliciesByLocationId']): boolean {
  return Object.values(policies).some((policy) => policy?.QuesselRoleName === role);
}

export function hasRoleAtLocation(
  policies: PolicyRecord[],
  role: AccessRoleName,
  locationId: string,
  user: User | undefined,
): boolean {
  return policies.some(
    ({ LocationId, QuesselRoleName, User }) =>
      user && User?.Name === user.Name && LocationId === locationId && QuesselRoleName === role,
  );
}
