import type { AccessRoleName } from '#src/model/enumerations';
import { toLocationId, toSitePath } from '#src/model/identifiers';
import { associationToPolicyRecord, toAccessAssociationRecord } from '#src/model/record-converters';
import type { UserRecord } from '#src/model/records';
import { compareRoleNames } from '#src/model/roles-and-policies';
import type { AccessAssociation, User } from '#src/model/wire-records';
import { beginSequence, runRequestsInSequence } from '#src/service/request-handle';
import {
  deleteAssociationRequest,
  listAssociationsRequest,
  updateAssociationRequest,
} from '#src/service/requests/users';
import { hasRoleAtLocation } from '#src/store/role-rules';
import { toUserRecords } from '#src/store/slices/users';

/**
 * What one user holds at a location. A list may not have come to all of it yet, and shows the strongest role alone:
 * nothing is offered, changed or taken away by what a list says.
 */
export interface HeldRoles {
  /** The roles that were given at the location itself. */
  here: AccessAssociation[];
  /** The user as a list would show them, with the roles above the location. */
  record: UserRecord | undefined;
}

export const noHeldRoles: HeldRoles = { here: [], record: undefined };

export function heldRolesRequest({ UserName, locationId }: { UserName: User['Name']; locationId: string }) {
  return listAssociationsRequest({ UserName, SitePath: toSitePath(locationId), IncludeInherited: true });
}

export function toHeldRoles(associations: AccessAssociation[], locationId: string): HeldRoles {
  return {
    here: rolesGivenAt(associations, locationId),
    record: Object.values(toUserRecords(associations.map(toAccessAssociationRecord)))[0],
  };
}

export function rolesGivenAt(associations: AccessAssociation[], locationId: string): AccessAssociation[] {
  return associations.filter(({ SitePath }) => toLocationId(SitePath) === locationId);
}

/**
 * Gives a user another role at a location. Of the others that they hold there, those that allow more than the new one
 * go first: left behind, they would go on allowing it.
 */
export function changeRoleRequest(
  current: AccessAssociation,
  NewAccessRoleName: AccessRoleName,
  here: AccessAssociation[],
) {
  const stronger = here.filter(
    ({ AccessRoleName }) =>
      AccessRoleName !== current.AccessRoleName && compareRoleNames(NewAccessRoleName, AccessRoleName) > 0,
  );
  return {
    async doRequest(sendNext = beginSequence()) {
      if (stronger.length > 0) {
        const { User, AccessRoleName, SitePath } = current;
        const locationId = toLocationId(SitePath);
        const { data } = await sendNext(heldRolesRequest({ UserName: User?.Name, locationId }));
        // Once somebody else has taken the current role away, its change is refused: the others are all that is left.
        if (isRoleHeld(data.AccessAssociationList, AccessRoleName, locationId, User)) {
          await runRequestsInSequence(deleteAssociationRequest, stronger, sendNext);
        }
      }
      return sendNext(updateAssociationRequest({ AccessAssociation: current, NewAccessRoleName }));
    },
  };
}

export function isRoleHeld(
  held: AccessAssociation[],
  role: AccessRoleName,
  locationId: string,
  user: User | undefined,
): boolean {
  return hasRoleAtLocation(held.map(associationToPolicyRecord), role, locationId, user);
}
