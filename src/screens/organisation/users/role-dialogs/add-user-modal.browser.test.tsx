/*
 * Tests adding a user through the dialog in its two forms: a search among listed names, and a
 * plain text field when the project's users come from groups. They check what the dialog shows,
 * which changes the service is asked for, and which messages appear. The answers for creating and
 * listing roles are replaced where a refusal, a delay or a lost connection is needed.
 */
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { loseConnection, refusal } from '#src/service/fixture-fetch';
import { button, held, openUsers, option, textOf } from '../fixture-users';

/**
 * Locators look for their element at each use, so these can be made before a dialog exists and
 * serve every test.
 */
const dialog = page.getByRole('dialog');
const confirm = dialog.getByRole('button', { name: /^Add/ });
const roleSelect = dialog.getByRole('button', { name: /^Role/ });

/**
 * Waits for the row of a user who is known to be listed, so the dialog isn't opened over a page
 * that is still loading.
 */
async function openDialog(listed = 'ann') {
  await expect.poll(() => page.getByCy(`username-${listed}`).query()).not.toBeNull();
  await button('Add user').click();
}

/**
 * For the text field only; the search has the role of a combobox.
 */
async function addTyped(name: string) {
  await dialog.getByRole('textbox').fill(name);
  await roleSelect.click();
  await option('Viewer').click();
  await confirm.click();
}

const search = dialog.getByRole('combobox');

test('adding a user who has a role here warns, and changes that role, though no list has come to it', async () => {
  const { changes, phrases } = await openUsers({
    roles: [held('own', 'ADMIN', 'root'), held('ann', 'VIEWER', 'hall')],
    pageLength: 1,
  });
  // The first page holds own's role alone and the next never comes, so ann has no row to wait for.
  await openDialog('own');
  await search.fill('ann');
  await option(/ann@mill.example \(ann\)/).click();
  await roleSelect.click();
  // The role that ann has already can't be chosen again.
  await expect.element(option('Viewer')).toBeDisabled();
  await option('Technician').click();
  await expect.element(dialog).toHaveTextContent(/already has role Viewer .* new role, Technician/);
  await confirm.click();
  await expect.poll(phrases).toEqual(['user.edit_success']);
  // A single update and no creation: the old role is replaced, not joined by a second one.
  expect(changes()).toEqual(['Update ann viewer /r/hall maintenance-technician']);
  await expect.poll(() => textOf('role-ann')).toBe('Technician');
});

test("only a listed name can be added, and not one's own over the last administrator role", async () => {
  const { calls } = await openUsers({ roles: [held('ann', 'VIEWER', 'hall'), held('own', 'ADMIN', 'hall')] });
  await openDialog();
  await search.fill('ne');
  await roleSelect.click();
  await option('Viewer').click();
  // The service lists own, ann and new for any prefix, so "new" is a match and "newt" gets an
  // answer without one.
  await search.fill('new');
  await expect.element(confirm).toBeEnabled();
  await search.fill('newt');
  await expect.element(confirm).toBeDisabled();
  // This name is listed too, but belongs to the signed-in user, who is the hall's only
  // administrator.
  await search.fill('own');
  await expect.element(roleSelect).toBeDisabled();
  await expect.element(confirm).toBeDisabled();
  // Two characters are below the shortest prefix that is sent.
  expect(calls.map(({ body }) => body.UserNamePrefix)).not.toContain('ne');
});

// The first two wordings are those that the code compares as a whole; "No" stands for any other
// and gets the general text.
test.each([
  ['User does not exist', 'Username', 'User could not be found'],
  [
    'Failed to create association, association may already exist',
    'Role',
    'A user with this role already exists',
  ],
  ['No', undefined, 'Failed to add the user'],
])('a typed name that is refused with "%s" is told at the field %s', async (Message, field, text) => {
  await openUsers({
    UserPoolSource: 'GROUPS',
    roles: [held('ann', 'VIEWER', 'hall')],
    answers: { CreateUserAccessRoleAssociation: () => Response.json({ Message }, { status: 400 }) },
  });
  await openDialog();
  await addTyped('bob');
  await expect.element(dialog).toHaveTextContent(text);
  // Read for each case, so a refusal about the role, or a general one, must leave the name field
  // valid.
  const isInvalid = dialog.getByRole('textbox').element().getAttribute('aria-invalid') === 'true';
  expect(isInvalid).toBe(field === 'Username');
  if (field === 'Role') await expect.element(roleSelect).toHaveAccessibleDescription(new RegExp(text));
});

test('a refusal that comes after the dialog was closed is still told', async () => {
  // Does nothing until the request arrives and puts its own resolve here; the test then decides
  // when the service answers.
  let answer = (_: Response) => {};
  const { phrases } = await openUsers({
    UserPoolSource: 'GROUPS',
    roles: [held('ann', 'VIEWER', 'hall')],
    answers: {
      CreateUserAccessRoleAssociation: () => new Promise<Response>((resolve) => (answer = resolve)),
    },
  });
  await openDialog();
  await addTyped('bob');
  await userEvent.keyboard('{Escape}');
  await expect.element(dialog).not.toBeInTheDocument();
  // With the dialog gone there is no field to show the failure at, so it has to come as a message.
  answer(refusal('INVALID_REQUEST'));
  await expect.poll(phrases).toContain('user.add.group_based.error.all');
});

test('a typed name becomes the real user; one that could not be looked up takes no later role', async () => {
  // A failed lookup is logged, which would clutter the output of a test that expects it.
  vi.spyOn(console, 'error').mockReturnValue();
  const { store, phrases } = await openUsers({
    at: 'root',
    UserPoolSource: 'GROUPS',
    roles: [],
    answers: {
      // A request without a name is the page's own listing and gets ann, whom openDialog waits
      // for. Names that begin with "lost" fail, and any other comes back as a viewer at the root.
      ListUserAccessRoleAssociations: ({ UserName = 'ann' }) =>
        UserName.startsWith('lost')
          ? loseConnection()
          : { AccessAssociationList: [held(UserName, 'VIEWER', 'root')] },
    },
  });
  // Two failed lookups in a row come before one that succeeds, so a placeholder left by the first
  // two could be mistaken for the third. The space after "bob" must be dropped on the way.
  for (const name of ['lost1', 'lost2', 'bob ']) {
    await openDialog();
    await addTyped(name);
    await expect.element(dialog).not.toBeInTheDocument();
    // Holds for the lost names as well: their role was given, so the row stays under the typed
    // name.
    expect(page.getByCy(`username-${name.trim()}`).query()).not.toBeNull();
    // The latest first. Each goes by itself after a while.
    expect(phrases().slice(0, 2)).toEqual(['user.email.email_instructions_message', 'user.add.success']);
  }
  // Ids are made from the name that was asked for, so "id-bob" shows that the space was gone. The
  // lost names never became users.
  expect(Object.keys(store.getState().users)).toEqual(['id-ann', 'id-bob']);
});
