import type { AccessRoleName } from '#src/model/enumerations';
import { ancestorLocationIds } from '#src/model/location-tree';
import type { LocationRecord, PolicyRecord, UserRecord } from '#src/model/records';
import { compareRoleNames } from '#src/model/roles-and-policies';
import type { User } from '#src/model/wire-records';

/** The most privileged role that a user holds above a location, and therefore also there. */
export function inheritedRole(
  user: UserRecord,
  location: Pick<LocationRecord, 'Id'>,
  locationsById: Record<string, LocationRecord>,
): AccessRoleName | undefined {
  const [nearest, ...others] = rolesAbove(user, location.Id, locationsById);
  return others.reduce((best, role) => (best && compareRoleNames(best, role) > 0 ? role : best), nearest);
}

/** The role at the first location above that gives the user one, even if one further up gives more. */
export function nearestInheritedRole(
  user: UserRecord,
  location: Pick<LocationRecord, 'Id'>,
  locationsById: Record<string, LocationRecord>,
): AccessRoleName | undefined {
  return rolesAbove(user, location.Id, locationsById)[0];
}

function rolesAbove(user: UserRecord, locationId: string, locationsById: Record<string, LocationRecord>) {
  return [...ancestorLocationIds(locationId, locationsById)].flatMap((id) => roleAt(user, id) ?? []);
}

/** The role that was given at the location itself. */
export function roleAt(user: UserRecord | undefined, locationId: string): AccessRoleName | undefined {
  return user?.PoliciesByLocationId[locationId]?.QuesselRoleName;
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

/** A record shows the strongest role at a location. Whether another comes out when that goes, only the service knows. */
export function mayHideRole({ QuesselRoleNames }: UserRecord): boolean {
  return QuesselRoleNames.length > 1;
}
