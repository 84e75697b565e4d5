/*
 * Runs the whole hierarchy page in a browser against a small fixture service that remembers the
 * levels it was last sent. Most tests open one tab, act as a user would and then compare the
 * screen, the messages and the bodies of the requests. A gate can hold back the answers to project
 * changes, which makes overlapping changes repeatable. The dialogs are imported for their side
 * effect, since the page opens them by their definitions.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram } from '#src/context/fixture-program';
import {
  defaultEquipmentHierarchyConfiguration,
  defaultLocationHierarchyConfiguration,
} from '#src/model/hierarchy-levels';
import { toLocationRecord } from '#src/model/record-converters';
import { getHistory } from '#src/routing/hash-history';
import { answerRequests, loseConnection, refusal } from '#src/service/fixture-fetch';
import { insertOrUpdateLocation } from '#src/store/slices/locations';
import { fixtureSites, openFixtureSites } from '../sites/fixture-sites';
import './dialogs';
import { HierarchyPage } from './hierarchy-page';

/**
 * Exact, because Add would otherwise match Add location too.
 */
const button = (name: string) => page.getByRole('button', { name, exact: true });
const toggle = (name: string) => page.getByRole('checkbox', { name });
const select = (name: string) => page.getByRole('radio', { name: `Select ${name}` }).click();
const row = (name: string) => page.getByRole('row', { name });
const dialog = page.getByRole('dialog');
/**
 * The body is spread last, so the levels it brings are part of the project that is answered.
 */
const asProject = (body: object) => ({ Project: { Name: 'mill', RootSitePath: '/r', ...body } });

async function open(
  tab: 'Enable' | 'Assign',
  { mill = asProject, ...answers }: Parameters<typeof answerRequests>[0] = {},
) {
  /** The levels that the service knows. */
  let levels = {};
  const plant = openFixtureSites('/hierarchy', {
    flags: ['assetManagement5', 'assetManagement6', 'locationMetadata'],
  });
  // The answers of a test are spread last and replace the defaults of the same name; only mill is
  // wrapped, to keep the levels.
  const calls = answerRequests({
    ListSites: () => ({ SiteList: fixtureSites }),
    GetProject: () => asProject(levels),
    async mill(body, ...call) {
      // The levels are stored only after the reply. If the reply fails, the await throws and
      // GetProject goes on answering the old ones.
      const reply = await mill(body, ...call);
      levels = body;
      return reply;
    },
    ...answers,
  });
  await render(<HierarchyPage />, { wrapper: FixtureProgram });
  await page.getByRole('tab', { name: tab }).click();
  return {
    ...plant,
    // The bodies stay in the order of the calls, so the last one is the latest change.
    sent: (name: string) => calls.filter((call) => call.name === name).map(({ body }) => body),
  };
}

/** Answers the changes of the project only while it is open. */
function slowService() {
  let release = () => {};
  // The gate starts open. A change looks at the gate when it arrives, so hold affects only those
  // that come after it.
  let gate = Promise.resolve();
  return {
    hold() {
      gate = new Promise((resolve) => {
        release = resolve;
      });
    },
    // Wrapped, because hold assigns release anew; handing out the variable itself would pass on
    // the first, empty function for good.
    release: () => release(),
    mill: (body: object) => gate.then(() => asProject(body)),
  };
}

async function disable(name: string) {
  await toggle(name).click();
  // The mixed case shows that the word is accepted however it is written.
  await dialog.getByRole('textbox').fill('DISable');
  await button('Disable').click();
}

async function startDeleting(name: string) {
  await select(name);
  await button('Actions').click();
  await page.getByRole('menuitem', { name: 'Delete location' }).click();
}

