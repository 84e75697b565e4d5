/*
 * Browser tests that draw the table with its real helpers and judge it by what a user or a screen
 * reader finds on the page. `Machines` runs its items through `useCollection` and hands the
 * results to the table, its text filter and its pagination, so that sorting, filtering, paging and
 * selecting act together. The tests of dialogs and of redrawing supply their own columns, because
 * they need cells that open something or count their calls. What is on the page is read through
 * `readColumn` and `readChecked`, and polled where a change may take a moment to show.
 */
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Header } from '#src/kit/display/panels/header/header';
import { Modal } from '#src/kit/display/panels/modal/modal';
import { useCollection } from '../collection-functions/use-collection';
import { type Machine, machineColumns, machineLabels, makeMachines } from '../fixture-machines';
import { Pagination } from '../pagination/pagination';
import { TextFilter } from '../text-filter/text-filter';
import { button, readColumn } from './fixture-table';
import { Table } from './table';
import type { TableProps } from './table-props';

/**
 * `items` is taken out of the props, so a test's items go through `useCollection` first and the
 * final spread can't put the raw list back. The other props come last and replace what is set
 * here. The default of seven machines with five to a page gives a second page of two.
 */
function Machines({ items: allItems = makeMachines(7), ...props }: Partial<TableProps<Machine>>) {
  const { items, collectionProps, filterProps, paginationProps, filteredItemsCount } = useCollection(
    allItems,
    {
      filtering: { empty: 'None yet', noMatch: 'None found' },
      sorting: {},
      pagination: { pageSize: 5 },
      selection: { trackBy: 'id' },
    },
  );
  return (
    <Table
      {...collectionProps}
      items={items}
      columnDefinitions={machineColumns}
      ariaLabels={machineLabels}
      filter={<TextFilter {...filterProps} countText={`${filteredItemsCount} found`} />}
      pagination={<Pagination {...paginationProps} />}
      {...props}
    />
  );
}

const checkbox = (name: string) => page.getByRole('checkbox', { name: `Select ${name}` });
/**
 * Cuts the seven characters of "Select " off the label's title, so "Select Fan 2" is read as "Fan
 * 2". Looking inside `tbody` leaves out the checkbox in the head that selects all.
 */
const readChecked = () =>
  [...document.querySelectorAll('tbody :checked')].map((input) => input.closest('label')?.title.slice(7));

test('sorts by pointer and keyboard, starting again from the first page, and tells where one is', async () => {
  await render(<Machines />);
  const speed = page.getByRole('columnheader', { name: 'Speed' });
  await button('2').click();
  // Seven machines and the header row make 8, though the second page draws just two of them.
  await expect.element(page.getByRole('table', { name: 'Machines' })).toHaveAttribute('aria-rowcount', '8');
  // Rows are counted over all pages: the header is 1, the first page takes 2 to 6, so the first
  // row of page two is 7.
  await expect.element(page.getByRole('row', { name: /Pump 6/ })).toHaveAttribute('aria-rowindex', '7');
  await expect.element(speed).toHaveAttribute('aria-sort', 'none');

  await button('Speed').click();
  await expect.element(speed).toHaveAttribute('aria-sort', 'ascending');
  // Five values prove the return to the first page, since the second has no more than two rows.
  expect(readColumn(2)).toEqual(['600 rpm', '1148 rpm', '1337 rpm', '1885 rpm', '2074 rpm']);
  // The click has left the focus on the sort button, so a space activates it again and turns the
  // order round.
  await userEvent.keyboard(' ');
  await expect.element(speed).toHaveAttribute('aria-sort', 'descending');
  expect(readColumn(2)[0]).toBe('2811 rpm');
});

test('says why it has no rows', async () => {
  const { rerender } = await render(<Machines loading loadingText="One moment" />);
  // The cell may hold more than the loading text, so it is matched by a part.
  expect(readColumn(0)).toEqual([expect.stringContaining('One moment')]);
  // An empty list isn't undefined, so the default of seven machines doesn't step in and the table
  // has nothing to show even before filtering.
  await rerender(<Machines items={[]} />);
  expect(readColumn(0)).toEqual(['None yet']);
  // The seven machines are back here, so it is the filter that leaves no rows, and the text
  // changes from `empty` to `noMatch`.
  await rerender(<Machines />);
  await page.getByRole('searchbox').fill('turbine');
  await expect.poll(() => readColumn(0)).toEqual(['None found']);
  await expect.element(page.getByRole('searchbox')).toHaveAccessibleDescription('0 found');
});

