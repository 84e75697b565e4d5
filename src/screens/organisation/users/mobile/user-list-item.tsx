/*
 * Draws one role as a row of the mobile list, with a menu for changing it. The menu is there only
 * for someone who may write policies, and only where the role was given. It offers the mail in any
 * case, while editing and removing depend on the guard for one's own administrator role. Both
 * dialogs get the same policy, user and failure callback, which the list above passes down.
 */
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import type { PolicyRecord } from '#src/model/records';
import { modalDefinitions, type RoleChange } from '#src/routing/modal-definitions';
import { useAppSelector } from '#src/store/store';
import { ActionsMenu } from '#src/widgets/buttons/actions-menu';
import { dialogAction } from '#src/widgets/buttons/dialog-actions-menu';
import { useLeaveDeletion } from '#src/widgets/buttons/use-leave-deletion';
import { useLocationInfo } from '#src/widgets/locations/use-location-info';
import { MobileListItem } from '#src/widgets/mobile-lists/mobile-list-item';
import { useEmailInstructions } from '../invitation/use-email-instructions';
import { roleLabel } from '../roles/role-labels';
import { useIsOwnAdminPolicy, useOwnName } from '../roles/use-own-role-guards';
import styles from '../users.module.css';

interface UserListItemProps extends RoleChange {
  policy: PolicyRecord;
}

/** A role is changed where it was given: an inherited one only names that place. */
export function UserListItem({ policy, onFailure }: UserListItemProps) {
  const { t } = useTranslation();
  // The place where the role was given, which can lie above the location that is listed.
  const { User, QuesselRoleName, LocationId, Id } = policy;
  const mayWrite = useAccessRight('WRITE', 'QUESSEL_POLICY');
  const { isDifferentSite, siteDisplayName } = useLocationInfo(LocationId);
  // Compared by name, as the guard below does when it gathers the roles of one user.
  const isMe = User?.Name === useOwnName();
  return (
    <MobileListItem
      dataCy={`policy-item-${Id}`}
      main={
        <>
          {User?.DisplayName}
          {isMe && <span className={styles.muted}> ({t('user.details.me')})</span>}
        </>
      }
      subs={[roleLabel({ Name: QuesselRoleName }, t), User?.Email, isDifferentSite && siteDisplayName]}
      actionsButton={mayWrite && !isDifferentSite && <PolicyActions policy={policy} onFailure={onFailure} />}
    />
  );
}

/**
 * Editing is locked by this role alone, removal by any role of the user at the location. If
 * someone's own administrator role is locked and they are a viewer there too, the viewer row
 * offers editing but no removal, and the administrator row offers neither.
 */
function PolicyActions({ policy, onFailure }: UserListItemProps) {
  const { t } = useTranslation();
  const { User, Id } = policy;
  // Gives a test to apply to a policy rather than an answer, because it is needed for this row and
  // for the user's other roles.
  const isOwnAdminPolicy = useIsOwnAdminPolicy();
  // A removal takes away all roles that the user holds at the location.
  const isAnyLocked = useAppSelector(({ policies }) => policies[policy.LocationId])?.some(
    (other) =>
      other.User?.Name === User?.Name && other.LocationId === policy.LocationId && isOwnAdminPolicy(other),
  );
  // The entry for the mail stays in the menu without an email; the mail then gets an empty list of
  // addresses.
  const openMail = useEmailInstructions(User?.Email ? [User.Email] : []);
  useLeaveDeletion(Id);
  // The id holds the role, so a change of role takes the row away too.
  useLeaveDeletion(Id, 'edit');

  const props = { QuesselPolicy: policy, User, onFailure };
  return (
    <ActionsMenu
      id={Id}
      variant="overflow"
      ariaLabel={t('mobile_options.user')}
      options={[
        { value: 'resend', label: t('user.resend'), iconName: 'external' },
        ...(isOwnAdminPolicy(policy) ? [] : [{ value: 'edit', label: t('user.edit') }]),
        ...(isAnyLocked ? [] : [{ value: 'delete', label: t('user.remove') }]),
      ]}
      onClickActions={{ resend: openMail }}
      actionModals={{
        edit: dialogAction('edit', modalDefinitions.editUsers, props).modal,
        delete: dialogAction('delete', modalDefinitions.deleteUser, props).modal,
      }}
    />
  );
}
