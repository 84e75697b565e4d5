/*
 * Runs the tree table in a real browser through the shared location fixture, reading the rows back
 * as a list of names. The tests cover searching, folding, changed records, sorting, editing, and
 * long trees that arrive in parts. Several render the same tree again with new records, so they
 * check what survives an update as well as what is drawn first. Spies on cells and callbacks show
 * how much was drawn or reported.
 */
import { useEffect } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { button, readColumn } from '../table/fixture-table';
import { type Location, LocationTree, makeLocations, nameColumn, plant } from './fixture-locations';
import { roleColumn, roleLabels } from './fixture-role-column';

/**
 * Polls instead of reading once, because rows may follow a key or a render with some delay.
 */
const expectNames = (names: string) => expect.poll(() => readColumn(0).join(', ')).toBe(names);
const search = page.getByRole('searchbox');

test('a search keeps the way to each match, also through folded nodes, and leaves them folded', async () => {
  await render(<LocationTree />);
  await button('Fold Hall 1').click();
  await expectNames('Plant, Hall 1, Hall 2, Boiler');

  // Capitals still find "Press". The four matches counted below include the three ancestors kept
  // to lead to it.
  await search.fill('PRESS');
  await expectNames('Plant, Hall 1, Line A, Press');
  await expect.element(search).toHaveAccessibleDescription('4 matches');
  // During a search the hall is drawn unfolded although its node is folded, so the button says
  // "Fold". The last expectation shows that this click hasn't unfolded it.
  await button('Fold Hall 1').click();
  // Every generated id of a node has dashes.
  await search.fill('-');
  await expectNames('No matches');
  await button('Clear').click();
  await expectNames('Plant, Hall 1, Hall 2, Boiler');
});

test('follows new, moved and removed records, and shows none whose parent is missing', async () => {
  const { rerender } = await render(<LocationTree />);
  await button('Fold Line A').click();
  // Tank is listed before its parent Yard, so parents must be found whatever the order of the
  // records. Line A moves to another hall.
  const changed = {
    Tank: 'Yard',
    Yard: 'Plant',
    Plant: '',
    'Line A': 'Hall 2',
    Press: 'Line A',
    Die: 'Line A',
  };
  // Line B's parent is gone from the records and Loop is its own parent, so neither can be reached
  // from a root.
  const orphans = { 'Line B': 'Hall 1', Loop: 'Loop' };
  await rerender(
    <LocationTree
      locations={makeLocations({ ...changed, 'Hall 2': 'Plant', Boiler: 'Hall 2', ...orphans })}
    />,
  );
  // Line A stays folded after its move. Children that were already in place come first and the new
  // ones follow, so Hall 2 precedes Yard although Yard comes earlier in the records.
  await expectNames('Plant, Hall 2, Boiler, Line A, Yard, Tank');
  await button('Unfold Line A').click();
  await expectNames('Plant, Hall 2, Boiler, Line A, Press, Die, Yard, Tank');
});

test('sorts within each parent, and draws the lines for the new order', async () => {
  await render(<LocationTree options={{ sorting: { defaultState: { sortingColumn: nameColumn } } }} />);
  // The table starts sorted by name, so this click reverses the order: Hall 2 now comes before
  // Hall 1, and Line B before Line A.
  await button('Name').click();
  await expectNames('Plant, Hall 2, Boiler, Hall 1, Line B, Line A, Press');
  const countLines = (name: string) =>
    page.getByRole('rowheader', { name }).element().querySelectorAll('.related-table-tree-line').length;
  // Only below a hall that isn't the last does the plant's line run on.
  expect([countLines('Boiler'), countLines('Line B')]).toEqual([2, 1]);
});

// With `expandAll` off, these cases show what still unfolds a node. An open item also opens the
// way to it, so Plant unfolds for Hall 2 without asking itself. A property filter opens the way to
// its match, whereas the search with `keepCollapsedChildrenWhenFiltering` leaves just the folded
// root.
test.each([
  {
    name: 'an item that asks to be unfolded',
    options: { expandedPropertyName: 'isOpen' },
    names: 'Plant, Hall 1, Hall 2, Boiler',
  },
  {
    name: 'a search that leaves folded nodes folded',
    options: { keepCollapsedChildrenWhenFiltering: true, filtering: { defaultFilteringText: 'boiler' } },
    names: 'Plant',
  },
  {
    name: 'a property filter',
    options: {
      propertyFiltering: {
        filteringProperties: [{ key: 'Id' }],
        defaultQuery: { operation: 'and', tokens: [{ propertyKey: 'Id', operator: '=', value: 'Line B' }] },
      },
    } as const,
    names: 'Plant, Hall 1, Line B',
  },
])('starts folded but for $name', async ({ options, names }) => {
  const locations = plant.map((location) => ({ ...location, isOpen: location.Id === 'Hall 2' }));
  await render(<LocationTree locations={locations} expandAll={false} options={options} />);
  await expectNames(names);
});

