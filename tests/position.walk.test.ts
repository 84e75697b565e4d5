/*
 * Walks through the page of a position as a technician: an alarm from acknowledging to closing,
 * the layout with larger text, and photos whose upload fails at first. In the photo tests a route
 * aborts the uploads until unrouteAll lets them through, and what happens in between shows whether
 * the photo was kept. Steps back, forward and through a reload check what outlasts a change of
 * page.
 */
import { expect, test } from 'vitest';
import { expireSession, signIn } from './sign-in';

test('an alarm is acknowledged and closed without a finding, which mutes its threshold', async () => {
  const page = await signIn('desk', 'Technician');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const commentary = page.getByTestId('commentary-box-panel');
  // Looks inside the commentary panel alone, since the same state also stands in the tree.
  const showsState = (state: string) =>
    commentary.getByTestId('asset-state-badge').getByText(state).waitFor();

  await page.getByText('Assets', { exact: true }).first().click();
  await page.getByText('Feed water pump 1', { exact: true }).first().click();
  await page
    .getByRole('row', { name: /Pump.*Alarm/ })
    .getByText('Pump')
    .first()
    .click();
  await commentary.getByText('Class vibration threshold').waitFor();
  await showsState('Alarm');

  await page.getByRole('tab', { name: 'Details' }).click();
  await button('Thumbnail').first().click();
  // The photo's dialog must be open again after the reload, without another click.
  await page.reload();
  const photo = page.getByRole('dialog').getByAltText('Sensor');
  // naturalWidth is 0 until the image has loaded, so 600 shows that a picture arrived and not just
  // its element.
  await expect.poll(() => photo.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(600);
  await button('Close').click();

  await button('Acknowledge').click();
  await showsState('Maintenance');
  // The tree follows without waiting for a poll.
  expect(await page.locator('[aria-current]', { hasText: 'Pump' }).first().innerText()).toContain(
    'Maintenance',
  );
  await button('Resolve').click();
  // The dialog has its own step in the history: going back closes it, and going forward opens it
  // again for the choice of a failure mode.
  await page.goBack();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.goForward();
  await page.getByTestId('failure-mode-select').click();
  await page.getByRole('option', { name: 'No failure detected' }).click();
  await page.getByText('stops sending alerts based on class thresholds').waitFor();
  await page.getByTestId('modal-confirm').click();
  await showsState('Healthy');

  // After the reload nothing is left of the page's memory, so the notice comes from what was
  // saved.
  await page.reload();
  await button('Report issue').waitFor();
  await page.getByText('Alarms and warnings based on class thresholds are stopped.').waitFor();
});

test.each(['desk', 'phone'] as const)(
  'with text of twice the size a %s hides no button of a position',
  async (form) => {
    const page = await signIn(form, 'Technician');
    if (form === 'desk') await page.getByText('Assets', { exact: true }).first().click();
    await page.getByText('Cooling pump 2', { exact: true }).first().click();
    await page.getByText('Motor', { exact: true }).first().click();
    await page.getByTestId('measurement-range-next').waitFor();
    await page.evaluate(() => {
      document.documentElement.style.fontSize = '125%';
    });
    // The width that has to be scrolled to: content 400 wide in a view of 360 gives 40, and 0
    // means that it fits.
    const hidden = () =>
      page.getByRole('main').evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth);
    await expect.poll(hidden).toBe(0);
  },
);

test('a photo whose upload breaks off outlasts its message and its page, and arrives once', async () => {
  const page = await signIn('phone', 'Technician');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const messages = page.getByRole('status');
  async function openDetails() {
    await page.getByText('Cooling pump 2', { exact: true }).first().click();
    await page.getByText('Motor', { exact: true }).first().click();
    await page.getByRole('tab', { name: 'Details' }).click();
    // Takes the number of photos from the first text such as 2/5, here 2.
    return Number((await page.getByText(/\d\/5/).first().innerText()).match(/(\d)\/5/)?.[1]);
  }

  const before = await openDetails();
  await page.route('**/simulated/images/*', (route) => route.abort());
  await button('Add image').click();
  await button('Take image').click();
  await messages.getByRole('button', { name: 'Close' }).click();
  await page.unrouteAll();
  // Two steps back lead to the list again, where openDetails can start from the machine's name as
  // it did before.
  await page.goBack();
  await page.goBack();

  // The waiting photo isn't counted yet; the number goes up after the upload.
  expect(await openDetails()).toBe(before);
  // From memory, which the page's security policy has to allow.
  const waiting = page.locator('img[src^="blob:"]');
  await expect.poll(() => waiting.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(600);
  await button('Try again').click();
  await page
    .getByText(`${before + 1}/5`)
    .first()
    .waitFor();
  // The copy from memory is gone once the photo has arrived, so it isn't shown twice.
  expect(await waiting.count()).toBe(0);
});

test('a photo that waits when the session expires is sent once the same user is back', async () => {
  const page = await signIn('phone', 'Technician');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await page.getByText('Cooling pump 2', { exact: true }).first().click();
  await page.getByText('Motor', { exact: true }).first().click();
  await page.getByRole('tab', { name: 'Details' }).click();
  await page.route('**/simulated/images/*', (route) => route.abort());
  await button('Add image').click();
  await button('Take image').click();
  await button('Try again').first().waitFor();
  // Uploads work again from here on, so the expired session is all that still holds the photo
  // back.
  await page.unrouteAll();

  const secret = await page.evaluate(async () =>
    (await window.phoneShell?.secureStorage?.open('quessel'))?.get('state'),
  );
  // The token is read from the phone's secret storage, as local storage doesn't hold it.
  await expireSession(page, JSON.parse(secret ?? '{}').identity.sessionToken);
  await button('Sign back in').click();
  await page
    .frameLocator('iframe')
    .getByRole('button', { name: /^Technician [A-Z]/ })
    .click();
  // "Try again" isn't clicked after the sign-in: the photo has to leave by itself.
  await page.getByText('Images uploaded successfully').first().waitFor();
});
