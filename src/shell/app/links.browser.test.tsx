import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import type { PhoneShell } from '../../platform/phone-shell';
import { getHistory } from '../../routing/hash-history';
import { updateUserConfig } from '../../store/slices/user-config';
import { getStore } from '../../store/store';
import { FixtureProgram, fixtureProject, signInToFixture } from '../context/fixture-program';
import { signInContext } from '../sign-in/sign-in-context';
import { useProjectLinks } from './project-links';
import { usePageLinks } from './use-page-links';

const store = await getStore();
const projectOf = () => store.getState().userConfig.projectName;
const linkTo = (projectName: string) =>
  `?${new URLSearchParams({ ...fixtureProject, projectName }).toString()}`;

beforeEach(() => {
  vi.spyOn(window, 'fetch').mockImplementation(async () => Response.json({}));
  signInContext.reason = 'auto';
  sessionStorage.clear();
  signInToFixture();
});
afterEach(() => vi.unstubAllGlobals());

function useLinks() {
  usePageLinks();
  return useProjectLinks();
}

/** A phone whose user answers the question with the given button. */
async function startOnPhone(chosenButton = 0) {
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

test.each([
  { link: linkTo('mill'), isAsked: false, project: 'mill', reason: 'auto' },
  { link: linkTo('mine'), button: 2, isAsked: true, project: 'mill', reason: 'auto' },
  { link: linkTo('mine'), button: 1, isAsked: true, project: 'mine', reason: 'project_switch' },
  { link: '?projectName=mine', button: 1, isAsked: false, project: 'mill', reason: 'auto' },
])(
  'a phone set up for "mill" that gets $link and button $button is set up for $project',
  async (situation) => {
    const { link, button, isAsked, project, reason } = situation;
    const { confirm, open } = await startOnPhone(button);
    await open(link);
    await vi.waitFor(() => expect([projectOf(), signInContext.reason]).toEqual([project, reason]));
    expect(confirm).toHaveBeenCalledTimes(Number(isAsked));
    expect(store.getState().identity.sessionToken).toBe(project === 'mill' ? 'token' : undefined);
  },
);

test('a link to a page opens it, unless it has a query', async () => {
  const { open } = await startOnPhone();
  await open('#/settings');
  expect(getHistory().location.pathname).toBe('/settings');
  await open('?code=1#/auth/sso');
  expect(getHistory().location.pathname).toBe('/settings');
});

test('the page of a browser is set up by its own link, before the project that the tab remembers', async () => {
  store.dispatch(updateUserConfig({ ...fixtureProject, projectName: '' }));
  const federationData = { userConfig: { ...fixtureProject, projectName: 'left' }, data: {} };
  sessionStorage.setItem('federationData', JSON.stringify(federationData));
  const pageAddress = window.location.href;
  window.history.replaceState(null, '', linkTo('linked'));
  const { unmount } = await renderHook(useProjectLinks, { wrapper: FixtureProgram });
  expect([projectOf(), signInContext.reason]).toEqual(['linked', 'link']);
  await unmount();

  window.history.replaceState(null, '', pageAddress);
  store.dispatch(updateUserConfig({ ...fixtureProject, projectName: '' }));
  await renderHook(useProjectLinks, { wrapper: FixtureProgram });
  expect(projectOf()).toBe('left');
});
