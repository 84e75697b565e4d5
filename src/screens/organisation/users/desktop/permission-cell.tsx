/*
 * Shows and edits the role that a user has at one location, worked out from the user's record and
 * the locations in the store. The cell prefers a role given at the location itself and falls back
 * to an inherited one. The select turns the same facts into options and only reports a choice;
 * keeping and sending it is left to the caller.
 */
import { useTranslation } from 'react-i18next';
import { useWriteDisabled } from '#src/access/use-access-right';
import type { LocationRecord, UserRecord } from '#src/model/records';
import { compareRoleNames } from '#src/model/roles-and-policies';
import type { AccessAssociation } from '#src/model/wire-records';
import { inheritedRole, nearestInheritedRole, roleAt } from '#src/store/role-rules';
import { useAppSelector } from '#src/store/store';
import { Select, StatusIndicator } from '#src/widgets/kit-facade';
import { isRoleHeld } from '../roles/held-roles';
import { useIsSelfAdminLocked } from '../roles/use-own-role-guards';
import { useRoles } from '../roles/use-roles';
import styles from '../users.module.css';
import type { PermissionChoice } from './use-permission-change';

interface UserAtLocation {
  user: UserRecord;
  location: LocationRecord;
}

export function PermissionCell({ user, location, hasFailed }: UserAtLocation & { hasFailed: boolean }) {
  const { t } = useTranslation();
  const { labelOf } = useRoles();
  const given = roleAt(user, location.Id);
  const inherited = useAppSelector(({ locations }) =>
    nearestInheritedRole(user, location, locations.locationsById),
  );
  // With Viewer given at the root and nothing at the hall, the hall's text is the inherited form
  // of Viewer. With neither role it stays undefined, which the failure text below relies on.
  const text = given
    ? labelOf(given)
    : inherited && t('users_and_permissions.inherited_role', { role: labelOf(inherited) });
  return (
    <span className={given ? undefined : styles.muted} data-cy={`edit-role-${location.Id}`}>
      {text}
      {hasFailed && (
        <>
          {/* Without a role there was none to take away. */}
          {!text && t('users_and_permissions.assign_failed')} <StatusIndicator type="error" data-cy="error" />
        </>
      )}
    </span>
  );
}

interface PermissionSelectProps extends UserAtLocation {
  /** All that the user holds. */
  held: AccessAssociation[];
  /**
   * Undefined until something is picked in this edit; the given role is shown as selected until
   * then.
   */
  choice: PermissionChoice | undefined;
  onChoose: (choice: PermissionChoice) => void;
}

/**
 * Offers only roles that give more than the user inherits: a lesser one would take nothing away. The service refuses
 * those that are held behind the one shown.
 */
export function PermissionSelect({ user, location, held, choice, onChoose }: PermissionSelectProps) {
  const { t } = useTranslation();
  const { labelOf, roleOptions } = useRoles();
  const isSelfAdminLocked = useIsSelfAdminLocked();
  const isWriteDisabled = useWriteDisabled('QUESSEL_POLICY');
  const given = roleAt(user, location.Id);
  const inherited = useAppSelector(({ locations }) => inheritedRole(user, location, locations.locationsById));
  // The stronger role sorts first, so a result of zero or more means no gain. Who inherits
  // Technician finds Technician and Viewer disabled and Admin open. The given role is exempt from
  // the second test, as it is itself among those held. Removal needs a given role or a choice
  // already made.
  const options: { value: PermissionChoice; label: string; disabled: boolean }[] = [
    ...roleOptions(
      (role) =>
        (inherited !== undefined && compareRoleNames(role, inherited) >= 0) ||
        (role !== given && isRoleHeld(held, role, location.Id, user)),
    ),
    {
      value: 'REMOVE',
      label: t('users_and_permissions.delete.remove', { role: labelOf(given) }).trim(),
      disabled: !given && !choice,
    },
  ];
  // Null stands for no selection, so the placeholder shows. If no option can be picked, the whole
  // select is disabled.
  return (
    <Select
      data-cy={`edit-role-select-${location.Id}`}
      controlId="role"
      autoFocus
      expandToViewport
      placeholder={t('user.add.placeholder.role')}
      options={options}
      selectedOption={options.find(({ value }) => value === (choice ?? given)) ?? null}
      disabled={
        isWriteDisabled || isSelfAdminLocked(user, location) || options.every(({ disabled }) => disabled)
      }
      onChange={({ detail }) => onChoose(detail.selectedOption.value)}
    />
  );
}
