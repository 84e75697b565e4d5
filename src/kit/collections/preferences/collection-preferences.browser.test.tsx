/*
 * Drives the preferences dialog as a user would, by clicks, keys and pointer, and checks what its
 * owner gets back. Most tests start with `openPreferences`, which renders the component, opens the
 * dialog and returns spies for both outcomes. The dialog works on a copy, so the tests look at
 * what is confirmed, what is dropped and where the focus ends up.
 */
import { StrictMode } from 'react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { findViolations } from '#gallery/find-violations';
import { Input } from '#src/kit/forms/text/input/input';
import { Table } from '../table/table';
import { CollectionPreferences, type CollectionPreferencesProps } from './collection-preferences';
import { fixturePreferences } from './fixture-preferences';

const button = (name: string) => page.getByRole('button', { name });
const handle = (column: string) => button(`Drag handle, ${column}`);
const dialog = page.getByRole('dialog');
/**
 * The texts of the list in the order of the document, which shows where a drag has put a column.
 */
const getColumns = () =>
  page
    .getByRole('list')
    .getByRole('listitem')
    .elements()
    .map(({ textContent }) => textContent);

/**
 * The given props come last and win over the defaults. The confirm spy gets the bare detail, so
 * that a test can compare it directly with a record of preferences.
 */
async function openPreferences(props: Partial<CollectionPreferencesProps<string>> = {}) {
  const onConfirm = vi.fn();
  const onCancel = vi.fn();
  const view = await render(
    <CollectionPreferences
      {...fixturePreferences}
      preferences={{ pageSize: 20 }}
      onConfirm={({ detail }) => onConfirm(detail)}
      onCancel={onCancel}
      {...props}
    />,
  );
  await button('Preferences').click();
  return { ...view, onConfirm, onCancel };
}

test('hands over what was changed, and nothing else that its owner keeps in the same record', async () => {
  // `sortedBy` is no preference of this dialog: it must be missing from the confirmed record. The
  // sticky last column must survive the choice of a sticky first one.
  const stored = {
    pageSize: 20,
    contentDensity: 'compact',
    stickyColumns: { last: 1 },
    sortedBy: 'name',
  } as const;
  const { onConfirm } = await openPreferences({
    preferences: stored,
    // Nothing is stored under `custom` at first, so the default keeps the input controlled.
    customPreference: (value = '', setValue) => (
      <Input ariaLabel="Note" value={value} onChange={({ detail }) => setValue(detail.value)} />
    ),
  });
  expect(await findViolations()).toEqual([]);
  await page.getByLabelText('50 machines').click();
  await page.getByLabelText('Wrap lines').click();
  // The stored density is compact, so this click turns it off and gives `comfortable`.
  await page.getByLabelText('Compact').click();
  await page.getByRole('radio', { name: 'First column' }).click();
  await page.getByRole('checkbox', { name: 'Speed' }).click();
  await page.getByLabelText('Note').fill('Grease');
  await button('Confirm').click();
  // The stored record has no `contentDisplay`. Hiding the speed therefore writes out the whole
  // list in the order of the options, with the other three visible.
  expect(onConfirm.mock.calls).toEqual([
    [
      {
        pageSize: 50,
        wrapLines: true,
        contentDensity: 'comfortable',
        stickyColumns: { first: 1, last: 1 },
        contentDisplay: ['name', 'hall', 'speed', 'temperature'].map((id) => ({
          id,
          visible: id !== 'speed',
        })),
        custom: 'Grease',
      },
    ],
  ]);
  await expect.element(button('Preferences')).toHaveFocus();
});

// The close button takes its label from the cancel text, so two buttons are called "Cancel". The
// visible text picks the one in the footer, and the first match of the role picks the close
// button.
test.each([
  ['Cancel', () => dialog.getByText('Cancel').click()],
  ['the close button', () => dialog.getByRole('button', { name: 'Cancel' }).first().click()],
  ['the escape key', () => userEvent.keyboard('{Escape}')],
])('%s leaves no trace', async (_, leave) => {
  const { onConfirm, onCancel } = await openPreferences();
  await page.getByLabelText('50 machines').click();
  await leave();
  await expect.element(dialog).not.toBeInTheDocument();
  expect(onCancel).toHaveBeenCalledOnce();
  await expect.element(button('Preferences')).toHaveFocus();
  // Opening again makes a new copy of the owner's preferences, so the 20 must be back in place of
  // the dropped 50.
  await button('Preferences').click();
  await expect.element(page.getByLabelText('20 machines')).toBeChecked();
  expect(onConfirm).not.toHaveBeenCalled();
});

