/*
 * Sets up the basic table for the top level of the store, with the columns and texts of buckets
 * and the name as key. The selectable types decide whether a name is a link that leads deeper and,
 * unless the caller brings a rule of its own, whether the rows can be selected. Selection and
 * drilldown are both handed to the parent, which decides what to show next.
 */
import { InternalLink } from '#src/kit/display/text/link/link';
import type { CellaroBucket, FetchBuckets } from '../cellaro-store';
import { BasicCellaroTable, type DrilldownTableProps } from './basic-cellaro-table';
import { compareDates } from './cell-values';

/**
 * Made once for the module, so the column keeps the same comparator in every render. Buckets
 * without a date sort as the earliest.
 */
const byCreationDate = compareDates((bucket: CellaroBucket) => bucket.CreationDate);

/**
 * By default all rows are disabled unless 'buckets' is selectable. A caller's isItemDisabled
 * replaces that rule instead of adding to it. When the selection goes away, onSelect gets the
 * empty text.
 */
export function BucketsTable({
  i18n,
  selectableItemsTypes,
  onDrilldown,
  onSelect,
  fetchData,
  isItemDisabled,
  ...props
}: DrilldownTableProps<CellaroBucket> & { fetchData: FetchBuckets }) {
  const { texts, getText, getColumnSortingLabel } = i18n;
  // True once anything but buckets can be chosen: ['buckets'] gives plain names, ['buckets',
  // 'objects'] gives links.
  const leadsOn = selectableItemsTypes.some((type) => type !== 'buckets');
  const [name, date, region] = [
    getText('columnBucketName'),
    getText('columnBucketCreationDate'),
    getText('columnBucketRegion'),
  ];
  return (
    <BasicCellaroTable
      {...props}
      isItemDisabled={isItemDisabled ?? (() => !selectableItemsTypes.includes('buckets'))}
      i18n={i18n}
      fetchData={fetchData}
      trackBy="Name"
      onSelect={(bucket) => onSelect(bucket?.Name ?? '')}
      headerText={getText('selectionBuckets')}
      loadingText={getText('selectionBucketsLoading')}
      filterPlaceholder={getText('selectionBucketsSearchPlaceholder')}
      emptyText={getText('selectionBucketsNoItems')}
      selectionLabels={i18n.getSelectionLabels(
        'labelsBucketsSelection',
        texts.labelsBucketsSelection,
        ({ Name = '' }) => ({ item__Name: Name }),
      )}
      columnDefinitions={[
        {
          id: 'Name',
          header: name,
          ariaLabel: getColumnSortingLabel(name),
          sortingField: 'Name',
          minWidth: '250px',
          isRowHeader: true,
          // A bucket without a name stays plain, as there is no name to build the next path from.
          cell: (bucket) =>
            leadsOn && bucket.Name ? (
              <InternalLink variant="link" onFollow={() => onDrilldown(bucket)}>
                {bucket.Name}
              </InternalLink>
            ) : (
              bucket.Name
            ),
        },
        {
          id: 'CreationDate',
          header: date,
          ariaLabel: getColumnSortingLabel(date),
          sortingComparator: byCreationDate,
          // An empty text also becomes a dash, which ?? would let through.
          cell: ({ CreationDate }) => CreationDate || '-',
        },
        {
          id: 'Region',
          header: region,
          ariaLabel: getColumnSortingLabel(region),
          sortingField: 'Region',
          minWidth: '150px',
          cell: ({ Region }) => Region || '-',
        },
      ]}
    />
  );
}
