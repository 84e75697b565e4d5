/*
 * Runs the permissions editor in a browser as part of the users screen, with fixtures answering
 * for the service. A typical test opens the screen with given roles, picks a user, edits cells and
 * then compares what the cells show with the changes that were sent. Mill is the root and Hall
 * lies below it, so a role at Mill is inherited at Hall. Results are polled, since they arrive
 * after the click that caused them.
 */
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { fixtureHall, fixtureRoot } from '#src/context/fixture-program';
import { loseConnection, refusal } from '#src/service/fixture-fetch';
import { setViewport } from '#src/store/slices/view';
import { getStore } from '#src/store/store';
import { button, held, openUsers, option, textOf } from '../fixture-users';

const editor = page.getByRole('dialog', { name: /^Change the permission/ });
const select = editor.getByRole('button').first();
/**
 * The root's text comes first, the hall's second. As a function it can be polled and reads the
 * page afresh each time.
 */
const shown = () => [fixtureRoot, fixtureHall].map(({ Id }) => textOf(`edit-role-${Id}`));
const openCell = (location: string) => button(`Change the permission at ${location}`).click();

/**
 * The pattern is tied to the start only, so a name also finds an option whose text goes on after
 * it.
 */
async function choose(location: string, choice: string) {
  await openCell(location);
  await select.click();
  await option(new RegExp(`^${choice}`)).click();
  await button('Save').click();
}

test('a new user gets roles cell by cell, each more than is inherited, and one reminder to invite them', async () => {
  const { changes, phrases } = await openUsers({ at: 'root', roles: [held('own', 'ADMIN', 'root')] });
  await expect.element(button('own')).toBeVisible();
  await button('Add user').click();
  await page.getByRole('combobox').fill('new');
  await option(/NEW/).click();
  await choose('Mill', 'Technician');
  await expect.poll(shown).toEqual(['Technician', 'Technician - inherited']);

  // Technician is now inherited here, so the same role and the lesser Viewer add nothing, and
  // there is no role of the hall's own to remove. Only Admin is left.
  await openCell('Hall');
  await select.click();
  for (const name of ['Technician', 'Viewer', 'Remove']) await expect.element(option(name)).toBeDisabled();
  await option('Admin').click();
  await button('Save').click();
  await expect.poll(shown).toEqual(['Technician', 'Admin']);
  expect(changes()).toEqual([
    'Create new maintenance-technician /r',
    'Create new reliability-manager /r/hall',
  ]);
  // Two roles were created, yet the message came once.
  expect(phrases()).toEqual(['user.email.email_instructions_message']);
});

test('whose roles are on screen stays there when the window takes the size of a phone, until that is done', async () => {
  await openUsers({ at: 'root', roles: [held('ann', 'TECHNICIAN', 'root')] });
  await button('ann').click();
  await openCell('Hall');
  // The size is set in the store in the middle of an edit, and the open select has to survive it.
  (await getStore()).dispatch(setViewport({ width: 740, height: 360 }));
  await expect.element(select).toBeVisible();
  await button('Cancel').click();
  await button('Done').click();
  await expect
    .element(page.getByRole('heading', { name: 'Modify user permissions' }))
    .not.toBeInTheDocument();
  // The new size isn't lost, it takes effect once the dialog is done.
  await expect.poll(async () => (await getStore()).getState().view.mobile).toBe(true);
});

test('a role is changed or removed, and the one that holds already is not sent', async () => {
  const { changes } = await openUsers({
    at: 'root',
    roles: [held('ann', 'TECHNICIAN', 'root'), held('ann', 'ADMIN', 'hall')],
  });
  await button('ann').click();
  // Ann holds Admin here already, so this sends nothing: three choices lead to the two changes
  // expected below.
  await choose('Hall', 'Admin');
  await choose('Mill', 'Viewer');
  await choose('Hall', 'Remove Admin');
  await expect.poll(shown).toEqual(['Viewer', 'Viewer - inherited']);
  expect(changes()).toEqual([
    'Update ann maintenance-technician /r viewer',
    'Delete ann reliability-manager /r/hall',
  ]);
});

