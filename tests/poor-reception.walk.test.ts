/*
 * Breaks single requests and checks that the program neither takes a failed answer for an empty
 * one nor gives a viewer more than the rights allow. Signing in comes first in both tests, and the
 * routes that break requests are set after it.
 */
import { expect, test } from 'vitest';
import { signIn } from './sign-in';

test.each(['desk', 'phone'] as const)(
  'assets that could not be listed do not pass for none (%s)',
  async (form) => {
    const page = await signIn(form, 'Viewer');
    await page.getByRole('button', { name: 'Norholm works' }).click();
    await page.route('**/ListAssets', (route) => route.abort());
    await page.getByText('Cold store', { exact: true }).last().click();
    if (form === 'desk') await page.getByRole('link', { name: 'Assets', exact: true }).click();
    await page.getByText("The assets couldn't be loaded").waitFor();
    expect(await page.getByText(/no assets/i).count()).toBe(0);

    // Nothing is clicked or reloaded after this, so the program has to ask for the list again by
    // itself.
    await page.unrouteAll();
    await page.getByText('Condenser fan 3').first().waitFor();
  },
);

test('rights that did not arrive are asked for again, and a link gives a viewer no more than a button', async () => {
  const page = await signIn('phone', 'Viewer');
  // Just one request fails. The next may take a while to come, hence the 40 seconds below.
  await page.route('**/GetCurrentUser', (route) => route.abort(), { times: 1 });
  const addAsset = page.getByRole('button', { name: 'Add asset' });
  await page.getByText("The server can't be reached").first().waitFor();
  await addAsset.waitFor({ state: 'detached', timeout: 40_000 });

  await page.evaluate(() => location.assign('#/gateways#addGateway'));
  await page.getByText('Intake gateway').waitFor();
  expect(await page.getByRole('dialog').count()).toBe(0);
  expect(page.url()).not.toContain('addGateway');
});
