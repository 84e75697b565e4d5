/*
 * Walks through the sensor features in a browser against the served program. One test compares the
 * scripts that a phone and a desk download; the other creates a position, pairs a simulated sensor
 * with it and finds the position again by that sensor. The host name decides which form is served:
 * the phone's is the same address under phone.localhost.
 */
import { expect, inject, test } from 'vitest';
import { toDemonstration } from '../simulators/common/sample-projects';
import { openPage } from './open-page';
import { signIn } from './sign-in';

const browserForm = inject('programAddress');
const demonstration = `/?${new URLSearchParams({ ...toDemonstration().userConfig })}`;

/** The code of the program that has arrived, once the demonstration plant is shown. */
async function downloadOf(form: string) {
  // Listens before the page is opened, so the first scripts count too. It returns a function
  // rather than the text, because scripts that arrive later must be included each time it is
  // called.
  const page = await openPage();
  const scripts: Promise<string>[] = [];
  page.on('response', (response) => {
    // A body that can no longer be read counts as empty instead of failing the whole collection.
    if (/\/assets\/.*\.js$/.test(response.url())) scripts.push(response.text().catch(() => ''));
  });
  await page.goto(form + demonstration);
  await page.locator('[data-cy=main-layout] *').first().waitFor({ state: 'attached' });
  return async () => (await Promise.all(scripts)).join();
}

test('a phone gets the NFC reader when it signs in, and a desk gets nothing of NFC', async () => {
  const ofPhone = await downloadOf(browserForm.replace('localhost', 'phone.localhost'));
  const ofDesk = await downloadOf(browserForm);
  // Asked repeatedly, since the reader may arrive after the main layout is shown.
  await expect.poll(async () => (await ofPhone()).includes('enterReaderMode')).toBe(true);
  expect((await ofDesk()).match(/enterReaderMode|transceive|SENSOR_COMMISSIONING_/g)).toBeNull();
});

test('a new position gets its sensor, and is found again by holding the phone to it', async () => {
  const page = await signIn('phone', 'Reliability manager');
  const header = page.getByTestId('position-header').getByText('Tail bearing');
  // The prompt has to be there first: a touch before the program listens for one could go
  // unnoticed.
  async function touchSensor(prompt: string) {
    await page.getByRole('dialog').getByText(prompt).first().waitFor();
    await page.evaluate(() => window.phoneSimulator.touchSensor('A0B1C2D3E4F5'));
  }

  await page.getByTestId('toggle-menu').click();
  await page.getByText('Assets', { exact: true }).first().click();
  // Kept for the second half, which starts from the list again and not from the new position.
  const assetList = page.url();
  await page.getByText('Reel drive', { exact: true }).click();
  await page.getByTestId('view-asset').click();
  await page.getByTestId('add-position').click();
  await page.getByRole('dialog').getByRole('textbox').first().fill('Tail bearing');
  await page.getByText('Select type').click();
  await page.getByTestId('select-option-BEARING').click();
  await page.getByText('Select class').click();
  await page.getByRole('button', { name: /^Class II\b/ }).click();
  await page.getByTestId('modal-confirm').click();
  await page.getByText('Add machine details').waitFor();
  await page.getByTestId('modal-confirm').click();
  await touchSensor('Hold your phone close to');
  await page.getByRole('tab', { name: 'Details' }).click();
  await page.getByTestId('serialNumber').getByText('A0B1C2D3E4F5').waitFor();

  await page.goto(assetList);
  await page.getByTestId('search-sensor-by-nfc-btn').click();
  await page.getByTestId('modal-confirm').click();
  await touchSensor('Scan sensor to ');
  await header.waitFor();
  // The position that was found has its sensor, so pairing is no longer offered.
  expect(await page.getByTestId('pair-sensor').count()).toBe(0);
});