// Disabling hides the dialog but leaves its working copy in the state of the component. The choice
// of 50, never confirmed, must therefore be there when the dialog returns.
test('keeps its changes while it is disabled', async () => {
  const { rerender } = await openPreferences();
  const show = (disabled: boolean) => (
    <CollectionPreferences
      {...fixturePreferences}
      preferences={{ pageSize: 20 }}
      disabled={disabled}
      onConfirm={() => {}}
    />
  );
  await page.getByLabelText('50 machines').click();
  await rerender(show(true));
  await expect.element(dialog).not.toBeInTheDocument();
  await rerender(show(false));
  await expect.element(page.getByLabelText('50 machines')).toBeChecked();
  // The dialog now on screen was mounted anew, and closing it must still lead the focus back to
  // the button.
  await userEvent.keyboard('{Escape}');
  await expect.element(button('Preferences')).toHaveFocus();
});

test('takes no focus before it was used', async () => {
  // A development build may run every first effect twice.
  await render(<CollectionPreferences {...fixturePreferences} />, { wrapper: StrictMode });
  // The effect that gives the focus back on closing must not take the closed state at the start
  // for a dialog just closed.
  expect(document.activeElement).toBe(document.body);
});

test('a column is shown again at its own place', async () => {
  // The name can't be switched, so its checkbox is disabled although it is visible.
  const options = ['name', 'hall', 'speed'].map((id) => ({ id, label: id, editable: id !== 'name' }));
  const { onConfirm } = await openPreferences({
    contentDisplayPreference: undefined,
    visibleContentPreference: {
      title: 'Columns',
      options: [
        { label: 'Machine', options },
        { label: 'Sensor', options: [{ id: 'battery', label: 'battery' }] },
      ],
    },
    preferences: { visibleContent: ['battery', 'name'] },
  });
  await expect.element(page.getByRole('group', { name: 'Columns Sensor' })).toBeVisible();
  await expect.element(page.getByLabelText('name')).toBeDisabled();
  await page.getByText('speed').click();
  await button('Confirm').click();
  // The order follows the options, not the stored list: `battery` came first there and is now
  // last, with `speed` between it and the name. The hall was not stored and stays hidden.
  expect(onConfirm).toHaveBeenCalledWith({ visibleContent: ['name', 'speed', 'battery'] });
});

test('keys move a column, announced in the words of the owner, and Escape ends only the drag', async () => {
  // Stored, but not among the options. It isn't drawn, yet it counts as position 1 of 5 and must
  // still be there after confirming.
  const removed = { id: 'colour', visible: true };
  const { onConfirm } = await openPreferences({
    preferences: {
      contentDisplay: [
        removed,
        ...fixturePreferences.contentDisplayPreference.options.map(({ id }) => ({ id, visible: true })),
      ],
    },
  });
  // Reads the live region inside the dialog, from which a screen reader learns how the drag goes.
  const announced = () => document.querySelector('[role="dialog"] [aria-live="assertive"]')?.textContent;
  handle('Name').element().focus();
  // These steps build on each other. The second arrow up changes nothing, as the name is already
  // the first column drawn. After Escape the dialog must still be open for the next keys, and the
  // fourth arrow down finds the column at the end, position 5.
  for (const [key, expected] of [
    [' ', 'Picked up column 2 of 5'],
    ['{ArrowDown}', 'Moved to 3 of 5'],
    ['{ArrowUp}{ArrowUp}', 'Back at its own place'],
    ['{ArrowDown}', 'Moved to 3 of 5'],
    ['{Escape}', 'Left where it was'],
    ['{Enter}{ArrowDown}{ArrowDown}{ArrowDown}{ArrowDown}', 'Moved to 5 of 5'],
    [' ', 'Dropped at 5, was at 2'],
  ] as const) {
    await userEvent.keyboard(key);
    // Polled, since the announcement may come later than the key.
    await expect.poll(announced).toBe(expected);
  }
  expect(getColumns()).toEqual(['Hall', 'Speed', 'Temperature at the drive end', 'Name']);
  await expect.element(handle('Name')).toHaveFocus();

  // Leaving the handle with Tab in the middle of a drag gives it up, so this move up must not show
  // in the confirmed order.
  await userEvent.keyboard('{Enter}{ArrowUp}{Tab}');
  await expect.poll(announced).toBe('Left where it was');
  await button('Confirm').click();
  expect(onConfirm.mock.lastCall?.[0].contentDisplay.map(({ id }: { id: string }) => id)).toEqual([
    'colour',
    'hall',
    'speed',
    'temperature',
    'name',
  ]);
});

