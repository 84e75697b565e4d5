/*
 * Walks through the start of the built program in a real browser, where no project has been chosen
 * yet. A fresh page from `beforeEach` goes into the shared `page`, and each test visits the
 * address that vitest injects. Listeners, init scripts and routes are set before `goto`, because
 * what happens during loading would otherwise escape them.
 */
import type { Page } from 'playwright';
import { beforeEach, expect, inject, test } from 'vitest';
import { openPage } from './open-page';

let page: Page;

beforeEach(async () => {
  page = await openPage();
});

test('a first visit shows how to begin, without a complaint on the console', async () => {
  const complaints: string[] = [];
  // Warnings, errors and uncaught exceptions go into one list, so a failing comparison shows their
  // texts.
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
          // One violation comes from the inline script and one from the fetch. With fewer than two
          // the promise stays open and the test runs into its time limit.
          if (directives.length === 2) resolve(directives);
        });
        document.body.append(Object.assign(document.createElement('script'), { textContent: 'foreign()' }));
        fetch('https://elsewhere.example/').catch(() => {});
      }),
  );
  expect(await refused).toEqual(['script-src-elem', 'connect-src']);
});

test('the production build keeps the class names by which the brand finds the buttons', async () => {
  await page.goto(inject('programAddress'));
  const css = await page.evaluate(() =>
    [...document.styleSheets].flatMap(({ cssRules }) => [...cssRules].map((rule) => rule.cssText)).join('\n'),
  );
  for (const key of ['button', 'variant-primary', 'variant-link', 'variant-normal', 'disabled']) {
    // `.kelvraui_button_` with six hex digits, such as `3fa91c`, matches; a seventh digit fails at
    // `\b`.
    expect(css).toMatch(new RegExp(`\\.kelvraui_${key}_[0-9a-f]{6}\\b`));
  }
});

test('a start that fails before there is a store says so without the network, and a reload mends it', async () => {
  // The store is set up with whatever storage there is, and says so first.
  await page.addInitScript(() => {
    // Init scripts run again on every navigation, so the reload succeeds only if its link leaves
    // this hash behind.
    if (location.hash !== '#/assets') return;
    console.info = () => {
      throw new Error('no store');
    };
  });
  // An image that needs a request of its own is aborted here and keeps a `naturalWidth` of 0,
  // which the poll below would report.
  await page.route('**/*', (route) =>
    ['document', 'script', 'stylesheet'].includes(route.request().resourceType())
      ? route.continue()
      : route.abort(),
  );
  await page.goto(new URL('#/assets', inject('programAddress')).href);
  const main = page.getByRole('main');
  await main.getByRole('heading', { name: "Can't load the page" }).waitFor();
  await expect
    .poll(() => main.getByRole('img').evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(0);
  expect(await page.evaluate(() => document.documentElement.scrollHeight <= innerHeight)).toBe(true);
  await main.getByRole('link', { name: 'Reload page' }).click();
  await page.getByText('invitation email').waitFor();
});
