import { type Browser, type BrowserContextOptions, chromium, type Page, selectors } from 'playwright';
import { afterAll, beforeAll, onTestFinished } from 'vitest';
import { launchOptions } from '../scripts/chromium.mjs';
import { skipGreetings } from '../scripts/skip-greetings.mjs';
import { sampleProjects, toDemonstration } from '../simulators/common/sample-projects';

let browser: Browser;

beforeAll(async () => {
  selectors.setTestIdAttribute('data-cy');
  browser = await chromium.launch(launchOptions());
});
afterAll(() => browser.close());

/** Opens a page on a device that has seen the projects, the tour and the guide, so that no dialog greets it. */
export async function openPage(options?: BrowserContextOptions): Promise<Page> {
  const page = await openFreshPage(options);
  const known = [...sampleProjects, toDemonstration()].map(({ userConfig }) => userConfig);
  await skipGreetings(page.context(), known);
  return page;
}

/** Opens a page with an empty storage of its own, which goes away with the test. */
export async function openFreshPage(options?: BrowserContextOptions): Promise<Page> {
  const context = await browser.newContext(options);
  onTestFinished(() => context.close());
  return context.newPage();
}
