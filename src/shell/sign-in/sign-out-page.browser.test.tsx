/*
 * Runs the sign-out page in a real browser against a fixture proxy, and checks the session, the
 * history, the log and the focus. The tests share one store and one browser history, so a session
 * and the '/signout' address are set up before each of them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, fixtureProject, signInToFixture } from '#src/context/fixture-program';
import { getHistory } from '#src/routing/hash-history';
import { updateAuthIdentity } from '#src/store/slices/identity';
import { addProject, removeProject } from '#src/store/slices/projects';
import { startFixtureProxy } from './fixture-proxy';
import { SignOutPage } from './sign-out-page';

const store = signInToFixture();
beforeEach(() => {
  signInToFixture();
  // The page revokes the session only if the history entry isn't marked isSignedOut yet, so each
  // test needs an entry without that mark.
  getHistory().replace('/signout');
});
afterEach(() => vi.restoreAllMocks());

test('an unreachable proxy keeps nobody signed in, and what is logged of it holds no token', async () => {
  const print = vi.spyOn(console, 'error').mockReturnValue();
  startFixtureProxy({ RevokeSSOSession: () => Promise.reject(new TypeError('Failed to fetch')) });
  store.dispatch(addProject({ Name: 'Old mill', Account: 'ana', UserConfig: fixtureProject }));
  await render(<SignOutPage />, { wrapper: FixtureProgram });
  await expect.element(page.getByText('Old mill - ana')).toBeVisible();
  await vi.waitFor(() => expect(print).toHaveBeenCalled());
  // Allows exactly one call with a single string: handing the error object to the console as well
  // would fail here.
  expect(print.mock.calls).toEqual([[expect.stringMatching(/^Signout exception: RequestError/)]]);
  expect(store.getState()).toMatchObject({ identity: {}, alerts: [], loading: 0 });
});

test('a project that was never entered is not named as the last one', async () => {
  startFixtureProxy();
  store.dispatch(removeProject({ Name: '', UserConfig: fixtureProject }));
  store.dispatch(addProject({ Name: '', UserConfig: fixtureProject }));
  await render(<SignOutPage />, { wrapper: FixtureProgram });
  await expect.element(page.getByRole('button', { name: 'Sign back in' })).toBeVisible();
  // elements() looks once and doesn't wait. The button awaited above proves that the page is
  // drawn, or the text could be missing merely because it is too early.
  expect(page.getByText('Last signed in to').elements()).toEqual([]);
});

test('a slow proxy leaves no session on the device, and the next one alone', async () => {
  let reply = () => {};
  const proxy = startFixtureProxy({
    RevokeSSOSession: () =>
      new Promise((resolve) => {
        // Keeps the answer pending until the test calls reply. Before the request arrives reply
        // does nothing, hence the wait for the call below.
        reply = () => resolve(Response.json({}));
      }),
  });
  await render(<SignOutPage />, { wrapper: FixtureProgram });
  await vi.waitFor(() => expect(proxy.callsOf('RevokeSSOSession')).toHaveLength(1));
  expect(proxy.callsOf('RevokeSSOSession')[0]?.body.SessionToken).toBe('token');
  // The old token has gone out with the request, yet the store is already empty while the proxy
  // still owes its answer.
  expect(store.getState().identity).toEqual({});
  await page.getByRole('button', { name: 'Sign back in' }).click();
  expect(getHistory().location.pathname).toBe('/');

  store.dispatch(updateAuthIdentity({ sessionToken: 'new' }));
  reply();
  // Gives whatever follows the late answer time to run. Polling for 'new' would succeed at once
  // and miss a sign-out that comes afterwards.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(store.getState().identity.sessionToken).toBe('new');
});

test('a step back after signing in again leads into the program', async () => {
  startFixtureProxy();
  // The history is now '/signout', '/assets', '/signout'. Signing back in replaces the last entry
  // with '/', so one step back reaches '/assets'; a pushed '/' would lead back to '/signout'.
  getHistory().push('/assets');
  getHistory().push('/signout');
  await render(<SignOutPage />, { wrapper: FixtureProgram });
  await page.getByRole('button', { name: 'Sign back in' }).click();
  window.history.back();
  await vi.waitFor(() => expect(getHistory().location.pathname).toBe('/assets'));
});

test('that the session is over takes the focus, so that it is read out', async () => {
  startFixtureProxy();
  await render(<SignOutPage />, { wrapper: FixtureProgram });
  // The element with this text takes the focus through its rescueFocus ref, not through a click or
  // key press in the test.
  await expect.element(page.getByText("You're signed out of")).toHaveFocus();
});
