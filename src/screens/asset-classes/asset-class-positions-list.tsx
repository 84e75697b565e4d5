/*
 * Shows the positions that use an asset class, each as a link to its details: plain rows on a
 * phone, otherwise a table with sorting, a name filter and pages of ten. Loading is left to the
 * caller, which passes in the associations, the state of the request and the way to retry it. Both
 * layouts share one link component, which tells the surrounding dialog to close when a link is
 * followed.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { tableTitlePluralCount } from '#src/model/app-config';
import type { AssetClassAssociation } from '#src/model/wire-records';
import { routes } from '#src/routing/routes';
import { listCount } from '#src/service/hooks/list-count';
import type { ListLoader } from '#src/service/hooks/use-list-loader';
import { compareByDisplayName } from '#src/shared/display-names';
import { useIsMobile } from '#src/store/use-is-mobile';
import { Header, Link, SpaceBetween, Spinner } from '#src/widgets/kit-facade';
import { AppTable } from '#src/widgets/tables/app-table';
import { EmptyTableState } from '#src/widgets/tables/empty-table-state';
import { LoadFailure } from '#src/widgets/tables/load-failure';
import { sortableColumn } from '#src/widgets/tables/sortable-column';
import { TableTitle } from '#src/widgets/tables/table-title';
import styles from './asset-classes.module.css';
import { nameFiltering } from './name-filtering';

interface PositionsListProps {
  assetClassAssociationsList: AssetClassAssociation[];
  loading: boolean;
  listLoader: ListLoader;
  /**
   * Matters only while the list is empty; rows that are already there stay visible after a
   * failure.
   */
  hasFailed: boolean;
  reload: () => void;
  /** Closes the dialog around the list before a link is followed. */
  closeModal?: () => void;
}

/** The positions that use a class, as links. */
export function AssetClassPositionsList(props: PositionsListProps) {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  const count = props.assetClassAssociationsList.length;
  // An empty list after a failure must not read as "no position uses this class". If, say, three
  // positions are known, they are shown in spite of the failure.
  if (props.hasFailed && count === 0) {
    return <LoadFailure title={t('asset_class.positions_load_failed')} onRetry={props.reload} />;
  }
  // The phone heading carries the count itself, because the plain rows have no table title that
  // could show it.
  return (
    <SpaceBetween size="xs">
      <Header variant="h3" data-cy="positions-using">
        {isMobile ? t('asset_class.positions_using_number', { count }) : t('asset_class.positions_using')}
      </Header>
      {isMobile ? <PositionRows {...props} /> : <PositionTable {...props} />}
    </SpaceBetween>
  );
}

function PositionRows({ assetClassAssociationsList: positions, loading, closeModal }: PositionsListProps) {
  const { t } = useTranslation();
  // Loading is checked before the length, since a list that is still being read may be empty and
  // would be reported as having no positions.
  if (loading) return <Spinner />;
  if (positions.length === 0) return t('asset_class.no_positions');
  return (
    <ul className={styles.links}>
      {positions.map((position) => (
        <li key={position.PositionId}>
          <PositionLink position={position} onFollow={closeModal} />
        </li>
      ))}
    </ul>
  );
}

function PositionTable({ assetClassAssociationsList, loading, listLoader, closeModal }: PositionsListProps) {
  const { t } = useTranslation();
  // The selection stays inside this table: no action depends on it, and it is lost when the table
  // unmounts.
  const [selected, setSelected] = useState<AssetClassAssociation[]>([]);
  // While loading, both the rows and the number given to the title come from an empty list, so
  // that earlier associations are not taken for the current ones.
  const positions = loading ? [] : assetClassAssociationsList;
  return (
    <AppTable
      items={positions}
      loading={loading}
      listLoader={listLoader}
      trackBy="PositionId"
      header={
        <TableTitle
          title={t('position.name', { count: tableTitlePluralCount })}
          count={listCount(positions.length, listLoader)}
        />
      }
      columnDefinitions={[
        {
          ...sortableColumn('name', t('common.name'), t),
          isDefaultSort: true,
          cell: (position) => <PositionLink position={position} onFollow={closeModal} />,
          // The shared comparison reads `DisplayName`, which an association lacks, so its position
          // name is wrapped in that shape.
          sortingComparator: (a, b) =>
            compareByDisplayName({ DisplayName: a.PositionName }, { DisplayName: b.PositionName }),
        },
      ]}
      hasSelection
      selectionType="single"
      selectedItems={selected}
      setSelectedItems={setSelected}
      ariaLabels={{ itemSelectionLabel: (_, { PositionName = '' }) => PositionName }}
      hasPagination
      pageSize={10}
      {...nameFiltering('position', ({ PositionName = '' }: AssetClassAssociation) => PositionName, t)}
      empty={<EmptyTableState title={t('asset_class.empty_positions')} />}
    />
  );
}

function PositionLink({ position, onFollow }: { position: AssetClassAssociation; onFollow?: () => void }) {
  // The wrapper around `onFollow` drops the event, so `closeModal` runs without arguments, and it
  // allows for a list outside a dialog, where there is no callback.
  const { PositionId = '', PositionName } = position;
  return (
    <Link href={`#${routes.positionDetails.url({ PositionId })}`} onFollow={() => onFollow?.()}>
      {PositionName}
    </Link>
  );
}
