/*
 * Follows a manager through the dashboard of the demonstration project, in a new `page` from
 * `openPage` for each test. The first test uses the simulated service as it is. The next two put
 * themselves between the page and its location reports with `interceptReports`, to hold, fail or
 * change an answer, and the last one only resizes the window.
 */
import type { Page, Route } from 'playwright';
import { beforeEach, expect, inject, test } from 'vitest';
import { toDemonstration } from '../simulators/common/sample-projects';
import { openPage } from './open-page';

const demonstration = `${inject('programAddress')}/?${new URLSearchParams({ ...toDemonstration().userConfig })}`;

let page: Page;
beforeEach(async () => {
  page = await openPage({ viewport: { width: 1440, height: 900 }, locale: 'en-US' });
});

const perDayChart = () => page.getByTestId('assets-state-per-day-chart');
const worstLocation = () =>
  page.getByTestId('locations-with-active-alerts-table').getByRole('row').getByRole('link').first();

/** Has the requests for the latest report of a location answered by the test. */
function interceptReports(answer: (route: Route) => unknown) {
  // A request without a body yields undefined here and, like every other that doesn't ask for
  // `LatestByLocation`, falls through to its usual answer.
  return page.route('**/simulated/**', (route) =>
    route.request().postData()?.includes('LatestByLocation') ? answer(route) : route.fallback(),
  );
}

test('the morning meeting: from the whole plant down to the machine in alarm', async () => {
  await page.goto(demonstration);
  await page.getByText('Project asset status health').waitFor();
  // Polls until the text is digits alone: "120" passes, an empty text or a placeholder doesn't.
  await expect.poll(() => page.getByTestId('overview-value-Assets').textContent()).toMatch(/^\d+$/);

  await perDayChart().getByRole('button', { name: 'Status type' }).click();
  await page.getByRole('option', { name: 'Alarms' }).click();
  await page.keyboard.press('Escape');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  // `count()` doesn't wait, so the popover must be open before a count of 0 for the alarms means
  // anything.
  await page.getByTestId('popover-count-HEALTHY').waitFor();
  expect(await page.getByTestId('popover-count-ALARM').count()).toBe(0);
  await page.keyboard.press('Escape');

  const alerts = page.getByTestId('active-alerts-table');
  // Each pass goes one location deeper, until a location shows its active alerts. The name is read
  // before the click because the locator is resolved anew each time and would then find a link of
  // the next level. Waiting for the subtitle and the focused header keeps the next pass off the
  // old list.
  while (!(await alerts.isVisible())) {
    const name = await worstLocation().innerText();
    await worstLocation().click();
    await page.getByTestId('dashboard_subtitle').getByText(name, { exact: true }).waitFor();
    await page.locator('header:focus', { hasText: name }).waitFor();
  }
  await perDayChart().getByRole('button', { name: 'Alarms' }).waitFor();
  const worstAsset = alerts
    .getByRole('row')
    .filter({ has: page.getByRole('link') })
    .first();
  expect(await worstAsset.innerText()).toContain('Alarm');
  const name = await worstAsset.getByRole('link').innerText();
  await worstAsset.getByRole('link').click();
  await page.getByRole('heading', { level: 1, name }).waitFor();
});

test('a location never shows another’s numbers, and a report that fails takes only its own panels along', async () => {
  await page.goto(demonstration);
  await page.getByTestId('overview-value-Assets').waitFor();
  const waiting: Route[] = [];
  // Set up only after the plant's own numbers are there. The routes are collected without an
  // answer, so the location's report stays pending until the test aborts it.
  await interceptReports((route) => waiting.push(route));
  await worstLocation().click();

  await page.getByRole('application', { name: 'Location asset status health' }).waitFor();
  // While the report is pending no overview value may be left, as it could only be the whole
  // plant's.
  expect(await page.locator('[data-cy^=overview-value]').count()).toBe(0);
  await waiting[0]?.abort();
  await expect.poll(() => page.getByText('The data couldn’t be fetched').count()).toBe(6);
  expect(await perDayChart().getByRole('application').isVisible()).toBe(true);
});

test('a pie stays filtered when the next report brings other numbers', async () => {
  // The handler reads this at each request. With 2 for dirt, 6 gives 6 / 8 = 75% and 8 gives 8 /
  // 10 = 80%: the share still counts the dirt that the filter hides.
  let wear = 6;
  await interceptReports((route) =>
    route.fulfill({
      json: { HistoricalAggregatedData: { NumClosureCodesByFailureCause: { Wear: wear, Dirt: 2 } } },
    }),
  );
  // The clock is replaced before the page loads, so that the page's timers run on it and the jump
  // of an hour below sets them off.
  await page.clock.install();
  await page.goto(demonstration);
  const pie = page.getByTestId('Closure code: failure cause-chart');
  await pie.getByRole('button', { name: 'Filter data' }).click();
  await page.getByRole('option', { name: 'Dirt' }).click();
  await pie.getByText('6 units, 75%').waitFor();

  wear = 8;
  await page.clock.fastForward('01:00:00');
  await pie.getByText('8 units, 80%').waitFor();
  expect(await pie.getByRole('application').getByRole('button').count()).toBe(1);
});

test('a window as narrow as a phone gets the list of assets instead', async () => {
  await page.goto(demonstration);
  await page.getByTestId('dashboard_subtitle').waitFor();
  await page.setViewportSize({ width: 360, height: 740 });
  await expect.poll(() => page.url()).toContain('#/assets?');
});
