/*
 * Walks through signing in and out in a browser: at the portal, in a demonstration without one, in
 * several tabs at once, and where the program or the project fails. Each test starts with a new
 * page, which the helpers reach through a shared variable, so they act on the first tab only and
 * other tabs are handled by name. The token in the browser's storage is the measure of whether a
 * session exists. After each test, that token is looked for in all that was logged or requested.
 */
import type { Page } from 'playwright';
import { beforeEach, expect, inject, test } from 'vitest';
import { sampleProjects, toDemonstration } from '../simulators/common/sample-projects';
import { openPage } from './open-page';
import { expireSession } from './sign-in';

const program = inject('programAddress');

let page: Page;
/** All that others could see of a session: what is logged, and the addresses that the browser asks for. */
let traces: string[];

beforeEach(async () => {
  page = await openPage();
  traces = [];
  page.on('console', (message) => traces.push(message.text()));
  page.on('request', (request) => traces.push(request.url()));
  // Vitest runs the returned function after the test. Only a token that is still stored then can
  // be checked, so a test that ends signed out passes here without a search.
  return async () => {
    const token = await readToken();
    if (token) expect(traces.filter((trace) => trace.includes(token))).toEqual([]);
  };
});

/**
 * Puts the project's whole configuration into the query. An unknown id gives a link without any,
 * so the tests make the link to a missing project by replacing the id in a valid one.
 */
function linkTo(projectId: string): string {
  const projects = [toDemonstration(), ...sampleProjects].map(({ userConfig }) => userConfig);
  const project = projects.find((candidate) => candidate.projectId === projectId);
  return `${program}/?${new URLSearchParams({ ...project })}`;
}

/**
 * Reads the state as the program stored it in the page that is open. It gives undefined both when
 * nothing is stored and when the stored state has no session.
 */
const readToken = (): Promise<string | undefined> =>
  page.evaluate(() => JSON.parse(localStorage.getItem('state') ?? '{}').identity?.sessionToken);

/** The menu shows who is signed in. */
const userMenu = () => page.locator('[data-cy=header-user-dropdown-menu] button').first();
/** At the portal. */
async function signInAs(name: string) {
  // The button's name starts with the person's, followed by a space and a capital letter, so the
  // name alone wouldn't match exactly.
  await button(new RegExp(`^${name} [A-Z]`)).click();
  await userMenu().waitFor();
}

const button = (name: string | RegExp) => page.getByRole('button', { name });

test('a demonstration needs no portal; who signs out gets back in with one click', async () => {
  await page.goto(linkTo(toDemonstration().userConfig.projectId));
  await userMenu().click();
  await button('Sign out').click();
  await page.getByText("You're signed out of").waitFor();
  // Polled, because the page may say so before the stored state has been written.
  await expect.poll(readToken).toBeUndefined();
  await page.reload();
  await button('Sign back in').click();
  await userMenu().waitFor();
});

test('a sign-out page that the browser loads again leaves the session of another tab alone', async () => {
  await page.goto(linkTo(toDemonstration().userConfig.projectId));
  await userMenu().click();
  await button('Sign out').click();
  await button('Sign back in').waitFor();
  // Leaves the sign-out page in the history, so that going back can bring it up again after the
  // other tab has signed in.
  await page.goto('about:blank');
  const otherTab = await page.context().newPage();
  await otherTab.goto(program);
  await otherTab.getByTestId('header-user-dropdown-menu').waitFor();

  await page.goBack();
  await userMenu().waitFor();
  await otherTab.getByTestId('header-user-dropdown-menu').waitFor();
  // The token must have survived the return to the sign-out page; the menus alone could be showing
  // an older state.
  expect(await readToken()).toBeTruthy();
});

test('the portal may refuse, and lets in who tries again; the session outlasts a reload', async () => {
  await page.goto(linkTo('norholm-works'));
  await button('Deny').click();
  await page.getByRole('alert').getByText("You don't have access").waitFor();
  await button('Start').click();
  await signInAs('Technician');
  // Once signed in, the configuration is gone from the address, so the reload that follows has to
  // find the project and the session in what was stored.
  expect(new URL(page.url()).search).toBe('');
  await page.reload();
  await userMenu().waitFor();
});

test('a session that has ended elsewhere can be begun anew, and a link leads to another project', async () => {
  await page.goto(linkTo('norholm-works'));
  await signInAs('Viewer');
  // Read while the program's page is still open, because the blank page has no access to its
  // storage.
  const token = await readToken();
  // Away meanwhile: a request still under way would meet the end first, and sign out while the page reloads.
  await page.goto('about:blank');
  // Only the proxy knows of the end. The browser still holds the token and finds out when the
  // program is opened again.
  await expireSession(page, token);
  await page.goto(program);
  await button('Sign back in').click();
  await signInAs('Viewer');

  await page.goto(linkTo('new-works'));
  await page.getByRole('heading', { name: 'Sign in to New works' }).waitFor();
  await signInAs('Reliability manager');
});

