/*
 * Plays what happens around a first visit and between visits: the tour, the settings, adding a
 * project, the guide on a phone, a second tab, the Back button and an update. The tests open their
 * own pages, by `openFreshPage` where the welcome steps are to appear and by `openPage` elsewhere,
 * and hand them to `button`. Projects are entered through the query that `queryOf` makes of a
 * sample's user configuration.
 */
import type { Page } from 'playwright';
import { expect, inject, test } from 'vitest';
import { sampleProjects, toDemonstration } from '../simulators/common/sample-projects';
import { openFreshPage, openPage } from './open-page';

const browserForm = inject('programAddress');
const queryOf = (userConfig: object | undefined) => `/?${new URLSearchParams({ ...userConfig })}`;
const demonstration = queryOf(toDemonstration().userConfig);
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('a newcomer takes the tour, sets a unit, reads the licences and goes on to another project', async () => {
  const page = await openFreshPage({ viewport: { width: 1440, height: 900 }, locale: 'en-US' });
  await page.goto(browserForm + demonstration);
  await button(page, 'OK').click();
  await button(page, 'Start tour').click();
  // The number of steps isn't fixed here. Step 2 waits for a text such as "2/6", where the anchors
  // keep "12/6" out, and the loop ends at the step that offers Finish. A step that is skipped or
  // repeated leaves the wait unfulfilled.
  for (let step = 1; ; step++) {
    await page.getByText(new RegExp(`^${step}/\\d$`)).waitFor();
    if (await button(page, 'Finish').isVisible()) break;
    await button(page, 'Next').click();
  }
  await button(page, 'Finish').click();

  // An address of an earlier version.
  await page.goto(`${browserForm}/#/plant/@settings`);
  await page.getByLabel('Temperature unit').click();
  await page.getByRole('option', { name: /Celsius/ }).click();
  await page.getByRole('link', { name: 'Legal', exact: true }).click();
  // Following a link with an unsaved unit brings up the prompt. Saving there must both store the
  // change and go on to the legal page, where the licences are opened next.
  await page.getByTestId('settings-exit-prompt').getByRole('button', { name: 'Save' }).click();
  await page.getByText('changed from Fahrenheit (°F) to Celsius (°C)').first().waitFor();

  await button(page, 'Licenses of the included software').click();
  // The space after the name keeps out packages whose names merely begin with "react-dom".
  const license = page.locator('details', { hasText: /^react-dom / });
  // `innerText` leaves out what a closed `details` hides, so it is opened first.
  await license.locator('summary').click();
  expect(await license.innerText()).toContain('Permission is hereby granted');

  await page.goto(`${browserForm}/#/projects`);
  await page.getByTestId('add-project').click();
  await page
    .getByRole('textbox', { name: 'Project URL' })
    .fill(browserForm + queryOf(sampleProjects[0]?.userConfig));
  await button(page, 'Save').click();
  // Before its first visit the project's link is found by "norholm-works"; afterwards, below, it
  // must carry the name "Norholm works".
  await page.getByRole('link', { name: /norholm-works/ }).click();
  await button(page, 'Continue').click();
  await page.getByRole('button', { name: /^Technician Looks/ }).click();

  // The project is saved and the tour is over, so nothing stands in the way.
  await page.getByRole('link', { name: 'Settings' }).click();
  await page.goto(`${browserForm}/#/projects`);
  await page.getByRole('link', { name: 'Norholm works' }).waitFor();
  // Compares the whole list in its order: two projects, the newly added one first.
  expect(await page.locator('[data-cy^=project-link-]').allInnerTexts()).toEqual([
    'Norholm works',
    'Demonstration plant',
  ]);
});

test('on a phone the guide leads from a new asset to its sensor', async () => {
  const page = await openFreshPage({ viewport: { width: 360, height: 740 }, hasTouch: true });
  await page.goto(browserForm.replace('localhost', 'phone.localhost'));
  await page.getByRole('heading').first().waitFor();
  const link = browserForm + queryOf(toDemonstration().userConfig);
  // The script is passed as a string, in which `JSON.stringify` turns the link into a quoted
  // literal. The heading awaited above shows that the page is up before the link arrives.
  await page.evaluate(`phoneSimulator.openDeepLink(${JSON.stringify(link)})`);
  await button(page, 'OK').click();
  await page.getByTestId('getting-started-step2').click();
  await page.getByTestId('asset-name-input').locator('input').fill('Guided pump');
  await button(page, 'Add').click();
  // The next dialog opens only from the guide, so the one for the asset has to be gone first.
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.getByTestId('getting-started-step3').click();
  await page.getByRole('dialog', { name: 'Add position' }).waitFor();
});

test('a sign-in from another tab leaves what is half done, unless it leads to another project, and then asks', async () => {
  const page = await openPage({ viewport: { width: 1440, height: 900 }, locale: 'en-US' });
  await page.goto(browserForm + demonstration);
  await page.getByRole('link', { name: 'Settings' }).click();
  await page.getByLabel('Temperature unit').click();
  await page.getByRole('option', { name: /Celsius/ }).click();

  // A page of the same context shares its storage with the first, as two tabs of one browser do.
  const otherTab = await page.context().newPage();
  await otherTab.goto(browserForm + demonstration);
  await otherTab.getByTestId('header-user-dropdown-menu').getByText('Reliability manager').waitFor();
  // The same project was opened in the other tab, so the unit chosen here but not yet saved must
  // still stand.
  await page.getByLabel('Temperature unit').getByText('Celsius').waitFor();
  await otherTab.goto(browserForm + queryOf(toDemonstration('BBBBBBBBBJ').userConfig));
  await button(page, 'OK').click();
  // Now the other tab has gone to a different project. This tab has to follow, but the unsaved
  // unit makes it ask first; once that is saved, the settings close.
  await page.getByTestId('settings-exit-prompt').getByRole('button', { name: 'Save' }).click();
  await page.getByText('changed from Fahrenheit (°F) to Celsius (°C)').first().waitFor();
  await page.getByTestId('settings-header').waitFor({ state: 'detached' });
});

test("a phone's Back button closes what the menu has opened, above the very first page too", async () => {
  const page = await openPage({ viewport: { width: 360, height: 740 } });
  await page.goto(browserForm + demonstration);
  await page.getByTestId('toggle-menu').click();
  await page.getByRole('menuitem', { name: 'Help and feedback' }).click();
  const help = page.getByRole('dialog', { name: 'Help and feedback' });
  await help.waitFor();
  await page.goBack();
  await help.waitFor({ state: 'detached' });
  // The menu can be opened again only if Back closed the dialog and left the page itself in place.
  await page.getByTestId('toggle-menu').click();
});

test('an outdated program asks for a reload, and confirms the update after it', async () => {
  const page = await openFreshPage();
  await page.addInitScript(() => {
    const isUpdated = localStorage.preferences?.includes('inAppUpdateTargetVersion');
    Object.assign(window, { vantorix: { overriddenAppVersion: isUpdated ? '1.0.1.0' : '0.9.0.0' } });
  });
  await page.goto(browserForm + demonstration);
  await button(page, 'OK').click();
  await button(page, 'Skip tour').click();
  await button(page, 'Reload').click();
  await page.getByRole('dialog', { name: 'Updated to version 1.0.1' }).waitFor();
});