test('a pointer drags a column, also to where the list must scroll', async () => {
  // So many columns don't fit into the dialog at once, which the second half of the test needs.
  const options = Array.from({ length: 25 }, (_, index) => ({ id: `${index}`, label: `Column ${index}` }));
  const { contentDisplayPreference } = fixturePreferences;
  await openPreferences({ contentDisplayPreference: { ...contentDisplayPreference, options } });
  await userEvent.dragAndDrop(handle('Column 5'), handle('Column 2'));
  // The dropped column takes the place of its target, which moves down by one: 1, 5, 2, 3.
  expect(getColumns().slice(1, 5)).toEqual(['Column 1', 'Column 5', 'Column 2', 'Column 3']);

  const dragged = handle('Column 4').element();
  const { x, y } = dragged.getBoundingClientRect();
  // Events made by hand keep the drag going between the checks below, with the pointer held at one
  // height.
  const point = (type: string, clientY: number) =>
    dragged.dispatchEvent(
      // A mouse has this number and can always be captured.
      new PointerEvent(type, { pointerId: 1, isPrimary: true, bubbles: true, clientX: x, clientY }),
    );
  point('pointerdown', y);
  // The confirm button stands in the footer below the list, so its top lies at or beyond the lower
  // end of what scrolls.
  const edge = button('Confirm').element().getBoundingClientRect().top;
  await expect
    .poll(() => {
      // Sent again on each try, until the list has scrolled so far that its last column is above
      // the edge.
      point('pointermove', edge);
      return handle('Column 24').element().getBoundingClientRect().bottom;
    })
    .toBeLessThan(edge);
  point('pointerup', edge);
  // Column 4 was let go at the lower end of the scrolled list and must now be last, after Column
  // 24.
  await expect.poll(() => getColumns().at(-1)).toBe('Column 4');
});

test('a hosting console hears how the table around the preferences is shown', async () => {
  const vistrel = vi.fn();
  // Must be in place before rendering, as the calls read below are made while the components
  // mount.
  Object.assign(window, { vistrel });
  // The window outlives this test, so the spy must not stay behind for others.
  onTestFinished(() => void Object.assign(window, { vistrel: undefined }));
  await render(
    <Table
      items={[]}
      columnDefinitions={[{ id: 'name', header: 'Name', cell: () => null }]}
      visibleColumns={[]}
      stickyColumns={{ last: 1 }}
      preferences={<CollectionPreferences {...fixturePreferences} />}
    />,
  );
  // The details arrive as JSON text. Calls without one become an empty object, so that the search
  // below can pass over them.
  const details = vistrel.mock.calls.map(([, { eventDetail }]) => JSON.parse(eventDetail ?? '{}'));
  // These facts come from the table: its one column is not among the visible ones, its last column
  // is sticky, and without a given density it reports `comfortable`. The last line comes from the
  // preferences themselves.
  expect(details.find(({ s }) => s === 'collectionpreferences')?.c.metadata).toMatchObject({
    tableContentDensity: 'comfortable',
    tableHasHiddenColumns: true,
    tableHasStickyColumns: true,
    hasContentDisplayPreference: true,
  });
});
