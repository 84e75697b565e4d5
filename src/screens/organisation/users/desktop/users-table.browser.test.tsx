/*
 * Runs the user table in a browser against a fixture service and checks what users see and which
 * changes are sent. A test hands openUsers a list of roles, works the page by clicks, then
 * compares the rows, the requests from changes() and the notices from phrases(). The roles array
 * stands for what the service holds: several tests alter it midway, and one reads it afterwards to
 * see what a change left there. As answers arrive late, most results are polled for.
 */
import { expect, onTestFinished, test } from 'vitest';
import { page } from 'vitest/browser';
import { fixtureHall, fixtureRoot } from '#src/context/fixture-program';
import { toAccessAssociationRecord } from '#src/model/record-converters';
import { loseConnection, refusal } from '#src/service/fixture-fetch';
import { resetLocations, setCurrentLocationId } from '#src/store/slices/locations';
import { addUsers } from '#src/store/slices/users';
import { button, held, openUsers, option, textOf } from '../fixture-users';

/**
 * The space after the name ends it, so that "ann" can't match a longer name; the role labels
 * follow in the checkbox's label.
 */
const row = (name: string) => page.getByRole('checkbox', { name: new RegExp(`^Select ${name} `) });
const dialog = page.getByRole('dialog');
/**
 * Reads the document anew at each call, in the order of the rows, which lets expect.poll use it
 * directly.
 */
const names = () => [...document.querySelectorAll('[data-cy^=username-]')].map((cell) => cell.textContent);

test("below the root, inherited users and one's own last administrator role can't be selected", async () => {
  await openUsers({
    roles: [
      held('own', 'ADMIN', 'hall'),
      held('ann', 'VIEWER', 'hall'),
      held('ann', 'ADMIN', 'root'),
      held('bob', 'VIEWER', 'root'),
    ],
  });
  await expect.element(row('own')).toBeDisabled();
  await expect.element(row('bob')).toBeDisabled();
  await expect.element(row('ann')).toBeEnabled();
  // The viewer role at the hall makes ann's note "No", though the label shown is the one she has
  // from the root. The number of locations has no column here, hence undefined.
  expect(['role-ann', 'note-ann', 'note-bob', 'locations-ann'].map(textOf)).toEqual([
    'Admin',
    'No',
    'Yes',
    undefined,
  ]);
});

test("at the root, only others' roles that were given there can be removed", async () => {
  await openUsers({
    at: 'root',
    roles: [
      held('own', 'ADMIN', 'root'),
      held('ann', 'VIEWER', 'root'),
      held('ann', 'ADMIN', 'hall'),
      held('bob', 'VIEWER', 'hall'),
    ],
  });
  await row('ann').click();
  expect(['role-ann', 'locations-ann', 'note-bob'].map(textOf)).toEqual(['Admin, Viewer', '2', 'No']);
  // Ann stays selected throughout. Adding either of the others must disable the button for the
  // whole selection, and the second click takes that one out again, so the next round starts from
  // ann alone.
  for (const name of ['own', 'bob']) {
    await expect.element(button('Remove')).toBeEnabled();
    await row(name).click();
    await expect.element(button('Remove')).toBeDisabled();
    await row(name).click();
  }
});

test('a refusal ends the removal of several users, and the list becomes what the service has', async () => {
  // The three are removed in the order of this array. Each request shifts one entry off it: ann's
  // succeeds, and bob's is refused although his role is gone as well. What remains for the list to
  // read again is cat.
  const roles = ['ann', 'bob', 'cat'].map((name) => held(name, 'VIEWER', 'hall'));
  const { changes, phrases } = await openUsers({
    roles,
    answers: {
      // Somebody else has removed the second one.
      DeleteUserAccessRoleAssociation: () =>
        roles.shift()?.User.Name === 'bob' ? refusal('INVALID_REQUEST') : {},
    },
  });
  await expect.poll(names).toHaveLength(3);
  await page.getByRole('checkbox', { name: 'Select all' }).click();
  await button('Remove').click();
  await expect.element(dialog).toHaveTextContent('Remove 3 users?');
  await dialog.getByRole('button', { name: 'Remove' }).click();
  await expect.poll(names).toEqual(['cat']);
  // No third request: the refusal stops the run before cat's turn.
  expect(changes()).toEqual(['Delete ann viewer /r/hall', 'Delete bob viewer /r/hall']);
  expect(phrases()).not.toContain('policy.removed');
  await expect.element(row('cat')).not.toBeChecked();
});

