import { chromium } from 'playwright';
import { expect, inject, test } from 'vitest';
import { chromiumArguments, findChromium } from '../scripts/chromium.mjs';

test('the start page loads without a message on the console', async () => {
  const browser = await chromium.launch({ executablePath: findChromium(), args: chromiumArguments });
  try {
    const page = await browser.newPage();
    const messages: string[] = [];
    page.on('console', (message) => messages.push(message.text()));
    page.on('pageerror', (error) => messages.push(error.message));
    await page.goto(inject('programAddress'));
    await page.getByText('Vantorix').first().waitFor();
    expect(messages).toEqual([]);
  } finally {
    await browser.close();
  }
});
