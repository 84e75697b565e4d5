/*
 * Removes users from a location by deleting the roles they were given there. The entry dialogs
 * turn policies or user records into associations, the one form that the shared dialog works with,
 * and supply the matching delete request. On confirmation the shared dialog looks up afresh what
 * each user holds, stops if that would cost somebody their own locked administrator role, and then
 * deletes what it found, one request after another. The lookups all come before the first
 * deletion, so a refusal leaves everything in place.
 */
import { useTranslation } from 'react-i18next';
import { useWriteDisabled } from '#src/access/use-access-right';
import { useHasLocationHierarchy } from '#src/access/use-has-location-hierarchy';
import { toLocationId, toSitePath } from '#src/model/identifiers';
import type { PolicyRecord } from '#src/model/records';
import { userPolicyAtLocation } from '#src/model/roles-and-policies';
import type { AccessAssociation, User } from '#src/model/wire-records';
import { useRefreshSuspension } from '#src/service/hooks/use-refresh-suspension';
import { type RequestHandle, runRequestsInSequence, type SendNext } from '#src/service/request-handle';
import { deleteAssociationRequest, deletePolicyRequest } from '#src/service/requests/users';
import { showError } from '#src/store/flash-messages';
import { deletePolicy } from '#src/store/slices/policies';
import { useAppDispatch } from '#src/store/store';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { heldRolesRequest, toHeldRoles } from '../roles/held-roles';
import { useIsSelfAdminLocked } from '../roles/use-own-role-guards';
import styles from '../users.module.css';
import type { PropsOf, RoleDialogProps } from './role-modal-props';

/**
 * Without a policy the list is empty, and the shared dialog then shows nothing.
 */
export function RemoveUserModal({ QuesselPolicy, User, ...props }: PropsOf<'deleteUser'>) {
  return <RemoveUsersModal {...props} user={User} policies={QuesselPolicy ? [QuesselPolicy] : []} />;
}

export function RemoveUsersModal({ policies, ...props }: PropsOf<'deleteUsers'> & { user?: User }) {
  const dispatch = useAppDispatch();
  // The list may begin anew, and would take the dialog along with its row.
  useRefreshSuspension();
  return (
    <RemoveUserDialog
      {...props}
      associations={policies.map(toAssociation)}
      toRequest={deletionOfPolicy}
      onSuccess={() => {
        // Somebody may have changed a role since it was listed: then it was another one that has been removed.
        for (const policy of policies) dispatch(deletePolicy({ policy }));
      }}
    />
  );
}

export function DeleteUserV2Modal({ UserAndPolicies: user, LocationId, ...props }: PropsOf<'deleteUserV2'>) {
  const association = userPolicyAtLocation(LocationId, user);
  return (
    <RemoveUserDialog
      {...props}
      user={user}
      associations={association ? [association] : []}
      toRequest={deleteAssociationRequest}
    />
  );
}

export function DeleteUsersV2Modal({
  UserAndPolicies: users,
  LocationId,
  ...props
}: PropsOf<'deleteUsersV2'>) {
  // Users without a role at the location drop out: of three users with one such among them, two
  // associations remain and the dialog counts 2.
  const associations = users.flatMap((user) => userPolicyAtLocation(LocationId, user) ?? []);
  return <RemoveUserDialog {...props} associations={associations} toRequest={deleteAssociationRequest} />;
}

function toAssociation({ User, QuesselRoleName, LocationId }: PolicyRecord): AccessAssociation {
  return { User, AccessRoleName: QuesselRoleName, SitePath: toSitePath(LocationId) };
}

/**
 * Turns an association back into a policy for the request. It also receives associations that the
 * removal has looked up, not just those converted from policies.
 */
function deletionOfPolicy({ User, AccessRoleName, SitePath }: AccessAssociation) {
  return deletePolicyRequest({ QuesselPolicy: { User, QuesselRoleName: AccessRoleName, SitePath } });
}

const wordings = {
  named: {
    header: 'user.remove_modal_header',
    body: 'user.remove_modal_body',
    bodyWithLocations: 'user.remove_modal_body_new',
    success: 'user.removed',
  },
  counted: {
    header: 'user.remove_multiple_modal_header',
    body: 'user.remove_multiple_modal_body',
    bodyWithLocations: 'user.remove_multiple_modal_body_new',
    success: 'policy.removed',
  },
};

interface RemoveUserDialogProps extends RoleDialogProps {
  /** Without one to name, the dialog counts. */
  user?: User;
  /** One for each user who is to go. */
  associations: AccessAssociation[];
  toRequest: (association: AccessAssociation) => RequestHandle;
  onSuccess?: () => void;
}

function RemoveUserDialog({
  user,
  associations,
  toRequest,
  onSuccess,
  onDismiss,
  onFailure,
}: RemoveUserDialogProps) {
  const { t } = useTranslation();
  const hasLocations = useHasLocationHierarchy();
  const isWriteDisabled = useWriteDisabled('QUESSEL_POLICY');
  const isSelfAdminLocked = useIsSelfAdminLocked();
  const { header, body, bodyWithLocations, success } = user ? wordings.named : wordings.counted;
  // Counts what was handed in, not the roles found on removal: two associations whose users hold
  // three roles between them still count as 2.
  const values = user ? { name: user.DisplayName } : { count: associations.length };

  /** Nobody has left a location while they still hold another role there, which a list may not show. */
  async function removeAll(sendNext: SendNext) {
    // Gathered in full before anything is deleted. Deleting inside the loop would leave the first
    // users removed when a later one is refused.
    const all: AccessAssociation[] = [];
    for (const association of associations) {
      const locationId = toLocationId(association.SitePath);
      // Goes through the same sendNext as the deletions, so that lookups and deletions form one
      // sequence.
      const { data } = await sendNext(heldRolesRequest({ UserName: association.User?.Name, locationId }));
      const { here, record } = toHeldRoles(data.AccessAssociationList, locationId);
      // The throw ends the whole removal, for the other users as well.
      if (record && isSelfAdminLocked(record, { Id: locationId })) {
        void showError('user.own_admin_kept');
        throw new Error("The user's own administrator role stays.");
      }
      // A phone's row goes with its role and takes the dialog along, so that role comes last.
      const isListed = ({ AccessRoleName }: AccessAssociation) =>
        Number(AccessRoleName === association.AccessRoleName);
      // The listed role scores 1 and the rest 0, so a listed VIEWER followed by ADMIN becomes
      // ADMIN, VIEWER. Sorting in place touches nothing else, as `here` is a new array made by a
      // filter.
      here.sort((one, other) => isListed(one) - isListed(other));
      // When the lookup finds no role given at the location itself, the listed association is sent
      // all the same, and the answer to that request settles the outcome.
      all.push(...(here.length > 0 ? here : [association]));
    }
    await runRequestsInSequence(toRequest, all, sendNext);
  }
  const { loading, onConfirm } = useConfirmRequest({
    request: { doRequest: removeAll },
    successPhrase: success,
    successArgs: values,
    onSuccess,
    onError: onFailure,
    onDismiss,
  });
  // With nobody to remove there is no dialog. The hooks above have to run all the same, so this
  // can't move up.
  if (associations.length === 0) return null;

  return (
    <AppModal
      header={<span className={styles.name}>{t(header, values)}</span>}
      cancelText={t('common.cancel')}
      confirmText={t('common.remove')}
      confirmLoading={loading}
      confirmDisabled={isWriteDisabled}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      {t(hasLocations ? bodyWithLocations : body)}
    </AppModal>
  );
}
