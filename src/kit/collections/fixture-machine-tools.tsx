/*
 * Builds the header, the text filter and the pagination for a collection of 60 machines out of
 * what `useCollection` returns, and hands them back as one object of elements.
 */
import { Button } from '#src/kit/display/buttons/button/button';
import { Header } from '#src/kit/display/panels/header/header';
import type { useCollection } from './collection-functions/use-collection';
import { makeMachines } from './fixture-machines';
import { Pagination } from './pagination/pagination';
import { TextFilter } from './text-filter/text-filter';

/**
 * Made once when the module loads, so that renders share one array.
 */
export const manyMachines = makeMachines(60);

type MachineCollection = Pick<
  ReturnType<typeof useCollection>,
  'filterProps' | 'paginationProps' | 'filteredItemsCount'
>;

/** What stands above a collection of many machines. */
export function machineTools({ filterProps, paginationProps, filteredItemsCount }: MachineCollection) {
  // The counter in the header stays at 60 while a filter is on; the number of matches stands
  // beside the filter.
  return {
    header: (
      <Header counter={`(${manyMachines.length})`} actions={<Button>Add</Button>}>
        Machines
      </Header>
    ),
    filter: (
      <TextFilter
        {...filterProps}
        filteringAriaLabel="Find"
        filteringPlaceholder="Find a machine"
        countText={`${filteredItemsCount} matches`}
      />
    ),
    pagination: (
      <Pagination
        {...paginationProps}
        ariaLabels={{ previousPageLabel: 'Previous', nextPageLabel: 'Next' }}
      />
    ),
  };
}
