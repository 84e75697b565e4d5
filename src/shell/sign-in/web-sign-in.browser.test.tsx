/*
 * Drives the whole-page sign-in through SignInFlow in a browser, with the proxy's replies taken
 * from a fixture. The tests share one store, the session storage and the page's address, which the
 * hooks set back between them. A test that plays the return from the portal has to call
 * leaveForPortal and arriveWith before renderFlow, because the flow acts on the stored state and
 * the address as soon as it mounts. Results are read from the recorded proxy calls, the store, the
 * address and the screen.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, fixtureProject } from '#src/context/fixture-program';
import { ApiErrorType } from '#src/model/api-error';
import { parseUserConfig } from '#src/model/project-identity';
import { getHistory } from '#src/routing/hash-history';
import { setAccessRights } from '#src/store/slices/access-rights';
import { signOut } from '#src/store/slices/identity';
import { updateUserConfig } from '#src/store/slices/user-config';
import { getStore } from '#src/store/store';
import { writeFederationData, writeFederationState } from './federation-storage';
import { startFixtureProxy, startReplyWith } from './fixture-proxy';
import { SignInFlow } from './sign-in-flow';

const store = await getStore();
/**
 * Taken before any test rewrites the address, so that afterEach can return to the one the test
 * page was loaded from.
 */
const ownAddress = window.location.href;
/**
 * A locator searches anew at each use, so it can be made before anything is rendered.
 */
const program = page.getByText('The program');
const start = page.getByRole('button', { name: 'Start' });

beforeEach(() => {
  // A federation state of 'Redirecting' left by one test would make the next one go on with a
  // sign-in instead of starting its own.
  sessionStorage.clear();
  store.dispatch(updateUserConfig(fixtureProject));
  store.dispatch(signOut());
});
afterEach(() => {
  window.history.replaceState(null, '', ownAddress);
  // Without this the setItem that throws and the faked visibility would reach into later tests.
  vi.restoreAllMocks();
});

function renderFlow() {
  return render(
    <FixtureProgram>
      <SignInFlow projectSwitchDisplayed={false}>The program</SignInFlow>
    </FixtureProgram>,
  );
}

function arriveWith(answer: string) {
  window.history.replaceState(null, '', `/${answer}#/auth/sso`);
  // replaceState fires no event, so the router's history has to be moved to the same route by a
  // call of its own.
  getHistory().replace('/auth/sso');
}

/**
 * Stores the part of what start() leaves behind that the return depends on. 'Redirecting' makes an
 * answer count as asked for, and the stored userConfig decides which project it belongs to.
 */
function leaveForPortal(project = fixtureProject) {
  writeFederationState('Redirecting');
  writeFederationData({ userConfig: project, data: { Method: 'OIDC', CSRFToken: 'csrf' } });
}

test('a demonstration signs in without the portal and leaves its link behind', async () => {
  const proxy = startFixtureProxy();
  window.history.replaceState(null, '', '/?projectId=p-1#/assets');
  await renderFlow();
  await expect.element(program).toBeVisible();
  // Empty parameters show that the sign-in took the branch for the stage 'mock', which finishes
  // with {} in place of a portal's answer.
  expect(proxy.callsOf('FinishSSOFederation')[0]?.body.AuthParameters).toEqual({});
  // The address is cleared only after processAuthCode has resolved, when the program may already
  // be visible, hence the wait. Both the query and the old route are gone then: '' and '#/' give
  // '#/'.
  await vi.waitFor(() => expect(window.location.search + window.location.hash).toBe('#/'));
});

// The first case fails when the sign-in finishes, the other two when it starts. All have to end
// alike: a message, a disabled Start button and no session.
test.each([
  {
    name: 'a reply without a session',
    replies: { FinishSSOFederation: () => Response.json({}) },
    message: 'Could not sign-in to the Durvane Brenova service.',
  },
  {
    name: 'a project of another partner',
    replies: { StartSSOFederation: startReplyWith({ projectStyle: { id: 'other' } }) },
    message: 'not supported by the app',
  },
  {
    name: 'a project without a style',
    replies: { StartSSOFederation: startReplyWith({}) },
    message: 'not supported by the app',
  },
])('$name ends in its message and starts nothing by itself', async ({ replies, message }) => {
  const proxy = startFixtureProxy(replies);
  await renderFlow();
  await expect.element(page.getByRole('alert')).toHaveTextContent(message);
  await expect.element(start).toBeDisabled();
  // Exactly one call: the failure must not set off another start.
  expect(proxy.callsOf('StartSSOFederation')).toHaveLength(1);
  expect(store.getState().identity).toEqual({});
});

test('whom a link has led to no project can choose another', async () => {
  const refusal = { status: 404, headers: { 'x-orvanta-errortype': ApiErrorType.AP_RESOURCE_NOT_FOUND } };
  startFixtureProxy({ StartSSOFederation: () => Response.json({}, refusal) });
  await renderFlow();
  await expect.element(page.getByRole('alert')).toHaveTextContent('Could not find the project');
  await page.getByRole('button', { name: 'Choose another project' }).click();
  expect(getHistory().location.pathname).toBe('/projects');
});