test('a role that was just given is there to be changed, though the service tells of it late', async () => {
  const roles = [held('ann', 'VIEWER', 'root')];
  const late = vi.fn(() => ({ AccessAssociationList: roles }));
  const { changes } = await openUsers({
    at: 'root',
    roles,
    answers: { ListUserAccessRoleAssociations: late },
  });
  await button('ann').click();
  // The first load has to be over before the late answers are queued, or it would use them up.
  await expect.poll(shown).toEqual(['Viewer', 'Viewer - inherited']);
  // A copy keeps the list as it is before the change. The next two calls answer with it, later
  // ones with the live list again.
  const before = { AccessAssociationList: [...roles] };
  late.mockReturnValueOnce(before).mockReturnValueOnce(before);
  await choose('Hall', 'Technician');
  await expect.poll(shown).toEqual(['Viewer', 'Technician']);
  await choose('Hall', 'Admin');
  await expect.poll(shown).toEqual(['Viewer', 'Admin']);
  // The second choice has to be an update: a second creation would mean that the editor had
  // forgotten the Technician role it just gave.
  expect(changes()).toEqual([
    'Create ann maintenance-technician /r/hall',
    'Update ann maintenance-technician /r/hall reliability-manager',
  ]);
});

test('all roles are known before one can be changed, however many pages they fill', async () => {
  const roles = [
    held('ann', 'VIEWER', 'root'),
    held('ann', 'TECHNICIAN', 'hall'),
    held('ann', 'ADMIN', 'hall'),
  ];
  await openUsers({ at: 'root', roles, pageLength: 1 });
  await button('ann').click();
  // The hall holds both Technician and Admin, and the cell shows the greater one.
  await expect.poll(shown).toEqual(['Viewer', 'Admin']);

  await openCell('Hall');
  await select.click();
  // Technician would give more than the inherited Viewer; it is disabled only because it is held
  // behind Admin.
  await expect.element(option('Technician')).toBeDisabled();
  await button('Cancel').click();
  await choose('Mill', 'Technician');
  await choose('Hall', 'Remove Admin');
  // With Admin gone the hall's own Technician comes to light, which is why it isn't marked as
  // inherited.
  await expect.poll(shown).toEqual(['Technician', 'Technician']);
});

test("roles that couldn't be read don't pass for none", async () => {
  const roles = { AccessAssociationList: [held('ann', 'VIEWER', 'root')] };
  let answer: () => object = loseConnection;
  // Only requests that name a user fail. The list for the whole screen still arrives, so Ann can
  // be opened.
  await openUsers({
    at: 'root',
    roles: [],
    answers: { ListUserAccessRoleAssociations: ({ UserName }) => (UserName ? answer() : roles) },
  });
  await button('ann').click();
  await expect.element(page.getByText("The user's roles couldn't be loaded")).toBeVisible();
  // No rows are drawn while the roles are unknown, so there are no cells to read.
  expect(shown()).toEqual([undefined, undefined]);
  answer = () => roles;
  await button('Try again').click();
  await expect.poll(shown).toEqual(['Viewer', 'Viewer - inherited']);
});

test('a refused change keeps its editor open, marks its row and brings the true roles', async () => {
  const roles = [held('ann', 'VIEWER', 'hall')];
  await openUsers({
    at: 'root',
    roles,
    answers: {
      UpdateUserAccessRoleAssociation() {
        // The stored role moves from the hall to the root just as the update is refused, so the
        // screen can learn of it only by reading again.
        roles[0] = held('ann', 'TECHNICIAN', 'root');
        return refusal('INVALID_REQUEST');
      },
    },
  });
  await button('ann').click();
  await choose('Hall', 'Admin');
  await expect.poll(() => shown()[0]).toBe('Technician');
  await button('Cancel').click();
  // The cell also holds the error mark, so its text is checked only for containing the role.
  await expect.poll(() => shown()[1]).toContain('Technician - inherited');
  expect(page.getByCy(`edit-role-${fixtureHall.Id}`).query()?.contains(page.getByCy('error').query())).toBe(
    true,
  );
  await expect.element(button('Done')).toBeEnabled();
});

test("one's own administrator role is locked, except where it is inherited as well", async () => {
  await openUsers({ at: 'root', roles: [held('own', 'ADMIN', 'root'), held('own', 'ADMIN', 'hall')] });
  await button('own').click();
  await openCell('Mill');
  await expect.element(select).toBeDisabled();
  await button('Cancel').click();
  // Admin comes down from the root as well, so giving up the one at the hall wouldn't cost the
  // user that role there.
  await openCell('Hall');
  await expect.element(select).toBeEnabled();
});

test('without the right to change roles they can only be looked at', async () => {
  await openUsers({ at: 'root', roles: [held('ann', 'VIEWER', 'root')], rights: { root: 'READ' } });
  await button('ann').click();
  await expect.poll(shown).toEqual(['Viewer', 'Viewer - inherited']);
  // The edit buttons are missing altogether, not merely disabled.
  expect(page.getByRole('button', { name: /^Change/ }).elements()).toEqual([]);
});
