import { AccessRoleName } from './enumerations';
import { toSitePath } from './identifiers';
import type { PolicyRecord, UserRecord } from './records';
import type { AccessAssociation, AccessAssociationRequest, AccessRole, User } from './wire-records';

/** A policy in the form from which requests about it are made. */
export interface QuesselPolicy extends Omit<PolicyRecord, 'Id' | 'LocationId'> {
  SitePath: string;
}

/** The smaller number is the more privileged role. */
export const roleOrder: Record<AccessRoleName, number> = {
  [AccessRoleName.ADMIN]: 1,
  [AccessRoleName.TECHNICIAN]: 2,
  [AccessRoleName.VIEWER]: 3,
};

/**
 * Above 0: the first role is the less privileged one. A role that the program doesn't know gives -1, whichever
 * side it stands on.
 */
export function compareRoleNames(first: AccessRoleName, second: AccessRoleName): number {
  const difference = roleOrder[first] - roleOrder[second];
  return Number.isNaN(difference) ? -1 : difference;
}

export function compareRoles(first: AccessRole, second: AccessRole): number {
  return compareRoleNames(first.Name, second.Name);
}

export function toQuesselPolicy({ LocationId, Id: _, ...policy }: PolicyRecord): QuesselPolicy {
  return { ...policy, SitePath: toSitePath(LocationId) };
}

export function toQuesselPolicyWithPath(record: PolicyRecord): QuesselPolicy & { Path: string } {
  const policy = toQuesselPolicy(record);
  return {
    ...policy,
    Path: `${policy.SitePath}/${policy.QuesselRoleName}/${policy.User?.Name ?? ''}`,
  };
}

export function quesselPolicyToAccessAssociation(policy: QuesselPolicy): AccessAssociationRequest {
  return {
    SitePath: policy.SitePath,
    UserName: policy.User?.Name ?? '',
    AccessRoleName: policy.QuesselRoleName,
  };
}

/** What the dialogs of one user at one location work with. */
export interface AccessAssociationView extends AccessAssociation {
  User: User;
  UserName?: string;
  UserDisplayName?: string;
}

export function userPolicyAtLocation(
  locationId: string,
  user: UserRecord | undefined,
): AccessAssociationView | undefined {
  const policy = user?.PoliciesByLocationId[locationId];
  if (!policy) return undefined;
  const { Name, DisplayName, Id, Email } = user;
  return {
    AccessRoleName: policy.QuesselRoleName,
    SitePath: toSitePath(locationId),
    User: { Name, DisplayName, Id, Email },
    UserDisplayName: DisplayName,
    UserName: Name,
  };
}
