/*
 * Lists an asset's positions in a table with sorting, a filter by name and, for those who may
 * write, a single selection with actions. The selection and the address work together: a hash that
 * names a position selects it, and while that dialog is open the selection is locked. The selected
 * id is looked up afresh in the positions on each render, so dialogs see current data. When the
 * position vanishes an edit keeps its last subject, whereas a deletion closes.
 */
import type { TFunction } from 'i18next';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { compareByStatePriority } from '#src/model/asset-urgency';
import { componentTypeLabelKey } from '#src/model/enumerations';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { routes } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { useWholeList } from '#src/service/hooks/use-whole-list';
import { listAssetClassesRequest } from '#src/service/requests/asset-classes';
import { compareByDisplayName } from '#src/shared/display-names';
import { useAppSelector } from '#src/store/store';
import { AssetStateBadge } from '#src/widgets/asset-state/asset-state-badge';
import { useDialogSubject } from '#src/widgets/dialogs/use-dialog-subject';
import { useDropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { namesSubject } from '#src/widgets/dialogs/use-hash-modal';
import { Link } from '#src/widgets/kit-facade';
import { CollectionTable } from '#src/widgets/tables/app-table';
import type { AppColumnDefinition } from '#src/widgets/tables/responsive-table';
import { sortableColumn } from '#src/widgets/tables/sortable-column';
import { TableTitle } from '#src/widgets/tables/table-title';
import { AssetClassLabel } from '../../asset-classes/asset-class-label';
import { PositionActionsDropdown } from './position-actions-dropdown';

const assetClassesRefreshInterval = 60_000;

export function PositionsTable({ asset, positions }: { asset: AssetRecord; positions: PositionRecord[] }) {
  const { t } = useTranslation();
  const mayWrite = useAccessRight('WRITE', 'ASSET');
  // The headings are translated, so the columns are built again when `t` changes, and otherwise
  // keep their identity.
  const columns = useMemo(() => defineColumns(t), [t]);
  // Nothing is taken from the result here; the class cells read the classes from the store, which
  // lets them fill in after the table is drawn.
  useWholeList({ api: listAssetClassesRequest, body: {}, refreshInterval: assetClassesRefreshInterval });

  // Only the id: a dialog has to see what becomes of the position while it is open.
  const [selectedId, setSelectedId] = useState<string>();
  const { hash } = useLocation();
  // Stays false without the right to write, so an address can't select a row for someone who may
  // only look.
  const named = mayWrite && positions.find(({ Id }) => namesSubject(hash, Id));
  // Setting state while rendering makes React start this component over before its children are
  // drawn. With Roll selected and Motor named in the hash, the first pass sets Motor's id and the
  // second finds both equal. Without the comparison this would loop.
  if (named && named.Id !== selectedId) setSelectedId(named.Id);
  const isDialogOpen = selectedId !== undefined && namesSubject(hash, selectedId);
  // Unlike a deletion an edit outlasts its row, and tells that the position is gone.
  const isDeleting = hash.startsWith(`#${modalDefinitions.deletePosition.id},`);
  // Falls back on the position last seen only for an open dialog that isn't a deletion. In the
  // other cases a position missing from the list leaves nothing selected.
  const selected = useDialogSubject(
    positions.find(({ Id }) => Id === selectedId),
    isDialogOpen && !isDeleting,
  );
  // A dialog named in the address without a subject, such as a deletion that a colleague has
  // already done, gives up its hash. Otherwise the address would go on naming a dialog that can't
  // be shown.
  useDropFragment(isDialogOpen && !selected);
  // Keeps the same array between renders as long as the selected position is the same object.
  const selection = useMemo(() => (selected ? [selected] : []), [selected]);
  const title = t('position.list-header');

  // With Motor selected out of two positions the title counts "1/2", without a selection just 2. A
  // subject that has outlived its row still counts as the 1.
  return (
    <CollectionTable
      items={positions}
      trackBy="Id"
      columnDefinitions={columns}
      hasPagination
      hasSelection={mayWrite}
      selectionType={mayWrite ? 'single' : undefined}
      selectedItems={selection}
      // Behind its dialog the table may show the row no longer: on another page, or filtered out by a new name.
      setSelectedItems={([position]) => !isDialogOpen && setSelectedId(position?.Id)}
      ariaLabels={{
        tableLabel: title,
        itemSelectionLabel: (_, { DisplayName = '' }) => DisplayName,
      }}
      header={
        <TableTitle title={title} count={selected ? `1/${positions.length}` : positions.length}>
          {mayWrite && <PositionActionsDropdown asset={asset} position={selected} isOverTable />}
        </TableTitle>
      }
      tableFiltering={{
        filteringPlaceholder: t('position.filtering.placeholder'),
        filteringFields: ['DisplayName'],
        filteringCountTextFunction: (count) => t('position.filtering.match_text', { count }),
      }}
    />
  );
}

/**
 * Sorting compares whole positions and not the drawn cells, so each column brings its own
 * comparator.
 */
function defineColumns(t: TFunction): AppColumnDefinition<PositionRecord>[] {
  // Serves both the cell and the comparator, so rows are ordered by the words the user reads and
  // the order can differ by language.
  const typeOf = ({ Type }: PositionRecord) => t(componentTypeLabelKey(Type)).normalize();
  return [
    {
      ...sortableColumn('positionName', t('position.position_name'), t),
      minWidth: 120,
      cell: ({ Id, DisplayName }) => (
        <Link href={`#${routes.positionDetails.url({ PositionId: Id })}`} data-cy={`position-item-${Id}`}>
          {DisplayName}
        </Link>
      ),
      sortingComparator: compareByDisplayName,
    },
    {
      ...sortableColumn('positionStatus', t('position.position_status'), t),
      cell: ({ State, ConnectivityState }) => (
        <AssetStateBadge assetState={State} connectivityState={ConnectivityState} />
      ),
      sortingComparator: compareByStatePriority,
    },
    {
      ...sortableColumn('positionType', t('position.position_type'), t),
      cell: typeOf,
      sortingComparator: (a, b) => typeOf(a).localeCompare(typeOf(b)),
    },
    {
      ...sortableColumn('isoClass', t('asset.label.iso_class'), t),
      cell: (position) => <ClassCell position={position} />,
      // Compares the codes, not the labels, hence the fixed 'en': CLASS2 comes before CUSTOM. A
      // position without a class sorts as 'UNKNOWN'.
      sortingComparator: (a, b) => (a.IsoClass ?? 'UNKNOWN').localeCompare(b.IsoClass ?? 'UNKNOWN', 'en'),
    },
  ];
}

/**
 * A component of its own, because the cell needs a hook to read the store. If no class has the
 * position's AssetClassId, the label gets undefined and has to do with the position alone.
 */
function ClassCell({ position }: { position: PositionRecord }) {
  const customClass = useAppSelector(({ assetClasses }) =>
    assetClasses.find(({ AssetClassId }) => AssetClassId === position.AssetClassId),
  );
  return <AssetClassLabel position={position} customClass={customClass} placement="table" />;
}
