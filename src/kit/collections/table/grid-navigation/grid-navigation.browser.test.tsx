/*
 * Drives the table with real key presses and compares the text of the focused element. The cases
 * cover steps, page keys, corners and the single tab stop, then a row that disappears and an open
 * editor.
 */
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Button } from '#src/kit/display/buttons/button/button';
import { editableMachineColumns } from '../../fixture-editing';
import { type Machine, machineColumns, machineLabels, makeMachines } from '../../fixture-machines';
import { button } from '../fixture-table';
import { Table } from '../table';
import type { TableProps } from '../table-props';

const actions = ({ id }: Machine) => (
  <>
    <Button>Start {id}</Button>
    <Button>Stop {id}</Button>
  </>
);
/**
 * Two buttons in each hall cell let the cases tell a move within a cell from a move between cells.
 */
const columns = machineColumns.map((column) =>
  column.id === 'hall' ? { ...column, cell: actions } : column,
);

function Grid(props: Partial<TableProps<Machine>>) {
  return (
    <>
      <Table
        enableKeyboardNavigation
        items={makeMachines(12)}
        columnDefinitions={columns}
        ariaLabels={machineLabels}
        trackBy="id"
        {...props}
      />
      <button type="button">After</button>
    </>
  );
}

const focused = () => document.activeElement?.textContent;

// The first tab stop is the Name header. One PageDown goes ten rows on, to Compressor 10; a second
// overshoots and ends at the last row. The case ending in ArrowUp and ArrowDown passes through the
// head and still returns to the second button.
test.each([
  ['{ArrowDown}', 'Pump 1'],
  ['{ArrowUp}{ArrowLeft}', 'Name'],
  ['{ArrowDown}{ArrowRight}', 'Start m1'],
  ['{ArrowDown}{ArrowRight}{ArrowRight}{ArrowDown}', 'Stop m2'],
  ['{ArrowDown}{End}{ArrowLeft}', 'Stop m1'],
  ['{ArrowDown}{End}{ArrowLeft}{ArrowUp}{ArrowDown}', 'Stop m1'],
  ['{PageDown}', 'Compressor 10'],
  ['{PageDown}{PageDown}{ArrowDown}', 'Fan 12'],
  ['{Control>}{End}{/Control}{Home}', 'Fan 12'],
  ['{Shift>}{ArrowDown}{/Shift}', 'Name'],
  ['{ArrowDown}{Tab}', 'After'],
  ['{ArrowDown}{ArrowDown}{Tab}{Shift>}{Tab}{/Shift}', 'Fan 2'],
])('from the first tab stop, %s leads to %s', async (keys, text) => {
  await render(<Grid />);
  await userEvent.tab();
  await userEvent.keyboard(keys);
  expect(focused()).toBe(text);
});

test('the focus stays at its place when its row goes', async () => {
  const { rerender } = await render(<Grid />);
  await button('Stop m1').click();
  // Without m1, the row of m2 takes its place, and the focus goes to the same second button there.
  // The poll allows for the focus moving after the render.
  await rerender(<Grid items={makeMachines(12).slice(1)} />);
  await expect.poll(focused).toBe('Stop m2');
});

test('an open editor keeps the arrow keys', async () => {
  await render(<Grid columnDefinitions={editableMachineColumns} />);
  await userEvent.tab();
  // ArrowLeft has to move the caret between a and c for the typed b to give "abc". After Escape
  // the same arrows move between cells again.
  await userEvent.keyboard('{ArrowDown}{ArrowRight}{Enter}ac{ArrowLeft}b');
  await expect.element(page.getByRole('textbox')).toHaveValue('abc');
  await userEvent.keyboard('{Escape}{ArrowDown}');
  await expect.element(button('Edit hall of Fan 2')).toHaveFocus();
});
