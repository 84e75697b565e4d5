/*
 * Provides a small tree of plant locations and a ready-made tree table around it, for tests and
 * the gallery. Flat records go through `useTreeCollection`, whose items and props feed the table,
 * and the filter props go to both the table and its text filter. Callers can replace the records,
 * the collection's options or any table prop.
 */
import { TextFilter } from '../text-filter/text-filter';
import { RelatedTable, type RelatedTableProps } from './related-table';
import { type TreeCollectionOptions, useTreeCollection } from './use-tree-collection';

export interface Location {
  Id: string;
  ParentId: string;
  Role?: string;
}

/** From names and their parents' names. */
export function makeLocations(parents: Record<string, string>): Location[] {
  // The names are object keys, so each Id occurs once, and the records keep the order in which the
  // names were written.
  return Object.entries(parents).map(([Id, ParentId]) => ({ Id, ParentId }));
}

export const plant = makeLocations({
  Plant: '',
  'Hall 1': 'Plant',
  'Line A': 'Hall 1',
  Press: 'Line A',
  'Line B': 'Hall 1',
  'Hall 2': 'Plant',
  Boiler: 'Hall 2',
});

type Columns = RelatedTableProps<Location>['columnDefinitions'];

/**
 * Exported as one object so that a test can use the very same column in the table and as the
 * default sorting column.
 */
export const nameColumn: Columns[number] = {
  id: 'name',
  header: 'Name',
  cell: ({ Id }) => Id,
  sortingField: 'Id',
  isRowHeader: true,
};
/**
 * A location without a role gives an empty cell in the second column.
 */
const columns: Columns = [nameColumn, { header: 'Role', cell: ({ Role }) => Role }];
const labels = { expand: ({ Id }: Location) => `Unfold ${Id}`, collapse: ({ Id }: Location) => `Fold ${Id}` };

interface LocationTreeProps extends Partial<RelatedTableProps<Location>> {
  locations?: readonly Location[];
  options?: Partial<TreeCollectionOptions<Location>>;
  expandAll?: boolean;
}

/**
 * The caller's values are spread last, so they win. The merge of `options` is shallow: passing
 * `filtering` replaces the whole entry, including its `noMatch` text.
 */
export function LocationTree({ locations = plant, options, expandAll = true, ...props }: LocationTreeProps) {
  const { items, collectionProps, filterProps, filteredItemsCount, expandNode } = useTreeCollection(
    locations,
    {
      keyPropertyName: 'Id',
      parentKeyPropertyName: 'ParentId',
      selection: { trackBy: 'Id' },
      filtering: { noMatch: 'No matches' },
      ...options,
    },
    expandAll,
  );
  return (
    <RelatedTable
      {...collectionProps}
      {...filterProps}
      items={items}
      columnDefinitions={columns}
      expandChildren={expandNode}
      buttonI18nLabels={labels}
      filter={
        <TextFilter
          {...filterProps}
          filteringAriaLabel="Find"
          filteringClearAriaLabel="Clear"
          countText={`${filteredItemsCount} matches`}
        />
      }
      {...props}
    />
  );
}
