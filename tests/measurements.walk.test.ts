import { readFile } from 'node:fs/promises';
import { expect, inject, test } from 'vitest';
import { toDemonstration } from '../simulators/common/sample-projects';
import { openPage } from './open-page';

const demonstration = `${inject('programAddress')}/?${new URLSearchParams({ ...toDemonstration().userConfig })}`;

test('from a machine in trouble to its measurements over time, and with the numbers home', async () => {
  const page = await openPage({ viewport: { width: 1440, height: 900 }, locale: 'en-US' });
  const byCy = (name: string) => page.locator(`[data-cy="${name}"]`);
  const chart = byCy('rmsVelocity-chart');
  const rangeText = () => byCy('date-range-picker').innerText();

  await page.goto(demonstration);
  await byCy('overview-value-Assets').waitFor();
  while (!(await byCy('active-alerts-table').isVisible())) {
    const location = byCy('locations-with-active-alerts-table').getByRole('row').getByRole('link').first();
    const name = await location.innerText();
    await location.click();
    await byCy('dashboard_subtitle').getByText(name, { exact: true }).waitFor();
  }
  await byCy('active-alerts-table').getByRole('row').getByRole('link').first().click();
  await page.locator('a[href*="/positions/"]').first().click();

  await page.getByRole('button', { name: 'Last 1 day' }).click();
  await page.getByRole('radio', { name: 'Last 2 weeks' }).check();
  await page.getByRole('button', { name: 'Apply' }).click();
  await byCy('rmsVelocity-series').waitFor();

  await chart.getByRole('button', { name: 'Legend for Temperature' }).click();
  await chart.locator('[data-cy=chart-plot]').hover();
  await expect
    .poll(() => byCy('chart-tooltip').textContent())
    .toMatch(/Total Vibration[\d.]+ \w+\/sTemperature[\d.]+ °/);

  await byCy('measurement-range-previous').click();
  await expect.poll(rangeText).toMatch(/\d{4}.*—.*\d{4}/s);
  await byCy('temperature-series').waitFor();
  const earlier = await rangeText();
  await page.reload();
  await byCy('rmsVelocity-series').waitFor();
  expect(await rangeText()).toBe(earlier);

  // The history ends with its second page: each further one would cost a second's pause.
  await page.route('**/ListMeasurements', async (route) => {
    if (!route.request().postDataJSON()?.NextToken) return route.fallback();
    const { MeasurementList } = await (await route.fetch()).json();
    await route.fulfill({ json: { MeasurementList } });
  });
  await byCy('measurement-download').click();
  const saving = page.waitForEvent('download');
  await byCy('modal-confirm').click();
  const download = await saving;
  const [header, newest, ...older] = (await readFile(await download.path(), 'utf8')).split('\n');
  expect(download.suggestedFilename()).toMatch(/^.+_.+\.csv$/);
  expect(header).toMatch(/^\uFEFF"Time","Total Vibration - Vrms"/);
  expect(newest).toMatch(/^"\d+\/\d+\/\d{4} [^"]+"(,"[\d.]+"){6}$/);
  expect(older).toHaveLength(999);
  await byCy('download-measurements-modal').waitFor({ state: 'detached' });
});
