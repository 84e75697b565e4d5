import { useRef, useState } from 'react';
import type { AccessRoleName } from '#src/model/enumerations';
import { toSitePath } from '#src/model/identifiers';
import { toAccessAssociationRecord } from '#src/model/record-converters';
import type { UserRecord } from '#src/model/records';
import { userPolicyAtLocation } from '#src/model/roles-and-policies';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { useRequest } from '#src/service/hooks/use-request';
import { ignoreFailure } from '#src/service/ignore-failure';
import {
  createAssociationRequest,
  deleteAssociationRequest,
  listAssociationsRequest,
  updateAssociationRequest,
} from '#src/service/requests/users';
import { useEventCallback } from '#src/shared/use-event-callback';
import { mayHideRole, roleAt } from '#src/store/role-rules';
import { addUsers, replaceUser } from '#src/store/slices/users';
import { useAppDispatch } from '#src/store/store';
import { showEmailNotice } from '../invitation/show-email-notice';

export type PermissionChoice = AccessRoleName | 'REMOVE';

export interface EditedUser {
  userAndPolicies: UserRecord;
  /** The user has no role anywhere. */
  isNewUser: boolean;
  setIsSubmitting: (isSubmitting: boolean) => void;
}

/** Gives, changes and takes away one user's roles, one location at a time. */
export function usePermissionChange({ userAndPolicies: user, isNewUser, setIsSubmitting }: EditedUser) {
  const dispatch = useAppDispatch();
  const [failure, setFailure] = useState<{ locationId: string; choice: PermissionChoice }>();
  const isInvited = useRef(false);

  const lookUp = useRequest(listAssociationsRequest);
  const readRoles = useEventCallback(() => {
    lookUp
      .doRequest({ UserName: user.Name })
      .then(({ AccessAssociationList, NextToken }) => {
        const accessAssociations = AccessAssociationList.map(toAccessAssociationRecord);
        dispatch(
          NextToken ? addUsers({ accessAssociations }) : replaceUser({ userId: user.Id, accessAssociations }),
        );
      })
      .catch(ignoreFailure);
  });
  // The list may be old, and the user's roles on pages of it that were never loaded.
  useAutoRefresh(readRoles, { autoRefresh: false });

  /** Rejects when the service refuses, which keeps the cell's editor open. */
  async function change(locationId: string, choice: PermissionChoice) {
    setFailure(undefined);
    const request = toRequest(user, locationId, choice);
    if (!request) return;
    // The look-up's answer would be from before this change.
    lookUp.cancel();
    setIsSubmitting(true);
    try {
      await request.doRequest();
      if (isNewUser && !isInvited.current) showEmailNotice(user.Email);
      isInvited.current = true;
      if (choice === 'REMOVE' && mayHideRole(user)) readRoles();
    } catch (error) {
      setFailure({ locationId, choice });
      readRoles();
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
function toRequest(user: UserRecord, locationId: string, choice: PermissionChoice) {
  const current = userPolicyAtLocation(locationId, user);
  if (choice === 'REMOVE') return current && deleteAssociationRequest(current);
  if (choice === current?.AccessRoleName) return undefined;
  if (current) return updateAssociationRequest({ AccessAssociation: current, NewAccessRoleName: choice });
  const { Name, DisplayName, Id, Email } = user;
  return createAssociationRequest({
    User: { Name, DisplayName, Id, Email },
    AccessRoleName: choice,
    SitePath: toSitePath(locationId),
  });
}
