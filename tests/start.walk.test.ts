import { type Browser, chromium, type Page } from 'playwright';
import { afterAll, beforeAll, beforeEach, expect, inject, test } from 'vitest';
import { chromiumArguments, findChromium } from '../scripts/chromium.mjs';

let browser: Browser;
let page: Page;

beforeAll(async () => {
  browser = await chromium.launch({ executablePath: findChromium(), args: chromiumArguments });
});
afterAll(() => browser.close());

beforeEach(async () => {
  page = await browser.newPage();
  return () => page.close();
});

test('a first visit shows how to begin, without a complaint on the console', async () => {
  const complaints: string[] = [];
  page.on('console', (message) => {
    if (['warning', 'error'].includes(message.type())) complaints.push(message.text());
  });
  page.on('pageerror', (error) => complaints.push(error.message));
  await page.goto(inject('programAddress'));
  await page.getByText('invitation email').waitFor();
  expect(complaints).toEqual([]);
});

test('the page runs no script and asks no host but its own', async () => {
  await page.goto(inject('programAddress'));
  const refused = page.evaluate(
    () =>
      new Promise((resolve) => {
        const directives: string[] = [];
        document.addEventListener('securitypolicyviolation', ({ effectiveDirective }) => {
          directives.push(effectiveDirective);
          if (directives.length === 2) resolve(directives);
        });
        document.body.append(Object.assign(document.createElement('script'), { textContent: 'foreign()' }));
        fetch('https://elsewhere.example/').catch(() => {});
      }),
  );
  expect(await refused).toEqual(['script-src-elem', 'connect-src']);
});
