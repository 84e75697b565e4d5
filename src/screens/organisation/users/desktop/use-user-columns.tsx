/*
 * Builds the columns of the user table, in one layout for the root location and another for those
 * below it. A location without a ParentId counts as the root. There the name opens the user's
 * editor and all roles are listed; elsewhere the name is plain text and the strongest role stands
 * alone. The last column asks whether the user has a role at this very location, which reads as
 * project access at the root and as inheritance below it.
 */
import type { TFunction } from 'i18next';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { LocationRecord, UserRecord } from '#src/model/records';
import { compareRoleNames } from '#src/model/roles-and-policies';
import { useEventCallback } from '#src/shared/use-event-callback';
import { roleAt } from '#src/store/role-rules';
import { LinkButton } from '#src/widgets/buttons/plain-buttons';
import { Popover } from '#src/widgets/kit-facade';
import { CellText } from '#src/widgets/tables/cell-text';
import type { AppColumnDefinition } from '#src/widgets/tables/responsive-table';
import { roleLabel } from '../roles/role-labels';

export function useUserColumns(
  { Id, ParentId }: LocationRecord,
  onOpen: (user: UserRecord) => void,
): AppColumnDefinition<UserRecord>[] {
  const { t } = useTranslation();
  const open = useEventCallback(onOpen);
  return useMemo(() => {
    const isAtRoot = !ParentId;
    const columns: AppColumnDefinition<UserRecord>[] = [
      {
        id: 'name',
        header: t('user.details.label.name'),
        cell: (user) => (
          <CellText data-cy={`username-${user.Name}`}>
            {isAtRoot ? (
              <LinkButton wordWrap onClick={() => open(user)}>
                {user.Name}
              </LinkButton>
            ) : (
              user.Name
            )}
          </CellText>
        ),
      },
      {
        id: 'role',
        header: t('user.details.label.role'),
        // Below the root a single label is shown, even if it belongs to a role held higher up: a
        // viewer here who is an administrator at the root reads "Admin".
        cell: (user) => (
          <span data-cy={`role-${user.Name}`}>
            {isAtRoot ? userRoleLabels(user, t).join(', ') : userRoleLabels(user, t)[0]}
          </span>
        ),
      },
      {
        id: 'assigned_locations',
        header: t('user.details.label.locations'),
        cell: (user) => (
          <span data-cy={`locations-${user.Name}`}>{Object.keys(user.PoliciesByLocationId).length}</span>
        ),
      },
      {
        id: 'extra_info',
        header: t(isAtRoot ? 'user.root_access' : 'user.inherited'),
        cell: (user) => (
          <span data-cy={`note-${user.Name}`}>
            <OriginNote isAtRoot={isAtRoot} isGivenHere={Boolean(roleAt(user, Id))} />
          </span>
        ),
      },
    ];
    return columns.filter(({ id }) => id !== 'assigned_locations' || isAtRoot);
  }, [t, open, Id, ParentId]);
}

/** The names of a user's roles, the most privileged first. */
export function userRoleLabels({ QuesselRoleNames }: UserRecord, t: TFunction): string[] {
  // The spread copies the names first, because sort reorders in place and the record is shared
  // with the store. A name without a label becomes an empty array, which flatMap drops.
  return [...QuesselRoleNames].sort(compareRoleNames).flatMap((Name) => roleLabel({ Name }, t) || []);
}

/** At the root, whether the user has access to the whole project; below it, whether the role is inherited. */
function OriginNote({ isAtRoot, isGivenHere }: { isAtRoot: boolean; isGivenHere: boolean }) {
  const { t } = useTranslation();
  // A role given here needs no explanation, so it gets a bare "no". Past this line, "no" is left
  // only for a user at the root who has no role there.
  if (!isAtRoot && isGivenHere) return t('common.no');
  return (
    <Popover
      size="small"
      position="left"
      renderWithPortal
      header={t(
        isAtRoot
          ? 'users_and_permissions.popover.project_title'
          : 'users_and_permissions.popover.inherited_title',
      )}
      content={t(
        isAtRoot
          ? 'users_and_permissions.popover.project_content'
          : 'users_and_permissions.popover.inherited_content',
      )}
      dismissAriaLabel={t('common.close')}
    >
      {t(isAtRoot && !isGivenHere ? 'common.no' : 'common.yes')}
    </Popover>
  );
}