test('of two quick switches the second does not undo the first', async () => {
  const { hold, release, mill } = slowService();
  const { sent } = await open('Enable', { mill });
  // Site is the only location level in use at the start, so it can't be switched off.
  await expect.element(toggle('Site')).toBeDisabled();
  await expect.element(toggle('Equipment unit')).toBeDisabled();
  hold();
  await toggle('Section').click();
  await toggle('Subunit').click();
  // While the service is held, the switch shows what is stored and not what was clicked.
  await expect.element(toggle('Section')).not.toBeChecked();
  release();
  await expect.element(toggle('Subunit')).toBeChecked();
  // The second body must hold both changes. Had it been built before the first was answered,
  // Level5 would still be off in it and the service would switch Section off again.
  expect(sent('mill').at(-1)).toEqual({
    LocationHierarchyConfiguration: {
      ...defaultLocationHierarchyConfiguration,
      Level5: { Enabled: true, Name: 'Section' },
    },
    EquipmentHierarchyConfiguration: {
      ...defaultEquipmentHierarchyConfiguration,
      Level2: { Enabled: true, Name: 'Subunit' },
    },
  });
});

test('a switch leaves alone what others have changed since the page was opened', async () => {
  // The program starts with Level 4 called Site, while the service already calls it Works. The
  // switch of Section must send Works along.
  const renamed = { ...defaultLocationHierarchyConfiguration, Level4: { Enabled: true, Name: 'Works' } };
  const { sent } = await open('Enable', {
    GetProject: () => asProject({ LocationHierarchyConfiguration: renamed }),
  });
  await toggle('Section').click();
  await expect.element(row('Level 4 - Works')).toBeVisible();
  await expect
    .poll(() => sent('mill'))
    .toMatchObject([
      { LocationHierarchyConfiguration: { Level4: { Name: 'Works' }, Level5: { Enabled: true } } },
    ]);
});

test('the last level of locations stays on, however fast the others are switched off', async () => {
  const { hold, release, mill } = slowService();
  const { flashes } = await open('Enable', { mill });
  await toggle('Section').click();
  // With Section on there are two levels, so either may now be switched off.
  await expect.element(toggle('Site')).toBeEnabled();
  hold();
  await disable('Section');
  // The first change is still held, so the screen shows two levels in use and lets this one
  // through. Only the check made just before sending finds that Site is the last.
  await disable('Site');
  release();
  await expect
    .poll(() =>
      flashes()
        .map(({ phrase }) => phrase)
        .sort(),
    )
    .toEqual(['hierarchy.enable.last_level', 'hierarchy.modals.toggle.success']);
  await expect.element(toggle('Site')).toBeChecked();
});

test.each([
  ['arrives', asProject, 'Level 4 - Section', 'hierarchy.modals.edit.success_level'],
  ['is lost', loseConnection, 'Level 4 - Site', 'errors.apierror'],
])('the new name of a level %s', async (_, mill, shown, phrase) => {
  const { flashes } = await open('Enable', { mill });
  await select('Site');
  await button('Rename').click();
  await expect.element(button('Update')).toBeDisabled();
  await dialog.getByRole('textbox').fill('Section');
  await button('Update').click();
  await expect.element(dialog).not.toBeInTheDocument();
  await expect.poll(flashes).toMatchObject([{ phrase }]);
  await expect.element(row(shown).getByRole('radio')).toBeChecked();
  // After the renaming, levels 4 and 5 are both called Section. A selection kept by name would
  // check two rows.
  expect(page.getByRole('radio', { checked: true }).elements()).toHaveLength(1);
});

test('a level keeps its name when the dialog is closed before the new one has gone out', async () => {
  let answer = () => {};
  const { sent, store } = await open('Enable', {
    // The request itself sets answer, so the test has to see GetProject go out before it calls it.
    GetProject: () => new Promise((resolve) => (answer = () => resolve(asProject({})))),
  });
  await select('Site');
  await button('Rename').click();
  await dialog.getByRole('textbox').fill('Works');
  await button('Update').click();
  await expect.poll(() => sent('GetProject')).toHaveLength(1);
  await button('Cancel').click();
  answer();
  // Waits for all requests to end; an earlier look would find no change merely because it was too
  // early.
  await expect.poll(() => store.getState().loading).toBe(0);
  expect(sent('mill')).toEqual([]);
});

