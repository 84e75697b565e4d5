/*
 * Draws the locations in the store as a tree table in which one column holds a user's role and can
 * be edited in place. A choice goes from the select into the table's edit value, and on submit to
 * the change function together with the row's Id. The hook behind that function also reports a
 * failed location, which flows back through the columns to mark its cell. The filter, the tree and
 * its unfolding come from one collection hook, so their props belong together.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '../../../../access/use-access-right';
import type { LocationRecord, UserRecord } from '../../../../model/records';
import { useAppSelector } from '../../../../store/store';
import {
  RelatedTable,
  type TableColumnDefinition,
  TextFilter,
  useTreeCollection,
} from '../../../../widgets/kit-facade';
import { EmptyTableState } from '../../../../widgets/tables/empty-table-state';
import { sortAriaLabel } from '../../../../widgets/tables/sort-aria-label';
import { TableTitle } from '../../../../widgets/tables/table-title';
import { PermissionCell, PermissionSelect } from './permission-cell';
import { type EditedUser, type PermissionChoice, usePermissionChange } from './use-permission-change';

/** One user's role at every location of the project, changed cell by cell. */
export function UserPermissionsEditor(props: EditedUser) {
  const { t } = useTranslation();
  const { change, failedLocationId } = usePermissionChange(props);
  const columns = usePermissionColumns(props.userAndPolicies, failedLocationId);
  const locationsById = useAppSelector(({ locations }) => locations.locationsById);
  // Only a new map gives a new array; other renders pass the tree the same one.
  const locations = useMemo(() => Object.values(locationsById), [locationsById]);
  const buttonLabels = useMemo(
    () => ({
      expand: ({ DisplayName }: LocationRecord) => `${t('common.expand')} ${DisplayName}`,
      collapse: ({ DisplayName }: LocationRecord) => `${t('common.collapse')} ${DisplayName}`,
    }),
    [t],
  );

  // The text is compared with DisplayName alone, so a location isn't found by its address.
  const { items, collectionProps, filterProps, filteredItemsCount, expandNode } = useTreeCollection(
    locations,
    {
      keyPropertyName: 'Id',
      parentKeyPropertyName: 'ParentId',
      filtering: {
        fields: ['DisplayName'],
        noMatch: (
          <EmptyTableState
            title={t('common.no_match_title')}
            description={t('common.no_match_description')}
          />
        ),
      },
    },
    true,
  );

  return (
    <RelatedTable
      {...collectionProps}
      variant="container"
      header={<TableTitle title={t('hierarchy.assign.table_title')} />}
      filter={
        <TextFilter
          {...filterProps}
          filteringPlaceholder={t('hierarchy.filtering.placeholder')}
          filteringAriaLabel={t('hierarchy.filtering.placeholder')}
          filteringClearAriaLabel={t('common.clear_search')}
          countText={t('hierarchy.filtering.match_text', { count: filteredItemsCount })}
        />
      }
      filteringText={filterProps.filteringText}
      items={items}
      trackBy="Id"
      columnDefinitions={columns}
      expandChildren={expandNode}
      buttonI18nLabels={buttonLabels}
      ariaLabels={{
        tableLabel: t('hierarchy.assign.table_title'),
        // The first argument is the row and isn't needed in the other labels; here the second one
        // names the location, so that the edit buttons of different rows can be told apart.
        activateEditLabel: (_, { DisplayName }) =>
          t('users_and_permissions.edit_permission', { location: DisplayName }),
        cancelEditLabel: () => t('common.cancel'),
        submitEditLabel: () => t('common.save'),
        submittingEditText: () =>
          t('users_and_permissions.loading.updating', { user: props.userAndPolicies.Name }),
      }}
      submitEdit={({ Id }, _, choice) => change(Id, choice as PermissionChoice)}
    />
  );
}

/**
 * The cells close over the user and the failed location, so both must stay among the memo's
 * dependencies: without them the table would go on showing the role from before a change.
 */
function usePermissionColumns(user: UserRecord, failedLocationId: string | undefined) {
  const { t } = useTranslation();
  // When this is false, spreading it below adds nothing: the column then has no editConfig and its
  // cells can't be opened for editing.
  const mayWrite = useAccessRight('WRITE', 'QUESSEL_POLICY');
  return useMemo<TableColumnDefinition<LocationRecord>[]>(
    () => [
      {
        id: 'level',
        header: t('hierarchy.location_name'),
        isRowHeader: true,
        ariaLabel: ({ sorted, descending }) =>
          sortAriaLabel(t('hierarchy.location_name'), sorted, descending, t),
        cell: ({ DisplayName }) => DisplayName,
      },
      {
        id: 'permission',
        header: t('users_and_permissions.permission'),
        width: 200,
        // When nothing has failed the id is undefined and equals no row's Id, so no cell is
        // marked.
        cell: (location) => (
          <PermissionCell user={user} location={location} hasFailed={location.Id === failedLocationId} />
        ),
        ...(mayWrite && {
          editConfig: {
            ariaLabel: t('users_and_permissions.permission'),
            editIconAriaLabel: t('common.edit'),
            // What setValue is given here is what submitEdit later receives as its third argument.
            editingCell: (location, { currentValue, setValue }) => (
              <PermissionSelect
                user={user}
                location={location}
                choice={currentValue as PermissionChoice | undefined}
                onChoose={setValue}
              />
            ),
          },
        }),
      },
    ],
    [t, user, failedLocationId, mayWrite],
  );
}
