/*
 * Drives the table in a real browser to test cell editing from the click on a cell to the focus
 * after closing. Machines renders three records with a key, and Twins two equal ones without, so
 * that both ways of finding a record again are covered. The tests find the editor by its dialog
 * role and the edit buttons by their labels, so a changed label in the fixtures breaks them.
 */
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { editableMachineColumns } from '../../fixture-editing';
import { type Machine, machineLabels, makeMachines } from '../../fixture-machines';
import { button } from '../fixture-table';
import { Table } from '../table';
import type { TableProps } from '../table-props';

function Machines(props: Partial<TableProps<Machine>>) {
  return (
    <Table
      items={makeMachines(3)}
      columnDefinitions={editableMachineColumns}
      ariaLabels={machineLabels}
      trackBy="id"
      {...props}
    />
  );
}

/**
 * The two records have equal data but are separate objects, and there is no trackBy, so only its
 * place tells one from the other.
 */
function Twins() {
  const [pump] = makeMachines(1);
  const [items, setItems] = useState(pump ? [pump, { ...pump }] : []);
  // Writes to the second record whichever cell was edited, and replaces that object, so the saved
  // record can no longer be found by identity or by its data.
  const save = async (_: unknown, __: unknown, hall: unknown) =>
    setItems(items.map((item, index) => (index === 1 ? { ...item, hall: String(hall) } : item)));
  return <Machines trackBy={undefined} items={items} submitEdit={save} />;
}

const editor = page.getByRole('dialog');
const field = page.getByRole('textbox', { name: 'New value' });

test('holds the editor while saving and after a failure, and marks the cell after a success', async () => {
  let refuse = () => {};
  // The first save hangs until refuse is called. Later calls return undefined, which counts as a
  // success when awaited.
  const submitEdit = vi.fn().mockReturnValueOnce(
    new Promise((_, reject) => {
      refuse = reject;
    }),
  );
  const ariaLabels = { ...machineLabels, submittingEditText: () => 'Saving' };
  await render(<Machines submitEdit={submitEdit} ariaLabels={ariaLabels} />);
  const announcement = editor.getByText('Saving').last();
  await page.getByText('Hall C').click();
  // The first Enter saves. The second one and the Escape arrive while that save is pending and
  // must change nothing.
  await userEvent.keyboard('Yard{Enter}{Enter}{Escape}');
  await expect.element(announcement).toHaveAttribute('aria-live');
  // A click on another cell must not close the pending editor or open a second one.
  await page.getByText('Hall B').click();
  await expect.element(editor).toHaveAccessibleName('Edit hall of Pump 1');
  // Comparing the whole list of calls also proves that there was only one.
  expect(submitEdit.mock.calls).toEqual([[makeMachines(1)[0], editableMachineColumns[1], 'Yard']]);

  // A refusal keeps the editor open with the typed value, so the next save can go out without
  // typing again.
  refuse();
  await expect.element(field).toHaveFocus();
  await expect.element(field).toHaveValue('Yard');
  await expect.element(announcement).not.toBeInTheDocument();
  await button('Save').click();
  await expect.element(button('Edit hall of Pump 1')).toHaveFocus();
  await expect.element(page.getByRole('img', { name: 'Saved' })).toBeVisible();
  // Tabbing away blurs the edit button, and that is what takes the mark down.
  await userEvent.tab();
  await expect.element(page.getByRole('img', { name: 'Saved' })).not.toBeInTheDocument();
});

// Escape and an outside click cancel and so call onEditCancel. Enter without a change ends the
// edit as not cancelled, so neither handler is called. Only the outside click leaves the focus off
// the cell.
test.each([
  { way: 'Escape', leave: () => userEvent.keyboard('x{Escape}'), cancels: 1, refocuses: true },
  { way: 'a click beside it', leave: () => page.getByText('Motor 3').click(), cancels: 1, refocuses: false },
  { way: 'saving no change', leave: () => userEvent.keyboard('{Enter}'), cancels: 0, refocuses: true },
])('$way closes the editor and saves nothing', async ({ leave, cancels, refocuses }) => {
  const handlers = { submitEdit: vi.fn(), onEditCancel: vi.fn() };
  await render(<Machines {...handlers} />);
  await page.getByText('Hall C').click();
  await leave();
  await expect.element(editor).not.toBeInTheDocument();
  // Polled, because the focus returns in an effect after the editor has gone.
  await expect.poll(() => document.activeElement === button('Edit hall of Pump 1').element()).toBe(refocuses);
  expect(handlers.submitEdit).not.toHaveBeenCalled();
  expect(handlers.onEditCancel).toHaveBeenCalledTimes(cancels);
});

