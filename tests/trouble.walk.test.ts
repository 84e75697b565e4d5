/*
 * Starts the program with the demonstration project, then breaks what it depends on: first its
 * stored values, then the loading of its code. `beforeEach` waits for the site selection, so each
 * test begins with a program that has already started once and reloads from there.
 */
import type { Page } from 'playwright';
import { beforeEach, expect, inject, test } from 'vitest';
import { toDemonstration } from '../simulators/common/sample-projects';
import { openPage } from './open-page';

const program = inject('programAddress');

let page: Page;

beforeEach(async () => {
  page = await openPage();
  await page.goto(`${program}/?${new URLSearchParams({ ...toDemonstration().userConfig })}`);
  await page.getByTestId('select-site').waitFor();
});

test('stored values of the wrong kind cost only themselves', async () => {
  await page.addInitScript(() => {
    // Without a stored state the fallback `{}` has no `userSettings`, and the next line would
    // throw.
    const state = JSON.parse(localStorage.getItem('state') ?? '{}');
    state.userSettings.language = 5;
    state.locations.locationsById.gone = null;
    localStorage.setItem('state', JSON.stringify(state));
    // The text `null` parses without an error, so it tests the handling of the value and not of
    // the parsing.
    for (const key of ['featureFlags', 'preferences']) localStorage.setItem(key, 'null');
    for (const key of ['federationData', 'projectConfig']) sessionStorage.setItem(key, 'null');
  });
  await page.reload();
  await page.getByTestId('select-site').getByText('Demonstration plant').waitFor();
});

test('a program that comes slowly says so, and one that does not come can be asked for again', async () => {
  let cutOff = () => {};
  const isCutOff = new Promise<void>((resolve) => (cutOff = resolve));
  // The request hangs until `cutOff` is called, which gives the sign of a slow download time to
  // appear, and then fails.
  await page.route('**/signed-in-program-*.js', (route) => isCutOff.then(() => route.abort()));
  await page.reload({ waitUntil: 'commit' });
  await page.getByTestId('download-sign').waitFor();
  cutOff();
  const tryAgain = page.getByTestId('download-failure').getByRole('button', { name: 'Try again' });
  await tryAgain.waitFor();

  // A reload now would end on the browser's own error page.
  await page.unrouteAll();
  await page.context().setOffline(true);
  // The wait starts before the click, so that a quick failure isn't missed.
  await Promise.all([page.waitForEvent('requestfailed'), tryAgain.click()]);
  await expect.poll(() => tryAgain.isEnabled()).toBe(true);

  await page.context().setOffline(false);
  await tryAgain.click();
  await page.getByTestId('select-site').waitFor();
});
