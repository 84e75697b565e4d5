/*
 * Sets up the shared table for what lies at one level of a bucket. The path segments are turned
 * into the bucket and one joined path for the loader, and the rows that come back are told apart
 * by Key. Choosing a row reports its key, while following its link hands the whole object to
 * onDrilldown.
 */
import { InternalIcon } from '#src/kit/display/icon/icon';
import { InternalLink } from '#src/kit/display/text/link/link';
import type { CellaroObject, FetchObjects } from '../cellaro-store';
import { joinCellaroPath } from '../cellaro-uri';
import { BasicCellaroTable, type DrilldownTableProps } from './basic-cellaro-table';
import { getFileColumns } from './file-columns';

/**
 * For ['north-hall', 'measurements/'] the loader gets 'north-hall' and 'measurements/'; the bucket
 * alone gives the empty path. An isItemDisabled of the caller replaces the default rule, which
 * disables the rows unless 'objects' can be chosen.
 */
export function ObjectsTable({
  i18n,
  selectableItemsTypes,
  pathSegments: [bucket = '', ...path],
  onDrilldown,
  onSelect,
  fetchData,
  isItemDisabled,
  ...props
}: DrilldownTableProps<CellaroObject> & {
  /** The bucket and the folders in it. */
  pathSegments: readonly string[];
  fetchData: FetchObjects;
}) {
  const { texts, getText, getColumnSortingLabel } = i18n;
  // With versions to choose from, a file is a step on the way too, so its key becomes a link.
  const hasVersions = selectableItemsTypes.includes('versions');
  const name = getText('columnObjectKey');
  return (
    <BasicCellaroTable
      {...props}
      isItemDisabled={isItemDisabled ?? (() => !selectableItemsTypes.includes('objects'))}
      i18n={i18n}
      fetchData={() => fetchData(bucket, joinCellaroPath(path))}
      trackBy="Key"
      onSelect={(object) => onSelect(object?.Key ?? '')}
      headerText={getText('selectionObjects')}
      loadingText={getText('selectionObjectsLoading')}
      filterPlaceholder={getText('selectionObjectsSearchPlaceholder')}
      emptyText={getText('selectionObjectsNoItems')}
      selectionLabels={i18n.getSelectionLabels(
        'labelsObjectsSelection',
        texts.labelsObjectsSelection,
        ({ Key = '' }) => ({ item__Key: Key }),
      )}
      columnDefinitions={[
        {
          id: 'Key',
          header: name,
          ariaLabel: getColumnSortingLabel(name),
          sortingField: 'Key',
          minWidth: '250px',
          isRowHeader: true,
          // Folders are links whatever can be chosen. A row without a key gets none.
          cell: (object) => (
            <>
              <InternalIcon name={object.IsFolder ? 'folder' : 'file'} />{' '}
              {object.Key && (object.IsFolder || hasVersions) ? (
                <InternalLink variant="link" onFollow={() => onDrilldown(object)}>
                  {object.Key}
                </InternalLink>
              ) : (
                object.Key
              )}
            </>
          ),
        },
        ...getFileColumns<CellaroObject>(
          i18n,
          getText('columnObjectLastModified'),
          getText('columnObjectSize'),
        ),
      ]}
    />
  );
}
