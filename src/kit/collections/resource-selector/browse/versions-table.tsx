/*
 * Sets up the shared table for the versions of one object. It joins the path segments for the
 * loader, tells the rows apart by VersionId and reports the chosen id. There is no drilling down
 * from here.
 */
import type { CellaroVersion, FetchVersions } from '../cellaro-store';
import { joinCellaroPath } from '../cellaro-uri';
import { BasicCellaroTable, type CellaroTableProps } from './basic-cellaro-table';
import { getFileColumns } from './file-columns';

/**
 * For ['north-hall', 'measurements/', 'pump-2.csv'] the loader gets 'north-hall' and
 * 'measurements/pump-2.csv'.
 */
export function VersionsTable({
  i18n,
  pathSegments: [bucket = '', ...path],
  onSelect,
  fetchData,
  ...props
}: CellaroTableProps<CellaroVersion> & {
  /** The bucket, the folders in it and the object. */
  pathSegments: readonly string[];
  fetchData: FetchVersions;
  /**
   * Gets the empty text when the table reports no version.
   */
  onSelect: (versionId: string) => void;
}) {
  const { texts, getText, getColumnSortingLabel } = i18n;
  // The column goes by the id 'ID', as in the selector's default visible columns, while sorting
  // and tracking read the field VersionId.
  const name = getText('columnVersionID');
  return (
    <BasicCellaroTable
      {...props}
      i18n={i18n}
      fetchData={() => fetchData(bucket, joinCellaroPath(path))}
      trackBy="VersionId"
      onSelect={(version) => onSelect(version?.VersionId ?? '')}
      headerText={getText('selectionVersions')}
      loadingText={getText('selectionVersionsLoading')}
      filterPlaceholder={getText('selectionVersionsSearchPlaceholder')}
      emptyText={getText('selectionVersionsNoItems')}
      selectionLabels={i18n.getSelectionLabels(
        'labelsVersionsSelection',
        texts.labelsVersionsSelection,
        ({ VersionId = '' }) => ({ item__VersionId: VersionId }),
      )}
      columnDefinitions={[
        {
          id: 'ID',
          header: name,
          ariaLabel: getColumnSortingLabel(name),
          sortingField: 'VersionId',
          minWidth: '250px',
          isRowHeader: true,
          cell: ({ VersionId }) => VersionId,
        },
        ...getFileColumns<CellaroVersion>(
          i18n,
          getText('columnVersionLastModified'),
          getText('columnVersionSize'),
        ),
      ]}
    />
  );
}
