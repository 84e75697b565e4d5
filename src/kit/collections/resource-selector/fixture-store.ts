/*
 * Stands in for a real object store in the gallery and the browser tests. The loaders answer from
 * constant arrays after a short wait, and the texts fill in what the selector shows and announces.
 * The tests look controls up by these texts and follow these names and dates, so a change here can
 * break them.
 */
import type { CellaroBucket, CellaroObject, CellaroVersion } from './cellaro-store';
import type { CellaroTexts } from './cellaro-texts';

/**
 * The last bucket has no creation date, which gives the table a missing value to show.
 */
const buckets: readonly CellaroBucket[] = [
  { Name: 'north-hall', CreationDate: 'March 4, 2024, 08:12 (UTC+01:00)', Region: 'eu-central' },
  { Name: 'south-hall', CreationDate: 'November 21, 2023, 16:40 (UTC+01:00)', Region: 'eu-west' },
  { Name: 'test-bench', Region: 'eu-west' },
];

/**
 * Covers a folder without date or size, a file of 1,572,864 bytes, which is 1.5 times 1024 squared
 * and so 1.5 MB, and an empty file, whose size of 0 must not be taken for a missing one.
 */
const inBucket: readonly CellaroObject[] = [
  { Key: 'measurements/', IsFolder: true },
  { Key: 'plan.pdf', LastModified: 'January 9, 2025, 10:02 (UTC+01:00)', Size: 1_572_864 },
  { Key: 'readme.txt', LastModified: 'June 2, 2024, 07:45 (UTC+02:00)', Size: 0 },
];

/**
 * Sizes grow with the cube of the number, so the column shows more than one unit: pump-1.csv has
 * 1536 bytes or 1.5 KB, pump-2.csv has 12,288 or 12 KB, and from pump-9.csv on they exceed a
 * megabyte.
 */
const inFolder: readonly CellaroObject[] = Array.from({ length: 14 }, (_, index) => ({
  Key: `pump-${index + 1}.csv`,
  LastModified: `May ${index + 1}, 2025, 06:00 (UTC+02:00)`,
  Size: 1536 * (index + 1) ** 3,
}));

/**
 * The newest one agrees with pump-3.csv in date and size. The browser test recognises v2 by its
 * date in April.
 */
const versions: readonly CellaroVersion[] = [
  { VersionId: 'v3-latest', LastModified: 'May 3, 2025, 06:00 (UTC+02:00)', Size: 41_472 },
  { VersionId: 'v2', LastModified: 'April 12, 2025, 06:00 (UTC+02:00)', Size: 39_936 },
  { VersionId: 'v1', LastModified: 'March 30, 2025, 06:00 (UTC+02:00)', Size: 12_288 },
];

/** A small object store, whose answers take a moment. */
export const cellaroStore = {
  fetchBuckets: () => answer(buckets),
  // The bucket plays no part. An empty path brings the top level, and any other path the same
  // fourteen files.
  fetchObjects: (_bucket: string, path: string) => answer(path ? inFolder : inBucket),
  // Whatever object is asked for, the same three versions come back.
  fetchVersions: () => answer(versions),
};

/**
 * Hands out the constant array itself, not a copy, so callers must not change it; the readonly
 * types see to that at compile time.
 */
async function answer<Rows>(rows: Rows): Promise<Rows> {
  // The wait lets a loading state show before the rows do.
  await new Promise((resolve) => setTimeout(resolve, 30));
  return rows;
}

export const cellaroTexts: CellaroTexts = {
  inContextUriLabel: 'Address in Cellaro',
  inContextVersionSelectLabel: 'Version',
  inContextSelectPlaceholder: 'Choose a version',
  inContextInputPlaceholder: 'cellaro://bucket/path/object',
  inContextInputClearAriaLabel: 'Clear',
  inContextViewButton: 'View',
  inContextViewButtonAriaLabel: 'View (opens a new tab)',
  inContextBrowseButton: 'Browse Cellaro',
  inContextLoadingText: 'Loading versions',
  validationPathMustBegin: 'The address must begin with cellaro://',
  validationBucketLowerCase: 'The bucket must begin with a lower-case letter or a digit.',
  validationBucketMustNotContain: 'The bucket must not contain capital letters.',
  validationBucketLength: 'The bucket must have 3 to 63 characters.',
  validationBucketMustComplyDns: 'The bucket must consist of letters, digits, hyphens and single dots.',
  modalTitle: 'Choose from Cellaro',
  modalCancelButton: 'Cancel',
  modalSubmitButton: 'Choose',
  modalBreadcrumbRootItem: 'Buckets',
  modalLastUpdatedText: 'Last updated',
  labelBreadcrumbs: 'Path',
  labelExpandBreadcrumbs: 'Show path',
  labelModalDismiss: 'Close',
  labelRefresh: 'Refresh',
  labelClearFilter: 'Clear',
  // Turns the heading 'Buckets' into 'Find buckets', the name by which the browser test looks for
  // the filter.
  labelFiltering: (itemsType) => `Find ${itemsType.toLowerCase()}`,
  // One is the only singular: 0 gives '0 matches'.
  filteringCounterText: (count) => (count === 1 ? '1 match' : `${count} matches`),
  filteringNoMatches: 'No matches',
  filteringCantFindMatch: 'Nothing here has that name.',
  clearFilterButtonText: 'Clear filter',
  labelsPagination: {
    paginationLabel: 'Pages',
    previousPageLabel: 'Previous page',
    nextPageLabel: 'Next page',
    pageLabel: (page) => `Page ${page}`,
  },
  selectionBuckets: 'Buckets',
  selectionBucketsLoading: 'Loading buckets',
  selectionBucketsSearchPlaceholder: 'Find a bucket',
  selectionBucketsNoItems: 'No buckets',
  selectionObjects: 'Objects',
  selectionObjectsLoading: 'Loading objects',
  selectionObjectsSearchPlaceholder: 'Find an object',
  selectionObjectsNoItems: 'No objects',
  selectionVersions: 'Versions',
  selectionVersionsLoading: 'Loading versions',
  selectionVersionsSearchPlaceholder: 'Find a version',
  selectionVersionsNoItems: 'No versions',
  labelsBucketsSelection: {
    selectionGroupLabel: 'Select a bucket',
    itemSelectionLabel: (_, { Name }) => `${Name}`,
  },
  labelsObjectsSelection: {
    selectionGroupLabel: 'Select an object',
    itemSelectionLabel: (_, { Key }) => `${Key}`,
  },
  labelsVersionsSelection: {
    selectionGroupLabel: 'Select a version',
    // Names the radio button of a row by its id alone, so a test can ask for the radio 'v2'.
    itemSelectionLabel: (_, { VersionId }) => `${VersionId}`,
  },
  columnBucketName: 'Name',
  columnBucketCreationDate: 'Created',
  columnBucketRegion: 'Region',
  columnObjectKey: 'Name',
  columnObjectLastModified: 'Last modified',
  columnObjectSize: 'Size',
  columnVersionID: 'Version',
  columnVersionLastModified: 'Last modified',
  columnVersionSize: 'Size',
  labelSortedDescending: (column) => `${column}, sorted descending`,
  labelSortedAscending: (column) => `${column}, sorted ascending`,
  labelNotSorted: (column) => `${column}, not sorted`,
};
