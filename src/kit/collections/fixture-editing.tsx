/*
 * Turns the machine columns into editable ones: the hall and the speed get a text input and a
 * check for empty text, while the name column passes through unchanged.
 */
import { Input } from '#src/kit/forms/text/input/input';
import { type Machine, machineColumns } from './fixture-machines';
import type { TableColumnDefinition, TableEditConfig } from './table/table-props';

const editConfig: TableEditConfig<Machine> = {
  ariaLabel: 'New value',
  validation: (_, value) => (value === '' ? 'Enter a value.' : undefined),
  // A machine without a value gives an empty input instead of the text "undefined".
  editingCell: (_, { currentValue, setValue }) => (
    <Input autoFocus value={String(currentValue ?? '')} onChange={({ detail }) => setValue(detail.value)} />
  ),
};

/** The hall and the speed can be edited, but for the speed of the second machine. */
export const editableMachineColumns = machineColumns.map((column): TableColumnDefinition<Machine> => {
  if (column.id === 'name') return column;
  // For `m2` the speed gets a reason, while its hall gets `undefined` and stays editable.
  const disabledReason = ({ id }: Machine) =>
    column.id === 'speed' && id === 'm2' ? 'The drive sets it.' : undefined;
  return { ...column, width: 260, editConfig: { ...editConfig, disabledReason } };
});