// In the second case both roles belong to one user and a page holds one role, so the row has to
// survive on the role that was not removed.
test.each([
  { kept: 'the other user', roles: [held('ann', 'VIEWER', 'hall'), held('bob', 'VIEWER', 'hall')] },
  {
    kept: 'the role that the list had come to',
    roles: [held('ann', 'VIEWER', 'hall'), held('ann', 'ADMIN', 'hall')],
    pageLength: 1,
  },
])('a removal that is cancelled after its first request keeps $kept', async ({ roles, pageLength }) => {
  // Holds the resolver of the pending removal, so that the test decides when the service answers.
  let answer = () => {};
  const { changes, phrases, store } = await openUsers({
    roles,
    pageLength,
    answers: {
      DeleteUserAccessRoleAssociation({ AccessAssociation: { AccessRoleName, UserName } }) {
        // The name alone would not do, since the second case has two roles of the same user.
        const isMeant = (role: (typeof roles)[0]) =>
          role.User.Name === UserName && role.AccessRoleName === AccessRoleName;
        // The role goes before the answer does: cancelling can't undo a request that the service
        // has already carried out.
        roles.splice(roles.findIndex(isMeant), 1);
        return new Promise<void>((resolve) => (answer = resolve));
      },
    },
  });
  await page.getByRole('checkbox', { name: 'Select all' }).click();
  await button('Remove').click();
  const loadingBefore = store.getState().loading;
  await dialog.getByRole('button', { name: 'Remove' }).click();
  await expect.poll(changes).toHaveLength(1);
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  answer();
  // Waits until the loading state is back at its value from before the removal. Only then do the
  // request count and the empty list of notices mean anything.
  await expect.poll(() => store.getState().loading).toBe(loadingBefore);
  await expect.poll(names).toEqual(roles.map(({ User }) => User.Name));
  expect(changes()).toHaveLength(1);
  expect(phrases()).toEqual([]);
});

// Ann's row shows the technician role, with the viewer role behind it. The editor starts at the
// shown one, so Save has nothing to do, and Viewer is disabled because she holds it already.
test('a role that is held behind the one shown is not offered again', async () => {
  const { changes } = await openUsers({
    roles: [held('ann', 'TECHNICIAN', 'hall'), held('ann', 'VIEWER', 'hall')],
  });
  await row('ann').click();
  await button('Edit').click();
  await expect.element(button('Save')).toBeDisabled();
  await dialog.getByText('Technician').click();
  await expect.element(option('Admin')).toBeEnabled();
  await expect.element(option('Viewer')).toBeDisabled();
  await option('Admin').click();
  await button('Save').click();
  await expect.poll(() => textOf('role-ann')).toBe('Admin');
  expect(changes()).toEqual(['Update ann maintenance-technician /r/hall reliability-manager']);
});

test('late answers about other locations change nothing', async () => {
  // The list request for the root carries no SitePath and gets this pending promise; the one for
  // the hall carries it and is answered at once with ann.
  let answerLate: (data: object) => void = () => {};
  const late = new Promise((resolve) => (answerLate = resolve));
  const { store, calls } = await openUsers({
    at: 'root',
    roles: [],
    answers: {
      ListUserAccessRoleAssociations: ({ SitePath }) =>
        SitePath ? { AccessAssociationList: [held('ann', 'VIEWER', 'hall')] } : late,
    },
  });
  await expect.poll(() => calls.map(({ name }) => name)).toContain('ListUserAccessRoleAssociations');
  const yard = { ...fixtureHall, Id: '/r//yard' };
  // The yard has to be among the known locations, because the list keeps users whose location it
  // can't find in the store.
  store.dispatch(resetLocations({ locations: [fixtureRoot, fixtureHall, yard] }));
  store.dispatch(setCurrentLocationId({ locationId: fixtureHall.Id }));
  await expect.poll(names).toEqual(['ann']);

  // Bob's role at the root would count as inherited in the hall, so filtering by location can't
  // hide him; his late answer itself must be ignored. Cat is put straight into the store and has
  // to be filtered out, as the yard is neither the hall nor above it.
  answerLate({ AccessAssociationList: [held('bob', 'VIEWER', 'root')] });
  const inYard = toAccessAssociationRecord({ ...held('cat', 'VIEWER', 'hall'), SitePath: '/r/yard' });
  store.dispatch(addUsers({ accessAssociations: [inYard] }));
  await row('ann').click();
  expect(names()).toEqual(['ann']);
});

test("a list that couldn't be loaded doesn't pass for an empty one", async () => {
  // The service calls this variable through an arrow function, so that the answer assigned below
  // holds for the retry.
  let answer: () => object = loseConnection;
  await openUsers({ roles: [], answers: { ListUserAccessRoleAssociations: () => answer() } });
  await expect.element(page.getByText("The users couldn't be loaded")).toBeVisible();
  answer = () => ({ AccessAssociationList: [] });
  await button('Try again').click();
  await expect.element(page.getByText('There are no users in this site.')).toBeVisible();
});

