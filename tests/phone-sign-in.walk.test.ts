/*
 * Signs in on a simulated phone and checks where the session is kept, how the answer gets back
 * from an outside browser, and how a project is switched or entered again. Each test starts from a
 * new page at the phone's address, where enterLink names the project. The portal then appears in
 * an iframe, or for the project system-browser in a window of its own. waitForProgram marks the
 * end of signing in.
 */
import type { Page } from 'playwright';
import { beforeEach, expect, inject, test } from 'vitest';
import { sampleProjects } from '../simulators/common/sample-projects';
import { openPage } from './open-page';

const program = inject('programAddress').replace('localhost', 'phone.localhost');

let page: Page;

beforeEach(async () => {
  page = await openPage({ viewport: { width: 360, height: 740 }, hasTouch: true });
  await page.goto(program);
});

const button = (name: string | RegExp) => page.getByRole('button', { name });
const portal = () => page.frameLocator('iframe');
const waitForProgram = () => page.getByTestId('toggle-menu').waitFor();

function queryOf(projectId: string): string {
  // An unknown id gives no project, and spreading undefined adds nothing, so the result would be a
  // bare question mark.
  const project = sampleProjects.find(({ userConfig }) => userConfig.projectId === projectId);
  return `?${new URLSearchParams({ ...project?.userConfig })}`;
}

async function enterLink(projectId: string) {
  await button('enter the project link').tap();
  await page.getByRole('textbox').fill(queryOf(projectId));
  await button('Start').tap();
}

test('the session is kept where the phone keeps secrets, and nowhere else', async () => {
  await enterLink('norholm-works');
  await portal()
    .getByRole('button', { name: /^Technician Looks/ })
    .tap();
  await waitForProgram();
  await page.reload();
  await waitForProgram();
  const { local, secret } = await page.evaluate(async () => {
    const store = await window.phoneShell?.secureStorage?.open('quessel');
    return { local: localStorage.getItem('state'), secret: await store?.get('state') };
  });
  // Without a stored secret, identity is undefined and reading its token throws, so a session that
  // was never kept fails the test.
  expect(JSON.parse(secret ?? '{}').identity.sessionToken).toBeTruthy();
  expect(JSON.parse(local ?? '{}')).not.toHaveProperty('identity');
});

test('who comes back from the browser of the phone brings the answer along', async () => {
  await enterLink('system-browser');
  // What the phone's own browser would show stands in the simulator's panel as a link.
  await button('Phone').tap();
  // The popup is awaited from before the click, as it may open before the click returns.
  const [outside] = await Promise.all([
    page.waitForEvent('popup'),
    page.getByRole('link', { name: /\/simulated\/portal/ }).click(),
  ]);
  await outside.getByRole('button', { name: /^Technician Looks/ }).click();
  const answer = await outside.getByRole('textbox').inputValue();
  await button('Close').tap();
  // The answer is carried over by hand: read from a text box in the popup and typed into the page
  // that began signing in.
  await page.getByRole('textbox').fill(answer);
  await button('Finish signing in').tap();
  await waitForProgram();
});

test('a link to another project asks before it ends the session', async () => {
  await enterLink('norholm-works');
  await portal()
    .getByRole('button', { name: /^Technician Looks/ })
    .tap();
  await waitForProgram();
  await page.evaluate(
    (address) => window.phoneSimulator.openDeepLink(address),
    `https://plant.example/${queryOf('new-works')}`,
  );
  await page.getByText('Do you want to switch to the project "new-works"?').waitFor();
  // The number 1 is the answer that goes ahead, after which the portal of the other project
  // appears. It can be given only once the question is there, hence the wait before it.
  await page.evaluate(() => window.phoneSimulator.answerConfirm(1));
  await portal().getByRole('heading', { name: 'Sign in to New works' }).waitFor();
});

test('who has mistyped the link can enter another', async () => {
  await button('enter the project link').tap();
  // Replaces the name wherever it occurs in the query, so that the settings agree with one another
  // and are wrong together.
  await page.getByRole('textbox').fill(queryOf('norholm-works').replaceAll('norholm', 'norhlom'));
  await button('Start').tap();
  await button('Switch project').tap();
  await enterLink('norholm-works');
  await portal().getByRole('heading', { name: 'Sign in to Norholm works' }).waitFor();
});
