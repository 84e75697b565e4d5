/*
 * Changes the role that a user has at a location, starting from a row of the policy list or of the
 * user list. Each entry dialog looks up the roles held now, then tells the shared dialog which
 * role is current, which options are closed and how to build the request. The shared part keeps
 * the choice, shows it in one of two layouts and sends the request on confirmation. The entries
 * differ in what they send: one updates a single policy, the other may first delete stronger roles
 * at the same location.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useWriteDisabled } from '#src/access/use-access-right';
import type { AccessRoleName } from '#src/model/enumerations';
import type { PolicyRecord, UserRecord } from '#src/model/records';
import { toQuesselPolicyWithPath, userPolicyAtLocation } from '#src/model/roles-and-policies';
import type { User } from '#src/model/wire-records';
import { useRefreshSuspension } from '#src/service/hooks/use-refresh-suspension';
import { updatePolicyRequest } from '#src/service/requests/users';
import { useIsMobile } from '#src/store/use-is-mobile';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { ResponsiveAutosuggest } from '#src/widgets/fields/responsive-autosuggest';
import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { ColumnLayout } from '#src/widgets/kit-facade';
import { changeRoleRequest } from '../roles/held-roles';
import { RoleSelect } from '../roles/role-select';
import { useHeldRoles } from '../roles/use-held-roles';
import { useIsSelfAdminLocked } from '../roles/use-own-role-guards';
import { useRoles } from '../roles/use-roles';
import styles from '../users.module.css';
import type { PropsOf, RoleDialogProps } from './role-modal-props';

export const EditUserRoleModal = withSubject('QuesselPolicy', EditPolicyDialog);
export const EditUserV2Modal = withSubject('UserAndPolicies', EditUserDialog);

/** On the list of policies, every role that a user holds at a location is changed by itself. */
function EditPolicyDialog({
  QuesselPolicy: policy,
  ...props
}: PropsOf<'editUsers'> & { QuesselPolicy: PolicyRecord }) {
  // Used to close options, not to find the current role: that comes from the row itself.
  const { isHeld, isLookingUp } = useHeldRoles(policy.User, policy.LocationId);
  // The list may begin anew, and would take the dialog along with its row.
  useRefreshSuspension();
  // The current role stays open so that one can return to it after picking another. With VIEWER
  // being edited and ADMIN held as well, ADMIN is closed, VIEWER is open, and TECHNICIAN opens
  // once the lookup has answered.
  return (
    <EditRoleDialog
      {...props}
      user={policy.User ?? {}}
      currentRole={policy.QuesselRoleName}
      isRoleDisabled={(role) => role !== policy.QuesselRoleName && (isLookingUp || isHeld(role))}
      toRequest={(QuesselRoleName) =>
        updatePolicyRequest({ QuesselPolicy: toQuesselPolicyWithPath(policy), QuesselRoleName })
      }
    />
  );
}

/** The list of users shows one role at a location, so that is what a user has there afterwards. */
function EditUserDialog({
  UserAndPolicies: user,
  LocationId,
  ...props
}: PropsOf<'editUserV2'> & { UserAndPolicies: UserRecord }) {
  const { here, record, isHeld, isLookingUp } = useHeldRoles(user, LocationId);
  const isSelfAdminLocked = useIsSelfAdminLocked();
  // The looked-up record wins over the row, which may be out of date. The row fills in while the
  // lookup runs or when it found nothing.
  const association = userPolicyAtLocation(LocationId, record) ?? userPolicyAtLocation(LocationId, user);
  // Stands below the hooks, since React needs them called in the same order in each render.
  if (!association) return null;
  // While the lookup runs, `here` is empty, but no option can be picked then either, so the
  // request can't go out with an incomplete list of roles to delete.
  return (
    <EditRoleDialog
      {...props}
      user={association.User}
      currentRole={association.AccessRoleName}
      isLocked={record && isSelfAdminLocked(record, { Id: LocationId })}
      isRoleDisabled={(role, chosen) => isLookingUp || isHeld(role) || role === chosen}
      toRequest={(role) => changeRoleRequest(association, role, here)}
    />
  );
}

interface EditRoleDialogProps extends RoleDialogProps {
  user: User;
  currentRole: AccessRoleName;
  isLocked?: boolean;
  isRoleDisabled: (role: AccessRoleName, chosen: AccessRoleName) => boolean;
  /**
   * Runs on each render with the role now chosen, so it must do no more than build the request;
   * sending waits for doRequest.
   */
  toRequest: (role: AccessRoleName) => { doRequest: () => Promise<unknown> };
}

function EditRoleDialog({
  user,
  currentRole,
  isLocked,
  isRoleDisabled,
  toRequest,
  onDismiss,
  onFailure,
}: EditRoleDialogProps) {
  const { t } = useTranslation();
  const { labelOf } = useRoles();
  const isMobile = useIsMobile();
  const isWriteDisabled = useWriteDisabled('QUESSEL_POLICY');
  const [choice, setChoice] = useState<AccessRoleName>();
  // Until somebody picks, the select follows the current role. If the row says VIEWER and the
  // lookup then finds TECHNICIAN, the select moves to TECHNICIAN and saving stays disabled, as
  // nothing has been chosen.
  const chosen = choice ?? currentRole;
  const { loading, onConfirm } = useConfirmRequest({
    request: toRequest(chosen),
    successPhrase: 'user.edit_success',
    successArgs: { userName: user.DisplayName, roleName: labelOf(chosen) },
    onError: onFailure,
    onDismiss,
  });

  // Built once, because both layouts below place the same select.
  const select = (
    <RoleSelect
      data-cy="user-edit-modal-select"
      ariaLabel={t('user.add.label.role')}
      role={chosen}
      disabled={isLocked}
      isRoleDisabled={(role) => isRoleDisabled(role, chosen)}
      onChange={setChoice}
    />
  );
  return (
    <ResponsiveModal
      header={t('user.edit')}
      cancelText={t('common.cancel')}
      confirmText={t('common.save')}
      confirmLoading={loading}
      confirmDisabled={isWriteDisabled || chosen === currentRole}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      {isMobile ? (
        <ColumnLayout columns={2}>
          <ResponsiveFormField stretch label={t('user.add.label.name')}>
            <ResponsiveAutosuggest
              className={styles.name}
              disabled
              value=""
              shownOption={{ label: user.DisplayName, description: user.Email }}
            />
          </ResponsiveFormField>
          <ResponsiveFormField stretch label={t('user.add.label.role')}>
            {select}
          </ResponsiveFormField>
        </ColumnLayout>
      ) : (
        <div className={styles['role-row']}>
          <span className={styles.name}>
            {user.DisplayName} <span className={styles.muted}>({user.Name})</span>
          </span>
          <div>{select}</div>
        </div>
      )}
    </ResponsiveModal>
  );
}