test('is named by its heading, and shows the chosen columns in the chosen order', async () => {
  // `colour` is marked visible but expected nowhere below: an id without a column is skipped.
  // `hall` is a column and is switched off.
  const columnDisplay = ['speed', 'colour', 'hall', 'name'].map((id) => ({ id, visible: id !== 'hall' }));
  // The empty `ariaLabels` replace the ones `Machines` sets, so the table's name has to come from
  // the heading.
  await render(<Machines ariaLabels={{}} header={<Header>Fleet</Header>} columnDisplay={columnDisplay} />);
  await expect.element(page.getByRole('table', { name: 'Fleet' })).toBeVisible();
  expect(
    page
      .getByRole('columnheader')
      .elements()
      .map((cell) => cell.textContent),
  ).toEqual(['Speed', 'Name']);
});

test('selects ranges and everything but what is disabled, and forgets what leaves the page', async () => {
  const onRowClick = vi.fn();
  await render(
    <Machines selectionType="multi" isItemDisabled={({ id }) => id === 'm3'} onRowClick={onRowClick} />,
  );
  // Clicks near the corner of the label, so that its whole area has to work and not just the box
  // in its middle. This row also becomes the start of the range that Shift selects next.
  await page.getByTitle('Select Fan 2').click({ position: { x: 3, y: 3 } });
  await checkbox('Gearbox 4').click({ modifiers: ['Shift'] });
  // The range runs over rows 2 to 4, but `m3` is disabled and stays out of it.
  expect(readChecked()).toEqual(['Fan 2', 'Gearbox 4']);
  await expect.element(checkbox('all')).toBePartiallyChecked();

  // One step up from Gearbox 4 passes over the disabled row and lands on Fan 2.
  await userEvent.keyboard('{ArrowUp}');
  await expect.element(checkbox('Fan 2')).toHaveFocus();
  // Two more steps lead over Pump 1 to the checkbox in the head, where the space selects the
  // page's five rows except the disabled one.
  await userEvent.keyboard('{ArrowUp}{ArrowUp} ');
  expect(readChecked()).toEqual(['Pump 1', 'Fan 2', 'Gearbox 4', 'Compressor 5']);

  // Going to the other page and back is enough to lose the selection, as the rows that left the
  // page are dropped from it.
  await button('2').click();
  await button('1').click();
  expect(readChecked()).toEqual([]);
  // Covers the clicks so far, on checkboxes and page buttons: none of them may count as a click on
  // a row.
  expect(onRowClick).not.toHaveBeenCalled();
  await page.getByText('1337 rpm').click();
  expect(onRowClick.mock.lastCall?.[0].detail).toMatchObject({ rowIndex: 1, item: { id: 'm2' } });
});

test('what happens in a dialog that a row has opened does not happen to the row', async () => {
  const heard = vi.fn();
  // The modal is a React child of the cell. React passes events up the tree of components, so a
  // click in the dialog would reach the row's handlers even where the dialog's elements stand
  // elsewhere in the page.
  const cell = () => <Modal visible>Really stop it?</Modal>;
  await render(
    <Table
      items={makeMachines(1)}
      columnDefinitions={[{ header: 'Hall', cell, editConfig: { editingCell: () => <input /> } }]}
      onRowClick={heard}
      onRowContextMenu={heard}
    />,
  );
  await page.getByText('Really stop it?').click();
  await page.getByText('Really stop it?').click({ button: 'right' });
  // The same mock listens for both events, so this one line covers the left and the right click.
  expect(heard).not.toHaveBeenCalled();
  // The cell can be edited, and a text box would mean that the click in the dialog had started the
  // editing.
  await expect.element(page.getByRole('textbox')).not.toBeInTheDocument();
});

test('a poll draws only the rows that changed, and keeps selection and focus when it moves them', async () => {
  // Counts the drawing of rows: a row that is drawn calls this once for its name.
  const cell = vi.fn(({ name }: Machine) => name);
  // Made once, outside `show`, so that the columns are the same objects in each render and can't
  // be the reason for drawing a row anew.
  const columns = [{ header: 'Name', cell }];
  const show = (items: Machine[]) => (
    <Machines items={items} columnDefinitions={columns} selectionType="single" />
  );
  const { rerender } = await render(show(makeMachines(3)));
  const radio = page.getByRole('radio', { name: 'Select Pump 1' });
  await radio.click();
  // Forgets the calls of the first render and of the selecting, so that what follows counts the
  // two polls alone.
  cell.mockClear();

  await rerender(show(makeMachines(3)));
  await rerender(
    show(makeMachines(3).map((item) => (item.id === 'm2' ? { ...item, name: 'Blower' } : item))),
  );
  // One result for two polls: the first brought equal machines and drew nothing, the second drew
  // the renamed `m2` and neither of its neighbours.
  expect(cell.mock.results.map(({ value }) => value)).toEqual(['Blower']);

  // Pump 1 goes from the first place to the last, and a fourth machine joins. The radio button has
  // to stay the same element to keep its focus.
  await rerender(show(makeMachines(4).reverse()));
  await expect.element(radio).toBeChecked();
  await expect.element(radio).toHaveFocus();
});
