/*
 * Walks through the asset pages in a browser, once in a desktop window and once as a phone, using
 * the injected program address and a large sample project. Each test puts its own page in the
 * shared `page` before it calls the locator helpers. These read the variable at the moment of the
 * call, so the two tests must not run at the same time.
 */
import type { Page } from 'playwright';
import { expect, inject, test } from 'vitest';
import { sampleProjects } from '../simulators/common/sample-projects';
import { openPage } from './open-page';

const program = inject('programAddress');
const project = sampleProjects.find(({ isLarge }) => isLarge);
/**
 * Spreading undefined adds nothing, so if no sample were large the query would be a bare "?" and
 * the walk would stop only later, at the missing button of the manager.
 */
const query = `?${new URLSearchParams({ ...project?.userConfig })}`;
const manager = { name: /^Reliability manager [A-Z]/ };

let page: Page;
/**
 * `exact` counts for string names only; Playwright ignores it for a regular expression.
 */
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
const title = (name: string) => page.getByRole('heading', { level: 1, name, exact: true });
const dialog = () => page.getByRole('dialog');

test('at a desk: from the alarm to a new asset, which is renamed, given a position and deleted', async () => {
  page = await openPage({ viewport: { width: 1440, height: 900 } });
  await page.goto(`${program}/${query}`);
  await page.getByRole('button', manager).click();
  await page.getByRole('link', { name: 'Assets', exact: true }).first().click();
  await title('Line 3 drive 41').waitFor();
  await page.getByRole('row', { name: /Gearbox.*Alarm/ }).waitFor();
  await page.keyboard.press('ArrowDown');
  await title('Line 12 drive 7').waitFor();
  // Going back must undo the arrow key's move, so that move has to leave an entry in the history.
  await page.goBack();
  await title('Line 3 drive 41').waitFor();

  await page.getByTestId('add-asset').click();
  await dialog().getByRole('textbox').fill('Winder');
  await dialog().getByRole('button', { name: 'Add asset' }).click();
  await title('Winder').waitFor();
  await page.getByText('No sensors paired to this asset').waitFor();

  await chooseAction('Edit asset name');
  // The open dialog has to survive the reload: the next step types into it without opening it
  // again.
  await page.reload();
  await dialog().getByRole('textbox').fill('Rewinder');
  await button('Save').click();
  await title('Rewinder').waitFor();

  await page.getByTestId('add-position').click();
  await dialog().getByRole('textbox').first().fill('Drum');
  for (const field of [/type/i, /class/i]) {
    await dialog().getByRole('button', { name: field }).first().click();
    await page.getByRole('option').first().click();
  }
  await button('Save').click();
  await page.getByRole('row', { name: /Drum.*No sensor/ }).waitFor();

  await chooseAction('Delete asset');
  // This button's name goes on after "Delete ", so the exact name "Delete" below can't match it.
  await dialog()
    .getByRole('button', { name: /^Delete .*position/ })
    .click();
  await button('Delete').click();
  await title('Line 3 drive 41').waitFor();
});

async function chooseAction(name: string) {
  await page.getByTestId('asset-actions').getByRole('button').click();
  await page.getByRole('menuitem', { name }).click();
}

test('with a phone: a machine is found among thousands, and a position of it is renamed and scanned', async () => {
  page = await openPage({ viewport: { width: 360, height: 740 } });
  await page.goto(`${program.replace('localhost', 'phone.localhost')}/${query}`);
  // On the phone's host the choice of user sits in an iframe, which locators of the page don't
  // look into.
  await page.frameLocator('iframe').getByRole('button', manager).click();
  await page.getByTestId('asset-search').getByRole('searchbox').fill('line 20 drive 100');
  await button(/^Line 20 drive 100/).click();
  await page.getByTestId('actions').click();
  await page.getByText('Edit asset name').click();
  await button('Save').waitFor();
  await page.goBack();
  // Listening starts before the click, because a response that came before it would be missed. The
  // first sensor in it is the one scanned at the end.
  const listedSensors = page.waitForResponse('**/ListSensors');
  await page.getByTestId('view-asset').click();
  await title('Line 20 drive 100').waitFor();
  const { Sensors } = await (await listedSensors).json();

  // Found by its identifier instead of its label, so the same locator still works after the
  // rename.
  const motor = page.locator('[data-cy^="position-item-"][data-cy$="motor"]');
  await motor.getByTestId('actions').click();
  await page.getByText('Edit details').click();
  await page.reload();
  await page.getByRole('textbox').first().fill('Main motor');
  await button('Save').click();
  await motor.getByText('Main motor').waitFor();

  await page.evaluate(() => location.assign('#/assets'));
  await page.getByRole('heading', { name: /^Assets.*\d/ }).waitFor();
  await page.getByTestId('search-sensor-by-nfc-btn').click();
  await button('Continue').click();
  await dialog().getByText('Scan sensor to ').waitFor();
  // The function runs in the browser and can't see the test's variables, so the id is passed as an
  // argument.
  await page.evaluate((id) => window.phoneSimulator.touchSensor(id), Sensors[0].PhysicalId);
  await page.getByRole('main').getByText('Main motor').first().waitFor();
  expect(decodeURIComponent(page.url())).toMatch(/#\/positions\/.*line-20-drive-100\/\/motor$/);
});