test('the invitation goes to all who are selected, and an address adds nothing to it', async () => {
  const odd = held('bob', 'VIEWER', 'hall');
  odd.User.Email = 'bob@mill.example?bcc=spy';
  await openUsers({ roles: [held('ann', 'VIEWER', 'hall'), odd], rights: { hall: 'READ' } });
  let address = '';
  // Catches the address that the button navigates to and keeps the browser from going there.
  const intercept = (event: NavigateEvent) => {
    address = event.destination.url;
    event.preventDefault();
  };
  navigation.addEventListener('navigate', intercept);
  onTestFinished(() => navigation.removeEventListener('navigate', intercept));

  await expect.element(button('Email instructions')).toBeDisabled();
  await row('ann').click();
  await row('bob').click();
  await button('Email instructions').click();
  const { pathname, searchParams } = new URL(address);
  // Encoded, the question mark and the equals sign remain part of bob's address and start no bcc
  // field.
  expect(pathname).toBe('ann@mill.example;bob@mill.example%3Fbcc%3Dspy');
  expect(searchParams.get('subject')).toMatch(/project "Mill & Co"$/);
  // The dot matches no line break, so the link has to run to the end of its line, followed by an
  // empty line.
  expect(searchParams.get('body')).toMatch(/projectId=p-1&.*\r\n\r\nThank you/);
  // With the right to read alone, the buttons that change anything are missing, while the email
  // button still works.
  expect(
    ['add-user-button', 'edit-user-button', 'policy-delete'].filter((id) => page.getByCy(id).query()),
  ).toEqual([]);
});

test('a removed user loses every role held here, and keeps what is held above', async () => {
  const roles = [
    held('ann', 'TECHNICIAN', 'hall'),
    held('ann', 'VIEWER', 'hall'),
    held('ann', 'ADMIN', 'root'),
  ];
  const { changes } = await openUsers({ roles });
  await row('ann').click();
  await button('Remove').click();
  await dialog.getByRole('button', { name: 'Remove' }).click();
  // The lesser role goes first, although the technician role comes first in the array. The role at
  // the root is not touched, which turns the note to "Yes".
  await expect
    .poll(changes)
    .toEqual(['Delete ann viewer /r/hall', 'Delete ann maintenance-technician /r/hall']);
  await expect.poll(() => textOf('note-ann')).toBe('Yes');
});

test("one's own administrator role is kept, though the list has come to a lesser one only", async () => {
  // With one role to a page, the row can be selected on the strength of the viewer role; the
  // administrator role comes up when the dialog reads what the user holds.
  const { changes, phrases } = await openUsers({
    roles: [held('own', 'VIEWER', 'hall'), held('own', 'ADMIN', 'hall')],
    pageLength: 1,
  });
  await row('own').click();
  await button('Edit').click();
  await expect.element(dialog.getByRole('button', { name: 'Admin' })).toBeDisabled();
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  // Closing the dialog cleared the selection, so the row has to be selected again.
  await row('own').click();
  await button('Remove').click();
  await dialog.getByRole('button', { name: 'Remove' }).click();
  await expect.poll(phrases).toEqual(['user.own_admin_kept']);
  expect(changes()).toEqual([]);
});

test('a lowered role leaves none that allows more', async () => {
  const roles = [held('ann', 'TECHNICIAN', 'hall'), held('ann', 'ADMIN', 'hall')];
  await openUsers({ roles, pageLength: 1 });
  await row('ann').click();
  await button('Edit').click();
  await dialog.getByRole('button', { name: 'Admin' }).click();
  await expect.element(option('Technician')).toBeDisabled();
  await option('Viewer').click();
  await button('Save').click();
  await expect.poll(() => textOf('role-ann')).toBe('Viewer');
  // Changing the administrator role alone would leave the technician role in force, which allows
  // more than Viewer; both must be gone.
  expect(roles).toEqual([held('ann', 'VIEWER', 'hall')]);
});

test('who is given a lesser role keeps another one when somebody has just taken away the one it replaces', async () => {
  const roles = [held('ann', 'TECHNICIAN', 'hall'), held('ann', 'ADMIN', 'hall')];
  const { changes, phrases } = await openUsers({
    roles,
    answers: { UpdateUserAccessRoleAssociation: () => refusal('INVALID_REQUEST') },
  });
  await row('ann').click();
  await button('Edit').click();
  await dialog.getByRole('button', { name: 'Admin' }).click();
  await option('Viewer').click();
  // Takes the administrator role away between the choice and the saving, so the update has nothing
  // left to change and is refused.
  roles.pop();
  await button('Save').click();
  await expect.poll(() => textOf('role-ann')).toBe('Technician');
  // The update goes out before any other role is removed. Its refusal therefore leaves the
  // technician role in place, and no deletion is sent.
  expect(changes()).toEqual(['Update ann reliability-manager /r/hall viewer']);
  expect(phrases()).not.toContain('user.edit_success');
});
