/*
 * Lets somebody pick a user and a role, and sends the request that joins the two at a location.
 * Two wrappers keep the chosen user, look up what that user holds there and pass both to one
 * shared dialog; the second also passes the role to be replaced and whether it is locked. The
 * dialog keeps the role and the typed name, and confirms through one of two hooks, depending on
 * whether names are typed or searched for. Until the lookup for a picked user has answered, no
 * role can be chosen and confirming is off.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useWriteDisabled } from '#src/access/use-access-right';
import { TranslatedText } from '#src/i18n/translated-text';
import type { AccessRoleName } from '#src/model/enumerations';
import { toSitePath } from '#src/model/identifiers';
import { userPolicyAtLocation } from '#src/model/roles-and-policies';
import type { AccessAssociation, User } from '#src/model/wire-records';
import { createPolicyRequest } from '#src/service/requests/users';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { ResponsiveInput } from '#src/widgets/fields/responsive-input';
import { Alert, SpaceBetween } from '#src/widgets/kit-facade';
import { showEmailNotice } from '../invitation/show-email-notice';
import { useAddGroupBasedUser } from '../invitation/use-add-group-based-user';
import { useIsGroupBased } from '../invitation/use-is-group-based';
import { UserNameSearch } from '../invitation/user-name-search';
import { changeRoleRequest } from '../roles/held-roles';
import { RoleSelect } from '../roles/role-select';
import { useHeldRoles } from '../roles/use-held-roles';
import { useIsSelfAdminLocked } from '../roles/use-own-role-guards';
import { useRoles } from '../roles/use-roles';
import type { PropsOf } from './role-modal-props';

/** On the list of policies, a role joins those that the user holds at the location. */
export function AddUserModal(props: PropsOf<'addUser'>) {
  // The user is kept here and not in the dialog, because the lookup below needs the name to start.
  const [user, setUser] = useState<User>();
  return (
    <AddUserDialog
      {...props}
      user={user}
      onChangeUser={setUser}
      held={useHeldRoles(user, props.locationId)}
    />
  );
}

/** The list of users shows one role at a location, so a new one takes its place. */
export function AddUserV2Modal(props: PropsOf<'addUserV2'>) {
  const [user, setUser] = useState<User>();
  // The record is undefined until the lookup answers, so neither the role to replace nor the lock
  // is known before that; the dialog keeps confirming disabled meanwhile.
  const held = useHeldRoles(user, props.locationId);
  const isSelfAdminLocked = useIsSelfAdminLocked();
  return (
    <AddUserDialog
      {...props}
      user={user}
      onChangeUser={setUser}
      held={held}
      replaced={userPolicyAtLocation(props.locationId, held.record)}
      isLocked={held.record && isSelfAdminLocked(held.record, { Id: props.locationId })}
    />
  );
}

interface AddUserDialogProps extends PropsOf<'addUser'> {
  user: User | undefined;
  onChangeUser: (user: User | undefined) => void;
  held: ReturnType<typeof useHeldRoles>;
  /** The role that the new one takes the place of. */
  replaced?: AccessAssociation;
  /**
   * Turns the role field off and clears a role already chosen.
   */
  isLocked?: boolean;
}

function AddUserDialog({
  locationId,
  user,
  onChangeUser,
  held: { here, isHeld, isLookingUp },
  replaced,
  isLocked,
  onDismiss,
  onFailure,
}: AddUserDialogProps) {
  const { t } = useTranslation();
  const { labelOf } = useRoles();
  const isGroupBased = useIsGroupBased();
  const isWriteDisabled = useWriteDisabled('QUESSEL_POLICY');
  const [typedName, setTypedName] = useState('');
  // Cleared again during render once the lookup shows that the user holds this role or is locked.
  // React then renders anew with undefined, and the condition no longer holds, so this doesn't
  // loop. An effect would leave the role confirmable for one render.
  const [role, setRole] = useState<AccessRoleName>();
  // The role may have been chosen before the user was.
  if (role && (isHeld(role) || isLocked)) setRole(undefined);

  // Spaces alone trim to an empty string, which leaves the confirm button disabled.
  const userName = typedName.trim();
  const addTyped = useAddGroupBasedUser({
    userName,
    QuesselRoleName: role,
    locationId,
    onDismiss,
    onFailure,
  });
  // The request stays falsy until both a user and a role are there. With a role to replace, it
  // changes that role, after deleting any in `here` that allow more than the new one, and no email
  // notice follows.
  const addPicked = useConfirmRequest({
    request:
      user &&
      role &&
      (replaced
        ? changeRoleRequest(replaced, role, here)
        : giveRoleRequest(user, role, toSitePath(locationId))),
    successPhrase: replaced ? 'user.edit_success' : 'user.add.success',
    successArgs: { userName: user?.DisplayName, roleName: labelOf(role) },
    onSuccess: replaced ? undefined : () => showEmailNotice(user?.Email),
    onError: onFailure,
    onDismiss,
  });
  // Both hooks run in each render, as React needs the same order of hooks; the choice falls on
  // their results. In the typed case nothing sets a user, so no lookup is sent and nothing counts
  // as being looked up.
  const { loading, onConfirm } = isGroupBased ? addTyped : addPicked;
  // One message serves three places: beside the name, beside the role, or around the whole form
  // when neither field is marked invalid.
  const { errorMessage, userInvalid, roleInvalid } = addTyped;

  return (
    <ResponsiveModal
      header={t('user.add.header')}
      cancelText={t('common.cancel')}
      confirmText={t('user.add.confirm')}
      confirmLoading={loading}
      confirmDisabled={isWriteDisabled || isLookingUp || !(user || userName) || !role}
      confirmDisabledReason={t('user.add.add_disabled_reason')}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      <ResponsiveFormField stretch errorText={!userInvalid && !roleInvalid && errorMessage}>
        <SpaceBetween size="l">
          <ResponsiveFormField
            stretch
            controlId="user_name"
            label={t('user.add.label.name')}
            errorText={userInvalid && errorMessage}
          >
            {isGroupBased ? (
              <ResponsiveInput
                data-cy="username-input-group-based"
                autoFocus
                disableBrowserAutocorrect
                placeholder={t('user.add.group_based.type_username')}
                invalid={userInvalid}
                value={typedName}
                onChange={({ detail }) => setTypedName(detail.value)}
              />
            ) : (
              <UserNameSearch controlId="user_name" onChangeUser={onChangeUser} />
            )}
          </ResponsiveFormField>
          {replaced && role && (
            <Alert type="warning" statusIconAriaLabel={t('common.info')}>
              <TranslatedText
                i18nKey="users_and_permissions.modify.warning"
                values={{ role: labelOf(replaced.AccessRoleName), newRole: labelOf(role) }}
                components={{ b: <b /> }}
              />
            </Alert>
          )}
          <ResponsiveFormField
            stretch
            controlId="role"
            label={t('user.add.label.role')}
            errorText={roleInvalid && errorMessage}
          >
            <RoleSelect
              data-cy="add-users-modal-select"
              role={role}
              disabled={isLocked}
              invalid={roleInvalid}
              isRoleDisabled={(option) => isLookingUp || isHeld(option)}
              onChange={setRole}
            />
          </ResponsiveFormField>
        </SpaceBetween>
      </ResponsiveFormField>
    </ResponsiveModal>
  );
}

/**
 * The role is given at the path itself, hence not inherited.
 */
function giveRoleRequest(User: User, QuesselRoleName: AccessRoleName, SitePath: string) {
  return createPolicyRequest({ QuesselPolicy: { User, QuesselRoleName, SitePath, IsInherited: false } });
}