test('a poll draws only the node that changed', async () => {
  // The role is part of the cell's text, so a changed role shows up in the one column there is.
  const cell = vi.fn(({ Id, Role = '' }: Location) => Id + Role);
  const columns = [{ ...nameColumn, cell }];
  const { rerender } = await render(<LocationTree columnDefinitions={columns} />);
  // Forgets the calls of the first render, so that the count below covers the update alone.
  cell.mockClear();
  // Each record is a new object, as after a fetch, and just Press differs in content. Comparing
  // records by identity would draw all seven rows again.
  const polled = plant.map((location) =>
    location.Id === 'Press' ? { ...location, Role: ' (Viewer)' } : { ...location },
  );
  await rerender(<LocationTree columnDefinitions={columns} locations={polled} />);
  await expect.element(page.getByText('Press (Viewer)')).toBeVisible();
  expect(cell).toHaveBeenCalledOnce();
});

test('a strict tree keeps its nodes until a record comes or goes', async () => {
  const options = { strict: true };
  const { rerender } = await render(<LocationTree options={options} />);
  const changed = plant.map((location) => ({ ...location, Role: 'Viewer' }));
  await rerender(<LocationTree options={options} locations={changed} />);
  // Every record now has a role, but their number is the same, so the strict tree still shows its
  // old nodes and the column is empty.
  expect(readColumn(1).join('')).toBe('');
  // Going from seven records to two makes the tree take up the new ones, roles included.
  await rerender(<LocationTree options={options} locations={changed.slice(0, 2)} />);
  await expect.poll(() => readColumn(1)).toEqual(['Viewer', 'Viewer']);
});

test('a role is changed in its row, from a list that opens outside the table', async () => {
  const submitEdit = vi.fn();
  await render(
    <LocationTree
      columnDefinitions={[nameColumn, roleColumn]}
      ariaLabels={roleLabels}
      submitEdit={submitEdit}
    />,
  );
  // Focus starts on Plant's button, the arrow moves it down a row, and Enter opens the editor of
  // Hall 1.
  button('Change role at Plant').element().focus();
  await userEvent.keyboard('{ArrowDown}{Enter}');
  await page.getByText('Choose a role').click();
  // Escape closes the list but not the editor, or the placeholder couldn't be clicked again.
  await userEvent.keyboard('{Escape}');
  await page.getByText('Choose a role').click();
  await page.getByRole('option', { name: 'Viewer' }).click();
  await button('Save').click();
  await expect.element(button('Change role at Hall 1')).toHaveFocus();
  expect(submitEdit.mock.calls).toMatchObject([[{ Id: 'Hall 1' }, { id: 'role' }, 'Viewer']]);
});

test('a long tree arrives in parts, and an open editor outlasts the arrival of many rows above it', async () => {
  const show = (count: number) => {
    const machines = Array.from({ length: count }, (_, index) => ({
      Id: `Pump ${index}`,
      ParentId: 'Press',
    }));
    return (
      <LocationTree
        locations={[...plant, ...machines]}
        columnDefinitions={[nameColumn, roleColumn]}
        ariaLabels={roleLabels}
      />
    );
  };
  const { rerender } = await render(show(0));
  await button('Change role at Boiler').click();
  // Keeps the element itself rather than a locator, which would also find a newly made editor and
  // so hide a remount.
  const editor = page.getByRole('dialog').element();
  await rerender(show(250));
  // The pumps hang below Press, so all 250 push Boiler and its open editor down. The total is 7 +
  // 250 = 257 rows, and the longer timeout leaves time for the parts to arrive.
  await expect.poll(() => readColumn(0).length, { timeout: 10_000 }).toBe(plant.length + 250);
  expect(editor.isConnected).toBe(true);
});

/** Before the rows that come after the first hundred. */
function SelectAllAtOnce({ onRowCount }: { onRowCount(count: number): void }) {
  // As a later sibling of the table, this runs its effect in the commit that first shows the
  // table, while just the first rows exist. The names are in column 1, as the checkboxes take
  // column 0.
  useEffect(() => {
    onRowCount(readColumn(1).length);
    document.querySelector<HTMLElement>('thead input')?.click();
  }, [onRowCount]);
  return null;
}

test('everything can be selected while a long tree is still arriving', async () => {
  const machines = Array.from({ length: 500 }, (_, index) => ({ Id: `Pump ${index}`, ParentId: 'Press' }));
  const locations = [...plant, ...machines];
  const onSelectionChange = vi.fn();
  const onRowCount = vi.fn();
  await render(
    <>
      <LocationTree locations={locations} selectionType="multi" onSelectionChange={onSelectionChange} />
      <SelectAllAtOnce onRowCount={onRowCount} />
    </>,
  );
  // The effect saw 100 rows, yet the selection below holds all 507 items, so selecting works on
  // the data and not on the drawn rows.
  expect(onRowCount).toHaveBeenCalledExactlyOnceWith(100);
  expect(onSelectionChange.mock.lastCall?.[0].detail.selectedItems).toHaveLength(locations.length);
});
