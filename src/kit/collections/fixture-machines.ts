/*
 * Supplies made-up machines, the columns that show them and the labels a collection of them needs.
 * The machines follow from their index alone, so two calls with the same count give equal data.
 */
import type { TableColumnDefinition } from './table/table-props';

export interface Machine {
  id: string;
  name: string;
  hall: string;
  speed: number;
}

const kinds = ['Pump', 'Fan', 'Motor', 'Gearbox', 'Compressor'];

/**
 * Index 1 gives `m2`, "Fan 2", "Hall A" and 600 + 737 = 1337. From index 4 on the remainder wraps:
 * 2948 % 2400 = 548 gives 1148, so the speeds don't simply rise with the index.
 */
export function makeMachines(count: number): Machine[] {
  return Array.from({ length: count }, (_, index) => ({
    id: `m${index + 1}`,
    name: `${kinds[index % kinds.length]} ${index + 1}`,
    hall: `Hall ${'CAB'[index % 3]}`,
    speed: 600 + ((index * 737) % 2400),
  }));
}

export const machineColumns: ReadonlyArray<TableColumnDefinition<Machine>> = [
  { id: 'name', header: 'Name', cell: ({ name }) => name, sortingField: 'name', isRowHeader: true },
  { id: 'hall', header: 'Hall', cell: ({ hall }) => hall },
  { id: 'speed', header: 'Speed', cell: ({ speed }) => `${speed} rpm`, sortingField: 'speed' },
];

export const machineLabels = {
  tableLabel: 'Machines',
  selectionGroupLabel: 'Select',
  allItemsSelectionLabel: () => 'all',
  itemSelectionLabel: (_: unknown, { name }: Machine) => name,
  // Takes the column first and the machine second: "Edit speed of Fan 2".
  activateEditLabel: ({ id }: { id?: string }, { name }: Machine) => `Edit ${id} of ${name}`,
  cancelEditLabel: () => 'Cancel',
  submitEditLabel: () => 'Save',
  successfulEditLabel: () => 'Saved',
  expandButtonLabel: ({ name }: Machine) => `Unfold ${name}`,
  collapseButtonLabel: ({ name }: Machine) => `Fold ${name}`,
};
