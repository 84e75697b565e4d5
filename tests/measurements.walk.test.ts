/*
 * Follows a machine in trouble from the dashboard of the demonstration project down to its chart,
 * changes the time range and saves the measurements as a CSV file. The steps build on one another
 * in a single page: the range moved back in the middle must outlast a reload, and the download
 * then starts from that page. The route for ListMeasurements is set just before the download, so
 * the charts before it get their answers unchanged.
 */
import { readFile } from 'node:fs/promises';
import { expect, inject, test } from 'vitest';
import { toDemonstration } from '../simulators/common/sample-projects';
import { openPage } from './open-page';

const demonstration = `${inject('programAddress')}/?${new URLSearchParams({ ...toDemonstration().userConfig })}`;

test('from a machine in trouble to its measurements over time, and with the numbers home', async () => {
  const page = await openPage({ viewport: { width: 1440, height: 900 }, locale: 'en-US' });
  const chart = page.getByTestId('rmsVelocity-chart');
  const rangeText = () => page.getByTestId('date-range-picker').innerText();

  await page.goto(demonstration);
  await page.getByTestId('overview-value-Assets').waitFor();
  // Goes down one location per round until the page has a table of alerts. isVisible() doesn't
  // wait, so the round ends with the new subtitle; otherwise the next check could still see the
  // page just left.
  while (!(await page.getByTestId('active-alerts-table').isVisible())) {
    const location = page
      .getByTestId('locations-with-active-alerts-table')
      .getByRole('row')
      .getByRole('link')
      .first();
    // Read before the click, because the locator is looked up anew at each use and would find
    // another row afterwards.
    const name = await location.innerText();
    await location.click();
    await page.getByTestId('dashboard_subtitle').getByText(name, { exact: true }).waitFor();
  }
  await page.getByTestId('active-alerts-table').getByRole('row').getByRole('link').first().click();
  await page.locator('a[href*="/positions/"]').first().click();

  await page.getByRole('button', { name: 'Last 1 day' }).click();
  await page.getByRole('radio', { name: 'Last 2 weeks' }).check();
  await page.getByRole('button', { name: 'Apply' }).click();
  await page.getByTestId('rmsVelocity-series').waitFor();

  await chart.getByRole('button', { name: 'Legend for Temperature' }).click();
  await chart.getByTestId('chart-plot').hover();
  await expect
    .poll(() => page.getByTestId('chart-tooltip').textContent())
    .toMatch(/Total Vibration[\d.]+ \w+\/sTemperature[\d.]+ °/);

  await page.getByTestId('measurement-range-previous').click();
  // The s flag lets the dots match line breaks, which innerText may put between the two dates.
  await expect.poll(rangeText).toMatch(/\d{4}.*—.*\d{4}/s);
  await page.getByTestId('temperature-series').waitFor();
  const earlier = await rangeText();
  await page.reload();
  await page.getByTestId('rmsVelocity-series').waitFor();
  expect(await rangeText()).toBe(earlier);

  // The history ends with its second page: each further one would cost a second's pause.
  await page.route('**/ListMeasurements', async (route) => {
    // The first request has no NextToken and passes unchanged. The second has one, and its answer
    // is cut down to the list, so no token leads to a third page.
    if (!route.request().postDataJSON()?.NextToken) return route.fallback();
    const { MeasurementList } = await (await route.fetch()).json();
    await route.fulfill({ json: { MeasurementList } });
  });
  await page.getByTestId('measurement-download').click();
  // Waiting begins before the click, since a download that starts at once would otherwise be
  // missed.
  const saving = page.waitForEvent('download');
  await page.getByTestId('modal-confirm').click();
  const download = await saving;
  const [header, newest, ...older] = (await readFile(await download.path(), 'utf8')).split('\n');
  expect(download.suggestedFilename()).toMatch(/^.+_.+\.csv$/);
  expect(header).toMatch(/^\uFEFF"Time","Total Vibration - Vrms"/);
  expect(newest).toMatch(/^"\d+\/\d+\/\d{4} [^"]+"(,"[\d.]+"){6}$/);
  // The newest row and 999 older ones make 1000. A line break at the end of the file would add an
  // empty string and make it 1001.
  expect(older).toHaveLength(999);
  await page.getByTestId('download-measurements-modal').waitFor({ state: 'detached' });
});
