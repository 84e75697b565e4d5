/*
 * Walks through the management of sites and locations in a browser, as a manager who may change
 * them and as people who may not. Each test signs in anew, which replaces the shared page that the
 * helpers work on, so signIn has to come first. Two sample projects take turns: 'group-works' has
 * a hierarchy of locations, while 'site-works' has a plain list of sites.
 */
import type { Page } from 'playwright';
import { expect, inject, test } from 'vitest';
import { sampleProjects } from '../simulators/common/sample-projects';
import { openPage } from './open-page';

const program = inject('programAddress');

let page: Page;
/**
 * The name must match in full, so that a button whose label merely contains the words isn't taken.
 * A regular expression is matched as it is.
 */
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
const select = (name: string) => page.getByRole('radio', { name: `Select ${name}` }).click();

async function signIn(person: string, projectId: string) {
  const project = sampleProjects.find(({ userConfig }) => userConfig.projectId === projectId);
  page = await openPage();
  await page.goto(`${program}/?${new URLSearchParams({ ...project?.userConfig })}`);
  await page.getByRole('button', { name: new RegExp(`^${person} [A-Z]`) }).click();
  // The site selector appears only after the sign-in, so a test that goes on from here has the
  // program before it.
  await page.getByTestId('select-site').waitFor();
}

/**
 * Waits for the message as well, so that the next step doesn't start before the change has been
 * made.
 */
async function confirm(message: string) {
  await page.getByTestId('modal-confirm').click();
  await page.getByText(message).first().waitFor();
}

test('a manager adds a location with its address at the desk, and deletes it on a phone', async () => {
  await signIn('Reliability manager', 'group-works');
  await page.getByText('Hierarchy management').click();
  await page.getByRole('tab', { name: 'Assign' }).click();
  await select('Works with users from groups');
  await button('Add location').click();
  // The angle brackets test that the name is shown as text: taken for markup, they would be
  // missing from the message and the row below.
  await page.getByLabel('Location name').fill('Depot <b>');
  await page.getByTestId('level-select').click();
  await page.getByRole('option', { name: 'Level 4' }).click();
  await page.getByLabel('Site address').fill('norholm quay');
  await page.getByRole('option', { name: 'Quay Road 10, Norholm' }).click();
  // Choosing a suggestion fills the field a little later. Confirming before that could save the
  // typed 'norholm quay' instead of the full address.
  await expect.poll(() => page.getByLabel('Site address').first().inputValue()).toBe('Quay Road 10, Norholm');
  await confirm('Successfully added location "Depot <b>" to Level 4');
  await page.getByRole('row', { name: 'Depot <b> Quay Road 10' }).waitFor();

  // The same page and session go on at a phone's size, so the location just added is the one that
  // is deleted.
  await page.setViewportSize({ width: 360, height: 740 });
  await page.getByTestId('toggle-menu').click();
  await page.getByText('Locations', { exact: true }).first().click();
  await page.locator('[data-cy^=site-item]', { hasText: 'Depot' }).getByTestId('actions').click();
  await button('Delete location').click();
  await confirm('deleted successfully');
  // The deleted location's own address would lead nowhere, so the program has to return to the
  // list.
  await expect.poll(() => new URL(page.url()).hash).toBe('#/sites');
});

test('without a hierarchy the selector leads to the sites, from wherever the manager is', async () => {
  await signIn('Reliability manager', 'site-works');
  await page.getByTestId('select-site').click();
  await page.getByRole('link', { name: 'Add new site' }).click();
  await page.getByLabel('Site name').fill('Annex');
  await confirm('Site "Annex" added');

  await page.getByTestId('select-site').click();
  await page.getByRole('link', { name: 'Annex' }).click();
  // Choosing a site leads to its assets. The way back to the sites is then tried from there, not
  // from the page where the test began.
  await page.waitForURL(/#\/assets\?location-id/);
  await page.getByTestId('select-site').getByText('Annex').click();
  await page.getByRole('link', { name: 'Manage sites' }).click();
  await select('Annex');
  await button('Delete site').click();
  // The word has to be typed before the deletion can be confirmed.
  await page.getByPlaceholder('delete').fill('delete');
  await confirm('You successfully deleted "Annex"');
});

test('a link to the hierarchy holds on a device that does not know the flags yet', async () => {
  await signIn('Reliability manager', 'group-works');
  await page.getByText('Hierarchy management').click();
  await page.getByRole('tab', { name: 'Assign' }).waitFor();
  // Runs before the page's own scripts at each load. It takes the flags out of the stored state
  // but keeps the session, so after the reload the link is opened without knowing yet whether the
  // hierarchy is available.
  await page.addInitScript(() => {
    const { featureFlags: _, ...state } = JSON.parse(localStorage.state);
    localStorage.state = JSON.stringify(state);
  });
  await page.reload();
  await page.getByRole('tab', { name: 'Assign' }).waitFor();
});

test.each([
  ['Technician', 'hierarchy', 'group-works'],
  ['Viewer', 'sites', 'site-works'],
])('a %s is not offered the %s, and its address leads to the start page', async (person, path, projectId) => {
  await signIn(person, projectId);
  await page.goto(`${program}/#/${path}`);
  // Typing the address must not get round the missing menu entry: it ends at the dashboard.
  await page.waitForURL(/#\/dashboard/);
  // The selector is opened first, because its entries can only be counted as absent while it could
  // show them.
  await page.getByTestId('select-site').click();
  expect(await page.getByText(/^(Hierarchy management|Sites|Manage sites)$/).count()).toBe(0);
});
