import { chromium } from 'playwright';
import { expect, inject, test } from 'vitest';
import { chromiumArguments, findChromium } from '../scripts/chromium.mjs';

test('a first visit shows how to begin, without a complaint on the console', async () => {
  const browser = await chromium.launch({ executablePath: findChromium(), args: chromiumArguments });
  try {
    const page = await browser.newPage();
    const complaints: string[] = [];
    page.on('console', (message) => {
      if (['warning', 'error'].includes(message.type())) complaints.push(message.text());
    });
    page.on('pageerror', (error) => complaints.push(error.message));
    await page.goto(inject('programAddress'));
    await page.getByText('invitation email').waitFor();
    expect(complaints).toEqual([]);
  } finally {
    await browser.close();
  }
});
