import { expect, test } from 'vitest';
import { signIn } from './sign-in';

test('an alarm is acknowledged and closed without a finding, which mutes its threshold', async () => {
  const page = await signIn('desk', 'Technician');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const commentary = page.locator('[data-cy=commentary-box-panel]');
  const showsState = (state: string) =>
    commentary.locator('[data-cy=asset-state-badge]').getByText(state).waitFor();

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
  await page.reload();
  const photo = page.getByRole('dialog').getByAltText('Sensor');
  await expect
    .poll(() => photo.evaluate((image: HTMLImageElement) => image.naturalWidth), { timeout: 20_000 })
    .toBe(600);
  await button('Close').click();

  await button('Acknowledge').click();
  await showsState('Maintenance');
  // The tree follows without waiting for a poll.
  expect(await page.locator('[aria-current]', { hasText: 'Pump' }).first().innerText()).toContain(
    'Maintenance',
  );
  await button('Resolve').click();
  await page.goBack();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.goForward();
  await page.locator('[data-cy=failure-mode-select]').click();
  await page.getByRole('option', { name: 'No failure detected' }).click();
  await page.getByText('stops sending alerts based on class thresholds').waitFor();
  await page.locator('[data-cy=modal-confirm]').click();
  await showsState('Healthy');

  await page.reload();
  await button('Report issue').waitFor();
  await page.getByText('Alarms and warnings based on class thresholds are stopped.').waitFor();
});