test('the tree counts all that lies below, forgets a removed address, and keeps a hidden selection', async () => {
  const { store } = await open('Assign');
  // The texts of neighbouring cells run together: Level 0 and a count of 3 for Mill, Level 4 and a
  // dash for Yard, which holds nothing.
  await expect.element(row('Select Mill')).toHaveTextContent(/Level 03$/);
  await expect.element(row('Select Yard')).toHaveTextContent(/Level 4-$/);
  await expect.element(row('Select Hall')).toHaveTextContent('Quay 1');
  // The new record of Hall has no address, and the old one must not survive the update.
  store.dispatch(
    insertOrUpdateLocation({ location: toLocationRecord({ Path: '/r/hall', DisplayName: 'Hall' }) }),
  );
  await expect.element(row('Select Hall')).not.toHaveTextContent('Quay 1');

  await select('Yard');
  await page.getByPlaceholder('Find location').fill('LINE');
  await expect.element(row('Select Yard')).not.toBeInTheDocument();
  // Hall doesn't contain the searched word, yet it stays in view, and only one match is counted.
  await expect.element(row('Select Hall')).toBeVisible();
  await expect.element(page.getByText('1 match', { exact: true }).first()).toBeVisible();
  await expect.element(button('Actions')).toBeEnabled();
  await expect.element(button('Add location')).toBeDisabled();
});

test('a new location names its parent and level, and gets a path right below the root', async () => {
  const { sent } = await open('Enable', { CreateSite: (body) => body });
  // Yard is on level 4, so level 5 has to be switched on before anything can be added below it.
  await toggle('Section').click();
  await page.getByRole('tab', { name: 'Assign' }).click();
  await select('Yard');
  const filter = page.getByPlaceholder('Find location');
  await filter.fill('Hall');
  await expect.element(button('Add location')).toBeDisabled();
  await filter.fill('');
  await button('Add location').click();
  await page.getByLabelText('Location name').fill('Gate');
  await expect.element(button('Add')).toBeDisabled();
  await page.getByText('Choose a level').click();
  await page.getByRole('option').click();
  await button('Add').click();
  await expect.element(row('Select Gate')).toBeVisible();
  // The parent is told by ParentId alone. The path is the root and ten characters, with nothing of
  // Yard in it.
  expect(sent('CreateSite')).toEqual([
    {
      Site: {
        Path: expect.stringMatching(/^\/r\/\w{10}$/),
        ParentId: '/r//yard',
        HierarchyLevel: 5,
        DisplayName: 'Gate',
      },
    },
  ]);
});

test('a location that holds others is not even offered to the service for deletion', async () => {
  await open('Assign');
  await startDeleting('Hall');
  await expect.element(dialog).toHaveTextContent('Failed to delete location "Hall"');
});

const deleted = [{ phrase: 'hierarchy.modals.delete.success' }];
// Each case gives the answer of the service, the fragment left in the address, how many Yards
// remain and the messages. A location that is already gone counts as deleted, while a refusal
// keeps the fragment and shows no message.
test.each([
  ['is refused for what it holds', () => refusal('INVALID_REQUEST'), '#deleteLocation', 1, []],
  ['was done before', () => refusal('AP_RESOURCE_NOT_FOUND'), '', 0, deleted],
  ['succeeds', () => {}, '', 0, deleted],
])('a deletion %s', async (_, DeleteSite, hash, rows, messages) => {
  const { flashes } = await open('Assign', {
    DeleteSite,
    // Yard is the fourth site, so one row keeps it in the list and none leaves it out.
    ListSites: () => ({ SiteList: fixtureSites.slice(0, 3 + rows) }),
  });
  await startDeleting('Yard');
  await dialog.getByRole('textbox').fill('Delete');
  await button('Delete').click();
  await expect.element(button('Delete')).not.toBeInTheDocument();
  await expect.poll(() => getHistory().location.hash).toBe(hash);
  await expect.poll(() => page.getByText('Yard', { exact: true }).elements()).toHaveLength(rows);
  await expect.poll(flashes).toMatchObject(messages);
});
