/*
 * Walks through the gateway screens, first as a manager on a phone who adds, names and deletes a
 * gateway, then as a viewer who may look but change nothing. Both tests start with openList, which
 * signs in, opens the list and puts the new page into the shared variable page. The helper button
 * reads that variable whenever it is called, so it works only after openList. The second test
 * calls openList twice, and from the second call on it looks at the desk page.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { signIn } from './sign-in';

let page: Page;
const button = (name: string | RegExp) => page.getByRole('button', { name });

async function openList(form: 'phone' | 'desk', person: string) {
  page = await signIn(form, person);
  if (form === 'phone') await page.getByTestId('toggle-menu').click();
  await page.getByText('Gateways', { exact: true }).first().click();
  await page.getByRole('heading', { name: /^Gateways.*\d/ }).waitFor();
}

test('a new gateway is looked up by its code, put on Wi-Fi, named, and deleted', async () => {
  await openList('phone', 'Reliability manager');
  const traces: string[] = [];
  // Both listeners are set before the first click, so that what the page logs or posts while the
  // Wi-Fi password is entered and sent is among the traces searched later.
  page.on('console', (message) => traces.push(message.text()));
  page.on('request', (request) => traces.push(request.postData() ?? ''));

  await button('Scan gateway').click();
  await button('Continue').click();
  await page.getByTestId('qr-scanner').click();
  await button(/^Allow/).click();
  await page.getByText('Scan the QR code on your gateway to').waitFor();
  // The middle field, without its first two letters and cut into pairs, gives the text awaited
  // next: QG5C0A31E47B10 becomes 5C:0A:31:E4:7B:10.
  await page.evaluate(() => window.phoneSimulator.scan('GW;QG5C0A31E47B10;2401'));
  await page.getByText('5C:0A:31:E4:7B:10').waitFor();
  await button('Cancel').click();

  await button('Add gateway').click();
  await button('QG1B011').click();
  // The gateway is registered by now. What a killed app leaves must not stand in the way of the next try.
  await page.getByTestId('enable-WIFI').waitFor();
  expect(await page.getByRole('dialog').locator(':focus').count()).toBe(1);
  await page.reload();
  await button('QG1B011').click();
  await page.getByTestId('enable-WIFI').click();
  await button('Offices').click();
  await page.getByLabel('Wi-Fi Username').fill('gateway');
  await page.getByLabel('Wi-Fi Password').fill('flywheel');
  await page.getByTestId('modal-confirm').click();

  await button('Edit gateway name').click();
  await page.getByLabel('Gateway name', { exact: true }).fill('Boiler house, north');
  await button('Save').click();
  const row = page.getByTestId('gateway-item-QG5C0A31E47B10');
  await expect.poll(() => row.textContent()).toMatch(/^Boiler house, north.*Online/);
  expect(traces.join()).not.toContain('flywheel');

  await row.getByRole('button', { name: 'Options' }).click();
  await button('Delete gateway').click();
  await page.getByTestId('modal-confirm').click();
  await row.waitFor({ state: 'detached' });
  // A further # is refused, so the wait would go on at an address such as #/gateways#addGateway.
  await page.waitForURL(/#\/gateways[^#]*$/);
});

test('a viewer may look at gateways and change none; at a desk nothing of Bluetooth is loaded', async () => {
  await openList('phone', 'Viewer');
  await page.getByText('Intake gateway').click();
  await page.getByTestId('gateway-details').waitFor();
  // count() doesn't wait. Without the details awaited above, a page still loading would also give
  // 0.
  expect(await page.locator('[data-cy=add-gateway], [data-cy=actions]').count()).toBe(0);

  await openList('desk', 'Viewer');
  await button('Intake gateway').click();
  await page.getByTestId('gateway-details').waitFor();
  expect(await page.locator('[data-cy=gateway-delete], input[type=radio]').count()).toBe(0);
  const scripts = await page.evaluate(() => {
    const addresses = performance.getEntriesByType('resource').map(({ name }) => name);
    return Promise.all(
      addresses.filter((name) => name.endsWith('.js')).map(async (name) => (await fetch(name)).text()),
    );
  });
  // Shows that the search finds text in the loaded scripts. Without it, an empty list of scripts
  // would pass the next line too.
  expect(scripts.filter((script) => script.includes('gateway-delete'))).not.toEqual([]);
  expect(scripts.filter((script) => /A07E2A27|scanStarted/.test(script))).toEqual([]);
});