test.each([300, 130])('the editor keeps to a resizable column of %i px', async (width) => {
  const columns = editableMachineColumns.map((column) => ({ ...column, width }));
  await render(
    <div style={{ inlineSize: 3 * width }}>
      <Machines resizableColumns columnDefinitions={columns} />
    </div>,
  );
  await page.getByText('600 rpm').click();
  const cell = editor.element().closest('td')?.getBoundingClientRect();
  for (const control of [field, button('Cancel'), button('Save')]) {
    const { left, right } = control.element().getBoundingClientRect();
    // If no cell is found, NaN makes both comparisons fail instead of letting the test pass.
    expect(left).toBeGreaterThanOrEqual(cell?.left ?? Number.NaN);
    expect(right).toBeLessThanOrEqual(cell?.right ?? Number.NaN);
  }
});

test('in a form of the page the editor saves, and submits nothing else', async () => {
  const submitEdit = vi.fn();
  const onSubmit = vi.fn();
  await render(
    <form onSubmit={onSubmit}>
      <Machines submitEdit={submitEdit} />
    </form>,
  );
  // The first round saves with Enter and the second with the button, the two ways in which the
  // page's form might be submitted by mistake.
  for (const hall of ['Yard', 'Roof']) {
    await page.getByText('Hall C').click();
    await userEvent.keyboard(hall);
    if (hall === 'Yard') await userEvent.keyboard('{Enter}');
    else await button('Save').click();
    // The next round clicks a cell again, which opens an editor only once this one has closed.
    await expect.element(editor).not.toBeInTheDocument();
    expect(submitEdit.mock.lastCall?.[2]).toBe(hall);
  }
  expect(onSubmit).not.toHaveBeenCalled();
});

test('an open editor follows its record through a poll, and ends with it', async () => {
  const { rerender } = await render(<Machines />);
  await page.getByText('Hall C').click();
  await userEvent.keyboard('Ya');
  // The poll brings new objects in reverse order, so Pump 1 has to be found by its key in another
  // row.
  await rerender(<Machines items={makeMachines(5).reverse()} />);
  // Typing goes on without a click: the value Yard proves that the field kept both its text and
  // its focus.
  await userEvent.keyboard('rd');
  await expect.element(page.getByRole('row', { name: /Pump 1/ }).getByRole('textbox')).toHaveValue('Yard');

  // The record goes away and then comes back. The editor must stay closed, as its state was
  // dropped with the row.
  await rerender(<Machines items={makeMachines(3).slice(1)} />);
  await rerender(<Machines />);
  await expect.element(editor).not.toBeInTheDocument();
});

test('without a key, one of two equal records is edited, and keeps the focus and the mark once it is saved', async () => {
  await render(<Twins />);
  await page.getByText('Hall C').last().click();
  // Looking only for equal data would match both records and could open the wrong one.
  expect(editor.elements()).toHaveLength(1);
  await userEvent.keyboard('Yard{Enter}');
  await expect.element(button('Edit hall of Pump 1').last()).toHaveFocus();
  await expect
    .element(page.getByRole('row', { name: /Yard/ }).getByRole('img', { name: 'Saved' }))
    .toBeVisible();
});

test('arrow keys go among the editable cells, one of which tells why it is locked', async () => {
  await render(<Machines selectionType="single" />);
  button('Edit hall of Pump 1').element().focus();
  await userEvent.keyboard('{ArrowUp}{ArrowLeft}{ArrowDown}{ArrowRight}{ArrowRight}');
  await expect.element(button('Edit speed of Fan 2')).toHaveFocus();

  // The reason is in the cell twice while open, as the description of the button and in the
  // tooltip, and the last one is meant. The description stays after closing, so the test asks for
  // visibility, not presence.
  const reason = page.getByText('The drive sets it.').last();
  // Enter clicks the focused button, which on a locked cell shows the reason instead of an editor.
  await userEvent.keyboard('{Enter}');
  await expect.element(reason).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.element(reason).not.toBeVisible();
});
