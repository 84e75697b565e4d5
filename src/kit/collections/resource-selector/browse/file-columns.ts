/*
 * Builds the columns for date and size that tables of stored files share, each showing a dash
 * where the value is missing.
 */
import type { TableColumnDefinition } from '../../table/table-props';
import type { CellaroI18n } from '../cellaro-texts';
import { compareDates, formatCellaroSize } from './cell-values';

/**
 * Both fields may be missing; a file without a date sorts as the earliest.
 */
interface StoredFile {
  LastModified?: string;
  Size?: number;
}

const byLastModified = compareDates((file: StoredFile) => file.LastModified);

/** What objects and their versions have in common. */
export function getFileColumns<File extends StoredFile>(
  { getColumnSortingLabel }: CellaroI18n,
  dateHeader: string | undefined,
  sizeHeader: string | undefined,
): Array<TableColumnDefinition<File>> {
  return [
    {
      id: 'LastModified',
      header: dateHeader,
      ariaLabel: getColumnSortingLabel(dateHeader),
      sortingComparator: byLastModified,
      cell: ({ LastModified }) => LastModified || '-',
    },
    {
      id: 'Size',
      header: sizeHeader,
      ariaLabel: getColumnSortingLabel(sizeHeader),
      sortingField: 'Size',
      // Only the display is formatted: 1536 reads 1.5 KB. Sorting goes by the Size field, so 900
      // Bytes comes before 2 KB, which the order of the texts would reverse.
      cell: ({ Size }) => formatCellaroSize(Size),
    },
  ];
}
