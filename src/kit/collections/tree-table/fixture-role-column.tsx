/*
 * Defines an editable role column for the location tree and the labels its edit buttons need. The
 * select takes its value from the pending edit, or from the record until something is chosen, and
 * hands each choice back through `setValue`.
 */
import { Select } from '#src/kit/forms/choosing/select/select';
import type { TableColumnDefinition } from '../table/table-props';
import type { Location } from './fixture-locations';

const roles = ['Admin', 'Technician', 'Viewer'].map((value) => ({ value, label: value }));

export const roleColumn: TableColumnDefinition<Location> = {
  id: 'role',
  header: 'Role',
  width: 280,
  cell: ({ Role }) => Role,
  editConfig: {
    ariaLabel: 'New role',
    // Gives a message for "Admin" and `false`, meaning no error, for other roles.
    validation: (_, role) => role === 'Admin' && 'An admin may change everything.',
    // For a location without a role both values are undefined, `find` yields nothing, and the
    // `null` makes the select show its placeholder.
    editingCell: ({ Role }, { currentValue = Role, setValue }) => (
      <Select
        autoFocus
        expandToViewport
        placeholder="Choose a role"
        options={roles}
        selectedOption={roles.find(({ value }) => value === currentValue) ?? null}
        onChange={({ detail }) => setValue(detail.selectedOption.value)}
      />
    ),
  },
};

export const roleLabels = {
  activateEditLabel: (_: unknown, { Id }: Location) => `Change role at ${Id}`,
  cancelEditLabel: () => 'Cancel',
  submitEditLabel: () => 'Save',
  selectionGroupLabel: 'Select',
  itemSelectionLabel: (_: unknown, { Id }: Location) => Id,
};
