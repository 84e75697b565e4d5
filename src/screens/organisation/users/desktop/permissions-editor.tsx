/*
 * Shows a user's role at each location in a tree table and lets it be changed in place. The roles
 * read for this user decide whether rows are drawn at all, and they tell the select which ones are
 * already held. A submitted choice goes with the row's Id to the change function, which is given
 * the same roles. A location where that failed comes back through the columns and marks its cell.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import type { LocationRecord, UserRecord } from '#src/model/records';
import type { AccessAssociation } from '#src/model/wire-records';
import { useAppSelector } from '#src/store/store';
import { RelatedTable, type TableColumnDefinition } from '#src/widgets/kit-facade';
import { LoadFailure } from '#src/widgets/tables/load-failure';
import { sortableColumn } from '#src/widgets/tables/sortable-column';
import { TableTitle } from '#src/widgets/tables/table-title';
import { useLocationTree } from '../../use-location-tree';
import { PermissionCell, PermissionSelect } from './permission-cell';
import { type EditedUser, type PermissionChoice, usePermissionChange } from './use-permission-change';
import { useRolesOfUser } from './use-roles-of-user';

/** One user's role at every location of the project, changed cell by cell. */
export function UserPermissionsEditor(props: EditedUser) {
  const { t } = useTranslation();
  const roles = useRolesOfUser(props.userAndPolicies);
  const { change, failedLocationId } = usePermissionChange(props, roles);
  const columns = usePermissionColumns(props.userAndPolicies, roles.held, failedLocationId);
  const ariaLabels = usePermissionLabels(props.userAndPolicies.Name);
  const locationsById = useAppSelector(({ locations }) => locations.locationsById);
  // Until all roles are known, an empty cell would pass for no permission.
  const isKnown = Boolean(roles.held);
  // An empty list of roles counts as known, as an array is truthy: a user without roles gets all
  // the rows, with empty cells. Only undefined holds the rows back.
  const locations = useMemo(() => (isKnown ? Object.values(locationsById) : []), [isKnown, locationsById]);
  // Both sides are lowered, so "HAL" finds Hall.
  const tree = useLocationTree(locations, ({ DisplayName }, text) =>
    DisplayName.toLowerCase().includes(text.toLowerCase()),
  );

  // Loading ends with the roles or with a failure, and a failure puts the retry in place of the
  // rows. Otherwise the tree's own empty content stands there, which the spread would also have
  // set; the prop after it wins.
  return (
    <RelatedTable
      {...tree}
      variant="container"
      header={<TableTitle title={t('hierarchy.assign.table_title')} />}
      columnDefinitions={columns}
      ariaLabels={ariaLabels}
      loading={!isKnown && !roles.hasFailed}
      loadingText={t('common.loading')}
      empty={
        roles.hasFailed ? (
          <LoadFailure title={t('user.roles_load_failed')} onRetry={roles.readAgain} />
        ) : (
          tree.empty
        )
      }
      submitEdit={({ Id }, _, choice) => change(Id, choice as PermissionChoice)}
    />
  );
}

/** The labels stay the same between renders: with new ones an editable table draws every row anew. */
function usePermissionLabels(user: UserRecord['Name']) {
  const { t } = useTranslation();
  // Depends on the name and not on the record: a changed role may bring a new record, but the name
  // in it is still the same text and the labels survive.
  return useMemo(
    () => ({
      tableLabel: t('hierarchy.assign.table_title'),
      activateEditLabel: (_: unknown, { DisplayName }: LocationRecord) =>
        t('users_and_permissions.edit_permission', { location: DisplayName }),
      cancelEditLabel: () => t('common.cancel'),
      submitEditLabel: () => t('common.save'),
      submittingEditText: () => t('users_and_permissions.loading.updating', { user }),
    }),
    [t, user],
  );
}

/**
 * The list of held roles is a dependency because the select closes over it: with an old list it
 * would offer a role that has been given since.
 */
function usePermissionColumns(
  user: UserRecord,
  held: AccessAssociation[] | undefined,
  failedLocationId: string | undefined,
) {
  const { t } = useTranslation();
  // False spreads to nothing below, which leaves the column without an editConfig and so for
  // reading only.
  const mayWrite = useAccessRight('WRITE', 'QUESSEL_POLICY');
  return useMemo<TableColumnDefinition<LocationRecord>[]>(
    () => [
      {
        ...sortableColumn('level', t('hierarchy.location_name'), t),
        isRowHeader: true,
        cell: ({ DisplayName }) => DisplayName,
      },
      {
        id: 'permission',
        header: t('users_and_permissions.permission'),
        width: 200,
        // Compared by Id, so a failure marks one row and an undefined id marks none.
        cell: (location) => (
          <PermissionCell user={user} location={location} hasFailed={location.Id === failedLocationId} />
        ),
        ...(mayWrite && {
          editConfig: {
            ariaLabel: t('users_and_permissions.permission'),
            editIconAriaLabel: t('common.edit'),
            // The empty list stands in only while the roles are unknown, and then the table has no
            // rows to edit.
            editingCell: (location, { currentValue, setValue }) => (
              <PermissionSelect
                user={user}
                location={location}
                held={held ?? []}
                choice={currentValue as PermissionChoice | undefined}
                onChoose={setValue}
              />
            ),
          },
        }),
      },
    ],
    [t, user, held, failedLocationId, mayWrite],
  );
}
