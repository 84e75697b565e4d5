/*
 * Shows the project's locations in a filterable tree table, with a menu of actions and a button
 * that adds a child to the selected location. Store records become rows, `useLocationTree` turns
 * these into the table's items, and the selected id picks its row from them. The title takes the
 * selected record from the store instead, so the menu still works for a row that the filter hides.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { useHasDeeperEnabledLevel } from '#src/access/use-locations';
import type { LocationRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { useAppSelector } from '#src/store/store';
import { AppButton } from '#src/widgets/buttons/app-button';
import { useDropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { useHashModal } from '#src/widgets/dialogs/use-hash-modal';
import { RelatedTable, type TableColumnDefinition } from '#src/widgets/kit-facade';
import { CellText } from '#src/widgets/tables/cell-text';
import { TableTitle } from '#src/widgets/tables/table-title';
import { addressColumns } from '../../sites/address-columns';
import { useLocationTree } from '../../use-location-tree';
import { LocationActionsMenu } from './location-actions-menu';
import { type LocationRow, matchesLocation, toLocationRows } from './location-rows';

const noDescendantsMark = '-';

/** All locations of the project as a tree. */
export function HierarchyAssignTab() {
  const locationsById = useAppSelector(({ locations }) => locations.locationsById);
  const locationChildren = useAppSelector(({ locations }) => locations.locationChildren);
  // Making the rows counts the descendants of each location, so it is repeated only when the
  // store's locations or children change, not for a selection or a typed key.
  const rows = useMemo(
    () => toLocationRows(Object.values(locationsById), locationChildren),
    [locationsById, locationChildren],
  );
  // Held here, so that it outlasts a filter that hides its row.
  const [selectedId, setSelectedId] = useState('');
  const { columns, ariaLabels } = useTableParts();
  const tree = useLocationTree(rows, matchesLocation);
  // Looked up by id in the current items, so the table gets the present row object after the rows
  // are rebuilt. The result is empty while the filter hides the row, though `selectedId` stays.
  const selectedItems = tree.items.filter(({ Id }) => Id === selectedId);

  return (
    <RelatedTable
      {...tree}
      header={<Title selected={locationsById[selectedId]} isInSight={selectedItems.length > 0} />}
      columnDefinitions={columns}
      selectionType="single"
      selectedItems={selectedItems}
      onSelectionChange={({ detail }) => setSelectedId(detail.selectedItems[0]?.Id ?? '')}
      ariaLabels={ariaLabels}
    />
  );
}

/**
 * `selected` is undefined when nothing is picked and also when the picked record has left the
 * store.
 */
function Title({ selected, isInSight }: { selected?: LocationRecord; isInSight: boolean }) {
  const { t } = useTranslation();
  const mayWrite = useAccessRight('WRITE', 'SITE');
  const mayHoldMore = useHasDeeperEnabledLevel(selected);
  const add = useHashModal({
    modalDefinition: modalDefinitions.addLocation,
    props: { parentLocation: selected },
  });
  // The selection lives only in component state, so the dialog's fragment can be in the address
  // with no parent selected, as after a page reload. The fragment is then dropped, as the dialog
  // would have no subject.
  useDropFragment(Boolean(add.modal) && !selected);
  return (
    <TableTitle title={t('hierarchy.assign.table_title')}>
      {mayWrite && (
        <>
          <LocationActionsMenu location={selected} />
          <AppButton
            variant="primary"
            data-cy="add-location"
            // The dialog doesn't name the parent.
            disabled={!mayHoldMore || !isInSight}
            onClick={add.showModal}
          >
            {t('hierarchy.assign.add_location')}
          </AppButton>
          {add.modal}
        </>
      )}
    </TableTitle>
  );
}

/** Columns and labels stay the same between renders, so that a key typed into the filter draws no row anew. */
function useTableParts() {
  const { t } = useTranslation();
  const hasAddresses = useFeatureFlags().isFeatureFlagEnabled('locationMetadata');
  return useMemo(() => {
    // The ids don't tell the content: `level` is the column of names, and `parentLevel` shows the
    // location's own level.
    const columns: Pick<TableColumnDefinition<LocationRow>, 'id' | 'header' | 'cell' | 'minWidth'>[] = [
      {
        id: 'level',
        header: t('hierarchy.location_name'),
        minWidth: 280,
        cell: ({ Id, DisplayName }) => <CellText data-cy={Id}>{DisplayName}</CellText>,
      },
      ...(hasAddresses ? addressColumns(t, 'location') : []),
      {
        id: 'parentLevel',
        header: t('hierarchy.level'),
        minWidth: 120,
        cell: ({ HierarchyLevel }) => t('hierarchy.level_number', { level: HierarchyLevel }),
      },
      {
        id: 'totalLocations',
        header: t('hierarchy.total_locations'),
        // Zero is falsy, so a location with nothing beneath it shows "-", while one with three
        // descendants shows 3.
        cell: ({ descendants }) => <span data-cy="num-children">{descendants || noDescendantsMark}</span>,
      },
    ];
    return {
      columns,
      ariaLabels: {
        tableLabel: t('hierarchy.assign.table_title'),
        selectionGroupLabel: t('table.select'),
        // The table passes another argument first, which isn't needed to name a row.
        itemSelectionLabel: (_: unknown, row: LocationRow) => row.DisplayName,
      },
    };
  }, [t, hasAddresses]);
}
