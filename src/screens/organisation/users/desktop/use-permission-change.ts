import { useRef, useState } from 'react';
import type { AccessRoleName } from '#src/model/enumerations';
import { toSitePath } from '#src/model/identifiers';
import type { UserRecord } from '#src/model/records';
import { userPolicyAtLocation } from '#src/model/roles-and-policies';
import type { AccessAssociation } from '#src/model/wire-records';
import { beginSequence } from '#src/service/request-handle';
import { createAssociationRequest, deleteAssociationRequest } from '#src/service/requests/users';
import { roleAt } from '#src/store/role-rules';
import { showEmailNotice } from '../invitation/show-email-notice';
import { changeRoleRequest, rolesGivenAt } from '../roles/held-roles';
import type { RolesOfUser } from './use-roles-of-user';

export type PermissionChoice = AccessRoleName | 'REMOVE';

export interface EditedUser {
  userAndPolicies: UserRecord;
  /** The user has no role anywhere. */
  isNewUser: boolean;
  setIsSubmitting: (isSubmitting: boolean) => void;
}

/** Gives, changes and takes away one user's roles, one location at a time. */
export function usePermissionChange(
  { userAndPolicies: user, isNewUser, setIsSubmitting }: EditedUser,
  { held = [], readSaved, readAgain, cancel }: RolesOfUser,
) {
  const [failure, setFailure] = useState<{ locationId: string; choice: PermissionChoice }>();
  const isInvited = useRef(false);

  /** Rejects when the service refuses, which keeps the cell's editor open. */
  async function change(locationId: string, choice: PermissionChoice) {
    setFailure(undefined);
    const request = toRequest(user, locationId, choice, held);
    if (!request) return;
    // An answer that is on its way would be from before this change.
    cancel();
    setIsSubmitting(true);
    try {
      await beginSequence()(request);
      if (isNewUser && !isInvited.current) showEmailNotice(user.Email);
      isInvited.current = true;
      const to = choice === 'REMOVE' ? undefined : choice;
      // Another role may have come out from behind the one that went.
      await readSaved({ locationId, from: roleAt(user, locationId), to }).catch(readAgain);
    } catch (error) {
      setFailure({ locationId, choice });
      readAgain();
      throw error;
    } finally {
      setIsSubmitting(false);
    }
  }

  // A change whose answer got lost may have been made all the same.
  const hasFailed = failure && (roleAt(user, failure.locationId) ?? 'REMOVE') !== failure.choice;
  return { change, failedLocationId: hasFailed ? failure.locationId : undefined };
}

/** No request where the choice is what holds already. */
function toRequest(
  user: UserRecord,
  locationId: string,
  choice: PermissionChoice,
  held: AccessAssociation[],
) {
  const current = userPolicyAtLocation(locationId, user);
  if (choice === 'REMOVE') return current && deleteAssociationRequest(current);
  if (choice === current?.AccessRoleName) return undefined;
  if (current) return changeRoleRequest(current, choice, rolesGivenAt(held, locationId));
  const { Name, DisplayName, Id, Email } = user;
  return createAssociationRequest({
    User: { Name, DisplayName, Id, Email },
    AccessRoleName: choice,
    SitePath: toSitePath(locationId),
  });
}
