/*
 * Runs the link hooks against the fixture store, first on a stubbed phone and then in the page of
 * a browser. On the phone, `startOnPhone` catches the listener that the program registers, and the
 * tests feed addresses to it. Store, sign-in reason and session storage outlive a test, so each
 * test starts by resetting them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { FixtureProgram, fixtureProject, signInToFixture } from '#src/context/fixture-program';
import type { PhoneShell } from '#src/platform/phone-shell';
import { getHistory } from '#src/routing/hash-history';
import { answerRequests } from '#src/service/fixture-fetch';
import { updateUserConfig } from '#src/store/slices/user-config';
import { getStore } from '#src/store/store';
import { signInContext } from '../sign-in/sign-in-context';
import { usePageLinks } from './use-page-links';
import { useProjectLinks } from './use-project-links';

const store = await getStore();
const projectOf = () => store.getState().userConfig.projectName;
const linkTo = (projectName: string) =>
  `?${new URLSearchParams({ ...fixtureProject, projectName }).toString()}`;

beforeEach(() => {
  answerRequests({});
  signInContext.reason = 'auto';
  sessionStorage.clear();
  signInToFixture();
});
afterEach(() => vi.unstubAllGlobals());

/**
 * Both hooks listen at once, as they do in `App`, so every address reaches both and each must
 * ignore what belongs to the other.
 */
function useLinks() {
  usePageLinks();
  return useProjectLinks();
}

/** A phone whose user answers the question with the given button. */
async function startOnPhone(chosenButton = 0) {
  // Does nothing until the rendered program registers its listener, which then takes its place.
  let open: (address: string) => void = () => {};
  const confirm = vi.fn(async () => chosenButton);
  const shell: PhoneShell = {
    platformId: 'android',
    exec() {},
    dialogs: { confirm },
    deepLinks: { onLink: (listener) => (open = listener) },
  };
  vi.stubGlobal('phoneShell', shell);
  const { act } = await renderHook(useLinks, { wrapper: FixtureProgram });
  return { confirm, open: (address: string) => act(async () => open(`https://plant.example/${address}`)) };
}

// The dialog counts its buttons from 1: 1 is yes, 2 is no. Rows without a button expect no
// question, so their answer of 0 is never used.
test.each([
  { name: 'to its own project changes nothing', link: linkTo('mill'), isAsked: false, project: 'mill' },
  { name: 'that names no whole project, too', link: '?projectName=mine', isAsked: false, project: 'mill' },
  { name: 'to another project asks first', link: linkTo('mine'), button: 2, isAsked: true, project: 'mill' },
  { name: 'switches project after a yes', link: linkTo('mine'), button: 1, isAsked: true, project: 'mine' },
])('on a phone a link $name', async ({ link, button, isAsked, project }) => {
  const { confirm, open } = await startOnPhone(button);
  await open(link);
  await vi.waitFor(() => expect(projectOf()).toBe(project));
  expect(confirm).toHaveBeenCalledTimes(Number(isAsked));
  // Only a confirmed switch changes the sign-in reason and drops the session token; a refusal
  // leaves both as they were.
  const hasSwitched = project !== 'mill';
  expect(signInContext.reason).toBe(hasSwitched ? 'project_switch' : 'auto');
  expect(store.getState().identity.sessionToken).toBe(hasSwitched ? undefined : 'token');
});

test('a link to a page opens it, unless it has a query or would sign the user out', async () => {
  const { open } = await startOnPhone();
  await open('#/settings');
  expect(getHistory().location.pathname).toBe('/settings');
  // The query alone rules this address out, so the page stays at `/settings`.
  await open('?code=1#/auth/sso');
  expect(getHistory().location.pathname).toBe('/settings');
  // The part after the second `#` would pause the app. It is cut off, but the page before it still
  // opens.
  await open('#/assets#pauseApplication');
  expect(getHistory().location).toEqual({ pathname: '/assets', search: '', hash: '' });
  await open('#/signout/');
  expect(getHistory().location.pathname).toBe('/assets');
});

test('the page of a browser is set up by its own link, before the project that the tab remembers', async () => {
  // An empty project name makes the config invalid, which is what lets the hook turn to the tab's
  // stored project at all.
  store.dispatch(updateUserConfig({ ...fixtureProject, projectName: '' }));
  const federationData = { userConfig: { ...fixtureProject, projectName: 'left' }, data: {} };
  sessionStorage.setItem('federationData', JSON.stringify(federationData));
  const pageAddress = window.location.href;
  // Changes the address without loading the page anew; the hook reads it when it mounts.
  window.history.replaceState(null, '', linkTo('linked'));
  const { unmount } = await renderHook(useProjectLinks, { wrapper: FixtureProgram });
  expect([projectOf(), signInContext.reason]).toEqual(['linked', 'link']);
  // The hook reads the page's link once per mount, so the second half needs a fresh one.
  await unmount();

  window.history.replaceState(null, '', pageAddress);
  store.dispatch(updateUserConfig({ ...fixtureProject, projectName: '' }));
  await renderHook(useProjectLinks, { wrapper: FixtureProgram });
  expect(projectOf()).toBe('left');
});
