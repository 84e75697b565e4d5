/*
 * Drives the users screen at a narrow width through its row menus and dialogs. The tests cover
 * which roles can be removed, and that changes reach both the service and the list. They read the
 * result from the rows, from the recorded changes, or from the roles array, which the fixture's
 * service alters in place.
 */
import { flushSync } from 'react-dom';
import { expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { getHistory } from '#src/routing/hash-history';
import { button, held, openUsers } from '../fixture-users';

const width = 360;
const rows = () => [...document.querySelectorAll('[data-cy^=policy-item-]')].map((row) => row.textContent);

test.each([
  ['hall', 'READ', false],
  ['hall', 'WRITE', true],
  ['root', 'WRITE', false],
] as const)(
  "one's own administrator role at the %s, with %s at the root, can be removed: %s",
  async (at, root, isRemovable) => {
    // Only the right at the root varies. The hall keeps the fixture's WRITE, so the row has its
    // menu in each case.
    await openUsers({ width, at, rights: { root }, roles: [held('own', 'ADMIN', at)] });
    await button('Options').click();
    // The mail entry doesn't depend on the role, so seeing it shows that the menu is open before a
    // missing entry is taken as a result.
    await expect.element(button('Email instructions')).toBeVisible();
    expect(Boolean(button('Remove user').query())).toBe(isRemovable);
  },
);

test('nobody loses their own administrator role together with a lesser one', async () => {
  const roles = [held('own', 'ADMIN', 'hall'), held('own', 'VIEWER', 'hall')];
  await openUsers({ width, rights: { root: 'READ' }, roles });
  // The last row is the viewer role, which isn't locked itself: it can be edited, but a removal
  // would take the administrator role along.
  await button('Options').last().click();
  await expect.element(button('Edit user role')).toBeVisible();
  expect(button('Remove user').query()).toBeNull();
});

test('a role is changed and removed where it was given, and the address forgets its dialog', async () => {
  const { changes } = await openUsers({
    width,
    roles: [held('own', 'ADMIN', 'root'), held('ann', 'VIEWER', 'hall')],
  });
  await expect.poll(rows).toEqual(['OWN (me)Adminown@mill.exampleMill', 'ANNViewerann@mill.example']);

  // This finds a single button: the role from the root has no menu at the hall.
  await button('Options').click();
  await button('Edit user role').click();
  await page.getByRole('button', { name: /Role/ }).click();
  await button('Technician').click();
  await button('Save').click();
  await expect.poll(() => rows()[1]).toContain('Technician');
  await expect.poll(() => getHistory().location.hash).toBe('');

  await button('Options').click();
  await button('Remove user').click();
  await button('Remove').click();
  await expect.poll(rows).toHaveLength(1);
  await expect.poll(() => getHistory().location.hash).toBe('');
  // The removal names the new role, so the page must have taken over the first change.
  expect(changes()).toEqual([
    'Update ann viewer /r/hall maintenance-technician',
    'Delete ann maintenance-technician /r/hall',
  ]);
});

test('whoever is removed leaves the list, though their role was changed since it was read', async () => {
  const roles = [held('ann', 'VIEWER', 'hall'), held('bob', 'VIEWER', 'hall')];
  await openUsers({ width, roles });
  await expect.poll(rows).toHaveLength(2);
  // Changes the service's data only. The page still holds ann as a viewer, and a deletion that
  // named that role would match nothing here.
  roles[0] = held('ann', 'TECHNICIAN', 'hall');
  await button('Options').first().click();
  await button('Remove user').click();
  await button('Remove').click();
  await expect.poll(rows).toEqual(['BOBViewerbob@mill.example']);
  expect(roles).toEqual([held('bob', 'VIEWER', 'hall')]);
});

test('a role that is being chosen outlasts a look at another app, however long the list is', async () => {
  const visibility = vi.spyOn(document, 'visibilityState', 'get');
  // Registered at once, so the real visibility comes back even if the test fails.
  onTestFinished(() => visibility.mockRestore());
  const look = (state: DocumentVisibilityState) => {
    visibility.mockReturnValue(state);
    // flushSync renders what the event sets off before look returns, so "hidden" and "visible"
    // aren't merged into one update.
    flushSync(() => document.dispatchEvent(new Event('visibilitychange')));
  };
  const roles = [held('ann', 'VIEWER', 'hall'), held('bob', 'VIEWER', 'hall')];
  // The second page never arrives, so the list is still incomplete while the dialog is open, and
  // ann's is the only row.
  const { changes } = await openUsers({ width, roles, pageLength: 1 });
  await button('Options').click();
  await button('Edit user role').click();
  await page.getByRole('button', { name: /Role/ }).click();
  await button('Technician').click();
  look('hidden');
  look('visible');
  await button('Save').click();
  await expect.poll(changes).toEqual(['Update ann viewer /r/hall maintenance-technician']);
});

// Both rows belong to ann at the same place, so either one has to lead to two deletions.
test.each([0, 1])('whoever is removed by row %i of two loses both roles', async (index) => {
  const roles = [held('ann', 'TECHNICIAN', 'hall'), held('ann', 'VIEWER', 'hall')];
  await openUsers({ width, roles });
  await button('Options').nth(index).click();
  await button('Remove user').click();
  await button('Remove').click();
  await expect.poll(() => roles).toEqual([]);
});