test('a storage that takes nothing more ends the sign-in with a message', async () => {
  startFixtureProxy();
  // Replaced on the prototype, so that writing fails for both kinds of storage.
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('', 'QuotaExceededError');
  });
  await renderFlow();
  await expect.element(page.getByRole('alert')).toHaveTextContent('Could not sign-in');
});

test('a page that comes back from the portal signs in to the project for which it left', async () => {
  const proxy = startFixtureProxy();
  // Differs from the project in the store, so the return first switches the store to 'left-for'
  // and leaves the answer unused until the flow gets here again.
  leaveForPortal({ ...fixtureProject, projectId: 'left-for' });
  arriveWith('?code=c&state=s');
  await renderFlow();
  await expect.element(program).toBeVisible();
  // The array has to match in length too, so the answer was spent once, and on the right project.
  expect(proxy.callsOf('FinishSSOFederation').map(({ body }) => body)).toMatchObject([
    { ProjectId: 'left-for', AuthParameters: { code: 'c', state: 's' } },
  ]);
  expect(store.getState().userConfig.projectId).toBe('left-for');
  expect(proxy.callsOf('StartSSOFederation')).toEqual([]);
  expect(window.location.search + window.location.hash).toBe('#/');
  // With 'Redirecting' still stored, a reload would go on with a sign-in that is already over.
  expect(sessionStorage.getItem('federationState')).toBe('Initial');
});

test('until the proxy has answered, a reload finds the link of the project and begins again', async () => {
  // A promise that never settles holds the flow between its two calls of clearAddress, where the
  // query carries the project instead of the answer.
  startFixtureProxy({ FinishSSOFederation: () => new Promise(() => {}) });
  leaveForPortal();
  arriveWith('?code=c&state=s');
  await renderFlow();
  await vi.waitFor(() => expect(parseUserConfig(window.location.search)).toEqual(fixtureProject));
});

describe('in a tab that was opened in the background', () => {
  function turn(state: DocumentVisibilityState) {
    // The property is read-only, so its getter is faked; that fires no event, which therefore has
    // to be dispatched by hand.
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
  }

  test('a sign-in begins when that is first seen, and then goes on unseen', async () => {
    // Becomes the resolver of the pending reply once the proxy is asked to finish. Calling it
    // earlier would do nothing, so the test first waits for that request.
    let answer = (_: Response) => {};
    const proxy = startFixtureProxy({
      FinishSSOFederation: () => new Promise((resolve) => (answer = resolve)),
    });
    turn('hidden');
    await renderFlow();
    // That nothing happens can't be waited for, so a start gets 50 ms in which it would show.
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(proxy.callsOf('StartSSOFederation')).toEqual([]);
    turn('visible');
    await vi.waitFor(() => expect(proxy.callsOf('FinishSSOFederation')).toHaveLength(1));
    // Hidden and seen again while the reply is pending: if the flow followed the current
    // visibility instead of remembering the first sight, a second StartSSOFederation would follow.
    turn('hidden');
    turn('visible');
    answer(Response.json({ SessionToken: 'token' }));
    await expect.element(program).toBeVisible();
    expect(proxy.callsOf('StartSSOFederation')).toHaveLength(1);
  });

  test("the portal's answer is taken at once, as it expires", async () => {
    startFixtureProxy();
    // Only the start waits for the tab to be seen. The return from the portal doesn't look at
    // visibility, so this tab stays hidden to the end.
    turn('hidden');
    leaveForPortal();
    arriveWith('?code=c&state=s');
    await renderFlow();
    await expect.element(program).toBeVisible();
  });
});

test('a session begins without the rights that somebody else has left behind', async () => {
  startFixtureProxy();
  store.dispatch(setAccessRights({ currentLocationId: '//r', accessRights: { SITE: 'WRITE' } }));
  leaveForPortal();
  arriveWith('?code=c&state=s');
  await renderFlow();
  await expect.element(program).toBeVisible();
  expect(store.getState().accessRights).toEqual({});
});

// 'constructor' is a name that plain objects inherit, so a careless lookup of the message by error
// code would find something there. It has to count as an unknown code, which shows no alert.
test.each([
  { answer: '?error=access_denied', message: /^You don't have access/ },
  { answer: '?error=constructor', message: undefined },
])('the portal answers with $answer', async ({ answer, message }) => {
  const proxy = startFixtureProxy();
  leaveForPortal();
  arriveWith(answer);
  await renderFlow();
  await expect.element(start).toBeVisible();
  if (message) await expect.element(page.getByRole('alert')).toHaveTextContent(message);
  else expect(page.getByRole('alert').query()).toBeNull();
  expect(proxy.callsOf('FinishSSOFederation')).toEqual([]);
});

test('an answer that nobody asked for is only handed on to the app', async () => {
  const proxy = startFixtureProxy();
  // Without leaveForPortal the stored state isn't 'Redirecting', so the answer is taken for one
  // that belongs elsewhere. It has to stay whole in the link's query.
  arriveWith('?code=c&state=s');
  await renderFlow();
  const link = page.getByRole('link', { name: 'Return to the app' });
  await expect
    .element(link)
    .toHaveAttribute('href', expect.stringMatching(/\/\?code=c&state=s#\/auth\/sso\/redirect$/));
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(proxy.callsOf('StartSSOFederation')).toEqual([]);
});