test('when the program fails, its page says so and leads back in', async () => {
  // The build chooses the names of what a script exports, so each of them stands for something that can't be shown.
  const broken = `const broken = new Proxy(() => { throw new Error('Broken') }, {
    get: (_, key) => key === 'then' ? undefined : broken,
  })`;
  // Replaces the script of the signed-in program by one that exports the same names but throws as
  // soon as an export is called. The proxy answers 'then' with undefined, since otherwise awaiting
  // it would take it for a promise.
  await page.route('**/signed-in-program*.js', async (route) => {
    const script = await (await route.fetch()).text();
    // Only the last export list is kept, with each local name exchanged: "export{a as b,c as d}"
    // becomes "export{broken as b,broken as d}". The importing scripts still find the names they
    // ask for.
    const exported = script.slice(script.lastIndexOf('export{')).replace(/[\w$]+ as /g, 'broken as ');
    await route.fulfill({ contentType: 'text/javascript', body: `${broken};${exported}` });
  });
  await page.goto(linkTo(toDemonstration().userConfig.projectId));
  await page.getByText("Can't load the page").waitFor();
  // The reload must get the real script, or it would end on the same error page.
  await page.unroute('**/signed-in-program*.js');
  await page.getByRole('link', { name: 'Reload page' }).click();
  await userMenu().waitFor();
});

test.each([
  ['other-style', 'not supported by the app'],
  ['broken-configuration', 'Invalid project configuration'],
  ['locked-key', 'key configured for this project is not usable'],
])('the project "%s" tells why nobody can sign in', async (projectId, message) => {
  await page.goto(linkTo(projectId));
  await page.getByRole('alert').getByText(message).waitFor();
  // A refused configuration must not leave a session behind either.
  expect(await readToken()).toBeUndefined();
});

test('what one tab signs out or signs in holds for all', async () => {
  await page.goto(linkTo('norholm-works'));
  await signInAs('Technician');
  const otherTab = await page.context().newPage();
  await otherTab.goto(program);
  const otherMenu = otherTab.getByTestId('header-user-dropdown-menu');
  // Waits until the other tab shows the person, so that the later change is seen to come from the
  // sign-out and not from its first loading.
  await otherMenu.getByText('Technician').waitFor();

  await userMenu().click();
  await button('Sign out').click();
  await otherTab.getByText("You're signed out of").waitFor();
  await otherTab.setViewportSize({ width: 1200, height: 700 });
  expect(await readToken()).toBeUndefined();

  await button('Sign back in').click();
  await signInAs('Viewer');
  await otherMenu.getByText('Viewer').waitFor();
});

test('a link to a project that is gone costs nobody their session, and a sign-in ends it', async () => {
  await page.goto(linkTo('norholm-works'));
  await signInAs('Viewer');
  // Makes sure of the person before leaving, since the same name has to be there after the failed
  // link.
  await userMenu().getByText('Viewer').waitFor();
  await page.goto(linkTo('norholm-works').replaceAll('norholm-works', 'old-works'));
  await page.getByRole('alert').getByText('Could not find the project').waitFor();
  await page.goto(program);
  await userMenu().getByText('Viewer').waitFor();

  await page.goto(linkTo('new-works'));
  // The portal being shown means that the new project's sign-in has begun, which is the moment at
  // which the old session has to be gone.
  await button('Deny').waitFor();
  expect(await readToken()).toBeUndefined();
});

test('whom the project refuses is back with the person of the other tab, and with nobody once that works no more', async () => {
  await page.goto(linkTo('norholm-works'));
  await signInAs('Viewer');
  const otherTab = await page.context().newPage();
  await otherTab.goto(program);
  await otherTab.getByTestId('header-user-dropdown-menu').getByText('Viewer').waitFor();
  // Signs in to another project as someone whom it turns away, and accepts the message. The test
  // does this twice, and only the other tab differs between the two.
  async function getRefused() {
    await page.goto(linkTo('new-works'));
    await button(/^Trainee/).click();
    await button('OK').click();
  }

  await getRefused();
  await userMenu().getByText('Viewer').waitFor();
  // It stays open, but the session doesn't live there.
  await otherTab.goto(linkTo('norholm-works').replaceAll('norholm-works', 'old-works'));
  await otherTab.getByRole('alert').getByText('Could not find the project').waitFor();
  // This time the other tab shows a project that couldn't be found, so there is no working session
  // to return to.
  await getRefused();
  await page.getByText("You're signed out of").waitFor();
  // Being signed out has to last beyond the page that first said so.
  await page.reload();
  await page.getByText("You're signed out of").waitFor();
  expect(await readToken()).toBeUndefined();
});
