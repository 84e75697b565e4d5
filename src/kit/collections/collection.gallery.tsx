import type { GalleryEntry } from '#gallery/gallery-entry';
import { Button } from '#src/kit/display/buttons/button/button';
import { Header } from '#src/kit/display/panels/header/header';
import { useCollection } from './collection-functions/use-collection';
import { machineColumns, machineLabels, makeMachines } from './fixture-machines';
import { Pagination } from './pagination/pagination';
import { filterTexts, machineGroupTexts, machineProperties } from './property-filter/fixture-filter';
import { PropertyFilter } from './property-filter/property-filter';
import { Table } from './table/table';

const machines = makeMachines(60);

function FilteredTable() {
  const { items, actions, filteredItemsCount, collectionProps, propertyFilterProps, paginationProps } =
    useCollection(machines, {
      propertyFiltering: {
        filteringProperties: machineProperties,
        defaultQuery: {
          operation: 'and',
          tokens: [{ propertyKey: 'speed', operator: '>', value: '1500' }],
        },
        noMatch: (
          <Button onClick={() => actions.setPropertyFiltering({ operation: 'and', tokens: [] })}>
            Show all machines
          </Button>
        ),
      },
      sorting: {},
      pagination: { pageSize: 5 },
      selection: { trackBy: 'id' },
    });
  return (
    <div style={{ inlineSize: 1000, maxInlineSize: '100%' }}>
      <Table
        {...collectionProps}
        items={items}
        columnDefinitions={machineColumns}
        ariaLabels={machineLabels}
        selectionType="multi"
        header={<Header counter={`(${machines.length})`}>Machines</Header>}
        filter={
          <PropertyFilter
            {...propertyFilterProps}
            customGroupsText={machineGroupTexts}
            i18nStrings={filterTexts}
            countText={`${filteredItemsCount} matches`}
          />
        }
        pagination={
          <Pagination
            {...paginationProps}
            ariaLabels={{ previousPageLabel: 'Previous', nextPageLabel: 'Next' }}
          />
        }
      />
    </div>
  );
}

const entry: GalleryEntry = {
  family: 'Collections',
  title: 'All tools together',
  states: { 'As a table': FilteredTable },
};

export default entry;
