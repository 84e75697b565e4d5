import { startTransition, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '../../../../access/use-access-right';
import { useFeatureFlags } from '../../../../access/use-feature-flags';
import { useHasDeeperEnabledLevel } from '../../../../access/use-locations';
import type { LocationRecord } from '../../../../model/records';
import { modalDefinitions } from '../../../../routing/modal-definitions';
import { useAppSelector } from '../../../../store/store';
import { AppButton } from '../../../../widgets/buttons/app-button';
import { useDropFragment } from '../../../../widgets/dialogs/use-drop-fragment';
import { useHashModal } from '../../../../widgets/dialogs/use-hash-modal';
import {
  RelatedTable,
  type TableColumnDefinition,
  TextFilter,
  useTreeCollection,
} from '../../../../widgets/kit-facade';
import { EmptyTableState } from '../../../../widgets/tables/empty-table-state';
import { TableTitle } from '../../../../widgets/tables/table-title';
import { addressColumns } from '../../sites/address-columns';
import { LocationActionsMenu } from './location-actions-menu';
import { type LocationRow, matchesLocation, toLocationRows } from './location-rows';

const noDescendantsMark = '-';

/** All locations of the project as a tree. */
export function HierarchyAssignTab() {
  const { t } = useTranslation();
  const locationsById = useAppSelector(({ locations }) => locations.locationsById);
  const locationChildren = useAppSelector(({ locations }) => locations.locationChildren);
  const rows = useMemo(
    () => toLocationRows(Object.values(locationsById), locationChildren),
    [locationsById, locationChildren],
  );
  // Held here, so that it outlasts a filter that hides its row.
  const [selectedId, setSelectedId] = useState('');
  const { columns, ariaLabels, buttonI18nLabels } = useTableParts();

  const noMatch = (
    <EmptyTableState title={t('common.no_match_title')} description={t('common.no_match_description')} />
  );
  const { items, collectionProps, filterProps, actions, expandNode } = useTreeCollection(
    rows,
    {
      keyPropertyName: 'Id',
      parentKeyPropertyName: 'ParentId',
      filtering: { filteringFunction: matchesLocation, noMatch },
    },
    true,
  );
  const { filteringText } = filterProps;
  // The rows that only lead to a match don't count.
  const count = filteringText ? items.filter((row) => matchesLocation(row, filteringText)).length : undefined;

  return (
    <RelatedTable
      {...collectionProps}
      header={<Title selected={locationsById[selectedId]} />}
      filter={<Filter count={count} onChange={actions.setFiltering} />}
      items={items}
      columnDefinitions={columns}
      filteringText={filteringText}
      expandChildren={expandNode}
      trackBy="Id"
      selectionType="single"
      selectedItems={items.filter(({ Id }) => Id === selectedId)}
      onSelectionChange={({ detail }) => setSelectedId(detail.selectedItems[0]?.Id ?? '')}
      ariaLabels={ariaLabels}
      buttonI18nLabels={buttonI18nLabels}
    />
  );
}

/** Holds what is typed, so that a key draws nothing but the field. The tree follows when there is time. */
function Filter({ count, onChange }: { count?: number; onChange: (text: string) => void }) {
  const { t } = useTranslation();
  const [text, setText] = useState('');
  return (
    <TextFilter
      filteringText={text}
      filteringPlaceholder={t('hierarchy.filtering.placeholder')}
      filteringAriaLabel={t('hierarchy.filtering.placeholder')}
      filteringClearAriaLabel={t('common.clear_search')}
      countText={count === undefined ? undefined : t('hierarchy.filtering.match_text', { count })}
      onChange={({ detail }) => {
        setText(detail.filteringText);
        startTransition(() => onChange(detail.filteringText));
      }}
    />
  );
}

function Title({ selected }: { selected?: LocationRecord }) {
  const { t } = useTranslation();
  const mayWrite = useAccessRight('WRITE', 'SITE');
  const mayHoldMore = useHasDeeperEnabledLevel(selected);
  const add = useHashModal({
    modalDefinition: modalDefinitions.addLocation,
    props: { parentLocation: selected },
  });
  useDropFragment(Boolean(add.modal) && !selected);
  return (
    <TableTitle title={t('hierarchy.assign.table_title')}>
      {mayWrite && (
        <>
          <LocationActionsMenu location={selected} />
          <AppButton variant="primary" data-cy="add-location" disabled={!mayHoldMore} onClick={add.showModal}>
            {t('hierarchy.assign.add_location')}
          </AppButton>
          {add.modal}
        </>
      )}
    </TableTitle>
  );
}

/** They stay the same between renders, so that a key typed into the filter draws no row anew. */
function useTableParts() {
  const { t } = useTranslation();
  const hasAddresses = useFeatureFlags().isFeatureFlagEnabled('locationMetadata');
  return useMemo(() => {
    const columns: Pick<TableColumnDefinition<LocationRow>, 'id' | 'header' | 'cell'>[] = [
      {
        id: 'level',
        header: t('hierarchy.location_name'),
        cell: ({ Id, DisplayName }) => <span data-cy={Id}>{DisplayName}</span>,
      },
      ...(hasAddresses ? addressColumns(t, 'location') : []),
      {
        id: 'parentLevel',
        header: t('hierarchy.level'),
        cell: ({ HierarchyLevel }) => t('hierarchy.level_number', { level: HierarchyLevel }),
      },
      {
        id: 'totalLocations',
        header: t('hierarchy.total_locations'),
        cell: ({ descendants }) => <span data-cy="num-children">{descendants || noDescendantsMark}</span>,
      },
    ];
    const naming = (key: string) => (row: LocationRow) => `${t(key)} ${row.DisplayName}`;
    return {
      columns,
      ariaLabels: {
        tableLabel: t('hierarchy.assign.table_title'),
        itemSelectionLabel: (_: unknown, row: LocationRow) => naming('table.select')(row),
      },
      buttonI18nLabels: { expand: naming('common.expand'), collapse: naming('common.collapse') },
    };
  }, [t, hasAddresses]);
}
