import { expect, inject, test } from 'vitest';
import { toDemonstration } from '../simulators/common/sample-projects';
import { openPage } from './open-page';

const browserForm = inject('programAddress');
const demonstration = `/?${new URLSearchParams({ ...toDemonstration().userConfig })}`;

/** The code of the program that has arrived, once the demonstration plant is shown. */
async function downloadOf(form: string) {
  const page = await openPage();
  const scripts: Promise<string>[] = [];
  page.on('response', (response) => {
    if (/\/assets\/.*\.js$/.test(response.url())) scripts.push(response.text().catch(() => ''));
  });
  await page.goto(form + demonstration);
  await page.locator('[data-cy=main-layout] *').first().waitFor({ state: 'attached' });
  return async () => (await Promise.all(scripts)).join();
}

test('a phone gets the NFC reader when it signs in, and a desk gets nothing of NFC', async () => {
  const ofPhone = await downloadOf(browserForm.replace('localhost', 'phone.localhost'));
  const ofDesk = await downloadOf(browserForm);
  await expect
    .poll(async () => (await ofPhone()).includes('enterReaderMode'), { timeout: 20_000 })
    .toBe(true);
  expect((await ofDesk()).match(/enterReaderMode|transceive|SENSOR_COMMISSIONING_/g)).toBeNull();
});
