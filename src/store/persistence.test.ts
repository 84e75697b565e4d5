import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { SavedProject } from '#src/model/project-identity';
import type { SecureStore } from '#src/platform/phone-shell';
import { beginSignIn, speakForAllTabs } from './session';
import { signOut, updateAuthIdentity } from './slices/identity';
import { setLoading } from './slices/loading';
import { updateProjectConfig } from './slices/project-config';
import { addProject, removeProject } from './slices/projects';
import { setRoles } from './slices/roles';
import { updateUserConfig } from './slices/user-config';
import { setBulkUserSettings } from './slices/user-settings';
import { pushFullscreenModal } from './slices/view';
// Each test starts it anew; read here, it doesn't use up the time of the first one.
import './store';

const project: SavedProject = {
  Name: 'Mill',
  UserConfig: { kelvraAccountId: '1', projectName: 'm', projectId: 'p', region: 'r', stage: 'mock' },
};
/**
 * A readonly tuple, which is why each dispatch passes a fresh copy, `[...roles]`.
 */
const roles = [{ Name: 'viewer', DisplayName: 'Viewer' }] as const;

/** The page's storage, with room for so many characters. */
function createStorage(capacity = Number.POSITIVE_INFINITY) {
  const entries = new Map<string, string>();
  const setItem = vi.fn((key: string, value: string) => {
    // The entry about to be replaced doesn't count: with room for 600, a text of 350 may replace
    // one of 300 beside another of 250, as 350 + 250 just fits. Keys are not counted.
    const others = [...entries].filter(([name]) => name !== key).map(([, text]) => text.length);
    if (others.reduce((sum, length) => sum + length, value.length) > capacity) {
      // Thrown before anything is set, so the old text under this key stays, as in a browser.
      throw new DOMException('', 'QuotaExceededError');
    }
    entries.set(key, value);
  });
  return {
    entries,
    setItem,
    getItem: (key: string) => entries.get(key) ?? null,
    removeItem: (key: string) => entries.delete(key),
    // A key that isn't there reads as null instead of failing in `JSON.parse`.
    read: (key: string) => JSON.parse(entries.get(key) ?? 'null'),
  };
}

function createPhone() {
  const entries = new Map<string, string>();
  // A missing key rejects instead of giving null, so whoever reads an empty phone has to cope with
  // a failure.
  const store = {
    get: vi.fn<SecureStore['get']>(async (key) => entries.get(key) ?? Promise.reject(new Error('missing'))),
    set: vi.fn<SecureStore['set']>(async (key, value) => void entries.set(key, value)),
    remove: vi.fn<SecureStore['remove']>(async (key) => void entries.delete(key)),
  };
  return {
    entries,
    store,
    shell: { platformId: 'ios', exec: () => {}, secureStorage: { open: async () => store } },
    read: (key: string) => JSON.parse(entries.get(key) ?? 'null'),
  };
}

/** Starts the program anew with what the last run left behind. */
async function start() {
  // Stores from earlier calls keep the modules they were made with. Without the reset the import
  // below would return the same store again, and no test could have a second tab or a restart.
  vi.resetModules();
  const { getStore } = await import('./store');
  // Both calls are made before either has finished: callers that come during the start must share
  // its store, not make one each.
  const [store, sameStore] = await Promise.all([getStore(), getStore()]);
  expect(sameStore).toBe(store);
  return store;
}

let storage: ReturnType<typeof createStorage>;

beforeEach(() => {
  // Nothing saved by one test may reach the next. Tests that call `start` repeatedly rely on this
  // one object staying in place between the calls.
  storage = createStorage();
  vi.stubGlobal('localStorage', storage);
  // Keeps expected complaints out of the test output, but still records them: the tests on damaged
  // data search the calls of `console.error`.
  for (const method of ['info', 'warn', 'error'] as const) vi.spyOn(console, method).mockReturnValue();
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

describe('a restart', () => {
  it('brings back what was saved, and forgets the rest', async () => {
    const { dispatch } = await start();
    dispatch(updateAuthIdentity({ sessionToken: 'secret' }));
    dispatch(addProject(project));
    dispatch(setRoles([...roles]));
    dispatch(setLoading(true));
    dispatch(pushFullscreenModal());
    // `loading` belongs to no persisted slice and so begins at 0. `view` is saved, but
    // `pickPersistedState` sets its counts of open dialogs back to 0.
    expect((await start()).getState()).toMatchObject({
      identity: { sessionToken: 'secret' },
      projects: [project],
      roles,
      loading: 0,
      view: { fullscreenModals: 0 },
    });
  });

  // The last column holds the user settings that can be rescued. Usable members outlive their
  // neighbours: of the four in the last row only `temperatureUnit` is kept.
  it.each([
    ['text that is no JSON', '{"identity":{"sessionToken":"secret"', {}],
    [
      'slices of another shape',
      '{"projects":{},"view":7,"userSettings":{"language":"de"}}',
      { language: 'de' },
    ],
    ['a list', '[]', {}],
    [
      'members of another kind',
      '{"projects":[null,{}],"userSettings":{"language":5,"lengthUnit":"ell","temperatureUnit":"celsius","measurementsRange":{}}}',
      { temperatureUnit: 'celsius' },
    ],
  ])('survives %s', async (_, damaged, userSettings) => {
    storage.entries.set('state', damaged);
    // The second record is intact, and must be read even if the first is beyond repair.
    storage.entries.set('cache', JSON.stringify({ roles }));
    const state = (await start()).getState();
    expect(state).toMatchObject({ projects: [], view: {}, roles });
    // Compared exactly, so that a rejected member such as the language 5 can't slip through. The
    // zoom levels come from the slice's initial value.
    expect(state.userSettings).toEqual({ measurementsChartZoomLevel: {}, ...userSettings });
    // The truncated text in the first case contains a token, which a message about the parse error
    // must not quote.
    expect(JSON.stringify(vi.mocked(console.error).mock.calls)).not.toContain('secret');
  });

  it('works where the page may not store anything', async () => {
    // Any use of it now throws a TypeError. The store catches that at each action and goes on in
    // memory.
    vi.stubGlobal('localStorage', undefined);
    const store = await start();
    store.dispatch(addProject(project));
    expect(store.getState().projects).toEqual([project]);
  });
});

describe('writing after an action', () => {
  it('turns a slice into text only when it has changed', async () => {
    const { dispatch } = await start();
    // `JSON.stringify` calls `toJSON` on whatever it turns into text, so the calls of this mock
    // count how often the slice is serialized.
    const toJSON = vi.fn(() => ({}));
    dispatch(updateProjectConfig({ projectStyle: Object.assign({ id: '' }, { toJSON }) }));
    storage.setItem.mockClear();
    dispatch(setLoading(true));
    expect(storage.setItem).not.toHaveBeenCalled();
    dispatch(addProject(project));
    // `projects` is among the device slices, so the `cache` record has no reason to be written.
    expect(storage.setItem.mock.calls.map(([key]) => key)).toEqual(['state']);
    // The one call stems from the first write. The second put the whole `state` record together
    // again, but took this slice's text from the map kept by `toJsonText`.
    expect(toJSON).toHaveBeenCalledOnce();
  });

  it('gives up the project data when the storage is full, and still saves the rest at once', async () => {
    const { dispatch } = await start();
    dispatch(updateAuthIdentity({ sessionToken: 'secret' }));
    // An empty storage replaces the first under the running store, which looks up the global at
    // each access. Only from here on is the room limited.
    storage = createStorage(600);
    vi.stubGlobal('localStorage', storage);
    dispatch(setRoles([{ Name: 'viewer', DisplayName: 'x'.repeat(200) }]));
    expect(storage.read('cache').roles).toHaveLength(1);
    // Both records now carry 200 characters of filler besides their other slices, more than 600
    // together. The write of `state` fails, `cache` is removed, and `state` is written again
    // within the same dispatch.
    dispatch(updateProjectConfig({ projectStyle: { id: 'x'.repeat(200) } }));
    expect(storage.read('state').projectConfig.projectStyle.id).toHaveLength(200);
    // This would fit again, but the cache stays off for as long as the store lives, as the last
    // line checks.
    dispatch(setRoles([]));
    dispatch(signOut());
    expect(storage.read('state').identity).toEqual({});
    expect(storage.entries.has('cache')).toBe(false);
  });
});

describe('a tab that has missed what another one did', () => {
  const anna = { sessionToken: 'of Anna', user: { Name: 'anna' } };
  const ben = { sessionToken: 'of Ben', user: { Name: 'ben' } };

  // `saved` tells which roles the cache holds in the end. Only after a renewal does the stale
  // tab's `setRoles` count, since the user is the same; otherwise it was meant for a session that
  // is over, and is dropped.
  it.each([
    { name: 'a sign-out', actions: [signOut()], identity: {}, saved: [] },
    { name: 'the next user', actions: [signOut(), updateAuthIdentity(ben)], identity: ben, saved: [] },
    {
      name: 'a renewal',
      actions: [updateAuthIdentity({ sessionToken: 'new' })],
      identity: { ...anna, sessionToken: 'new' },
      saved: roles,
    },
  ])('follows $name instead of undoing it', async ({ actions, identity, saved }) => {
    const first = await start();
    first.dispatch(updateAuthIdentity(anna));
    const stale = await start();
    for (const action of actions) first.dispatch(action);
    // The stale tab finds the news here, before the action is handled: it takes over the saved
    // session first, then passes the action on or drops it.
    stale.dispatch(setRoles([...roles]));
    // There is no more news by now, so this one goes through and writes the `state` record. An
    // identity that was still Anna's would be put back by that write.
    stale.dispatch(addProject(project));

    expect(stale.getState().identity).toEqual(identity);
    expect(storage.read('state').identity).toEqual(identity);
    expect(storage.read('cache').roles).toEqual(saved);
  });

  it('signs out nobody who has signed in there since', async () => {
    const first = await start();
    first.dispatch(updateAuthIdentity(anna));
    const stale = await start();
    for (const action of [signOut(), updateAuthIdentity(ben)]) first.dispatch(action);
    // Imported after the second `start`, so it belongs to the stale tab's modules. An import at
    // the top would act on a store that isn't part of this test.
    const { signOutAndRedirect } = await import('./sign-out-and-redirect');
    const push = vi.fn();
    await signOutAndRedirect({ history: { push } });
    // Anna's session, which was to be ended, has already given way to Ben's: nobody is signed out,
    // and the page stays where it is.
    expect(push).not.toHaveBeenCalled();
    expect(stale.getState().identity).toEqual(ben);
  });
});

describe('a tab that signs somebody in', () => {
  const anna = { sessionToken: 'of Anna', user: { Name: 'anna' } };
  const ben = { sessionToken: 'of Ben', user: { Name: 'ben' } };
  const quarry = { ...project.UserConfig, projectName: 'quarry' };

  /** Anna works in one tab, while another is on its way to another project. */
  async function startTwo() {
    const first = await start();
    first.dispatch(updateUserConfig(project.UserConfig));
    first.dispatch(updateAuthIdentity(anna));
    first.dispatch(setRoles([...roles]));
    // Starts from what the first has saved, and so within Anna's session, until the sign-in sets
    // it apart.
    const second = await start();
    second.dispatch(updateUserConfig(quarry));
    second.dispatch(beginSignIn());
    return { first, second };
  }

  it.each([
    { name: 'leaves', actions: [] },
    { name: 'is refused and starts again', actions: [signOut(), updateProjectConfig(null)] },
    { name: 'has a session that is still nobody’s', actions: [updateAuthIdentity({ sessionToken: 'new' })] },
  ])('leaves the work of the others alone when it $name', async ({ actions }) => {
    const { first, second } = await startTwo();
    // The list of projects is the one thing that a tab standing apart still saves while others are
    // signed in. It is written together with their session as read from the storage.
    second.dispatch(addProject(project));
    for (const action of actions) second.dispatch(action);
    // Makes the first tab look at the changed storage. `loading: 1` below shows that its action
    // was carried out, not dropped as after a change of session.
    first.dispatch(setLoading(true));
    expect(first.getState()).toMatchObject({ identity: anna, userConfig: project.UserConfig, loading: 1 });
    expect((await start()).getState()).toMatchObject({
      identity: anna,
      userConfig: project.UserConfig,
      projects: [project],
      roles,
    });
  });

  it('writes back nothing that it has read of the others, as that may be out of date', async () => {
    const { first, second } = await startTwo();
    first.dispatch(updateAuthIdentity({ sessionToken: 'renewed' }));
    // Forgets the writes of the setup and of the renewal, so that only those of the second tab
    // count.
    storage.setItem.mockClear();
    second.dispatch(setLoading(true));
    expect(storage.setItem).not.toHaveBeenCalled();
  });

  it('takes the others along once its user is known, whatever they did meanwhile', async () => {
    const { first, second } = await startTwo();
    second.dispatch(updateAuthIdentity({ sessionToken: ben.sessionToken }));
    first.dispatch(updateAuthIdentity({ sessionToken: 'renewed' }));
    second.dispatch(setRoles([]));
    // The renewal in the first tab is not adopted here: a tab that is signing in doesn't look for
    // news.
    expect(second.getState().identity).toEqual({ sessionToken: ben.sessionToken });

    // With a user the session is somebody's, and replaces Anna's in the shared record. That makes
    // the next action in the first tab, meant for Anna's session, void: the roles stay empty
    // everywhere.
    second.dispatch(updateAuthIdentity({ user: ben.user }));
    first.dispatch(setRoles([...roles]));
    for (const { getState } of [first, second, await start()]) {
      expect(getState()).toMatchObject({ identity: ben, userConfig: quarry, roles: [] });
    }
  });

  it('leaves those who sign out at their project', async () => {
    const { first, second } = await startTwo();
    const third = await start();
    first.dispatch(signOut());
    // Must follow the sign-out. With nobody left in the saved session, the second tab writes its
    // own state there, the quarry project included. The third then learns of the sign-out from a
    // record that names the wrong project, and has to keep its own.
    second.dispatch(updateProjectConfig({ projectStyle: { id: 'quarry' } }));
    for (const { dispatch, getState } of [first, third]) {
      dispatch(setLoading(true));
      expect(getState()).toMatchObject({ identity: {}, userConfig: project.UserConfig, projectConfig: null });
    }
  });

  it('goes on after a reload, which other tabs know nothing of', async () => {
    const ofTab = createStorage();
    vi.stubGlobal('sessionStorage', ofTab);
    const { first, second } = await startTwo();
    first.dispatch(setBulkUserSettings({ language: 'de' }));
    // Must precede the token: the tab's own copy is made when the identity changes, and takes the
    // settings as they are at that moment.
    second.dispatch(setBulkUserSettings({ language: 'fr' }));
    second.dispatch(updateAuthIdentity({ sessionToken: ben.sessionToken }));
    const reloaded = await start();
    const unfinished = {
      identity: { sessionToken: ben.sessionToken },
      userConfig: quarry,
      userSettings: { language: 'fr' },
      roles: [],
    };
    expect(reloaded.getState()).toMatchObject(unfinished);
    // Another tab has a session storage of its own, and so starts with what all share.
    vi.stubGlobal('sessionStorage', createStorage());
    expect((await start()).getState()).toMatchObject({ identity: anna, roles });

    vi.stubGlobal('sessionStorage', ofTab);
    const { dispatch } = await start();
    dispatch(updateAuthIdentity({ user: ben.user }));
    // Once the user is known the shared record holds this session, and the tab's own copy has to
    // go.
    expect(ofTab.entries.size).toBe(0);
    expect(storage.read('state')).toMatchObject({ identity: ben, userConfig: quarry });
  });

  it('goes on after a reload also when another tab has set out to do the same', async () => {
    const ofTab = createStorage();
    vi.stubGlobal('sessionStorage', ofTab);
    const { dispatch } = await start();
    for (const action of [beginSignIn(), updateAuthIdentity({ sessionToken: 'new' })]) dispatch(action);
    vi.stubGlobal('sessionStorage', createStorage());
    // Nobody is signed in, so this tab too writes its state to the shared record. The first one
    // can then rely only on its own storage for the token.
    (await start()).dispatch(updateUserConfig(quarry));
    vi.stubGlobal('sessionStorage', ofTab);
    expect((await start()).getState().identity).toEqual({ sessionToken: 'new' });
  });

  it.each([
    { tabs: 2, apart: 1, identity: anna },
    { tabs: 1, apart: 1, identity: {} },
    { tabs: 2, apart: 2, identity: {} },
  ])('leaves the saved session as $identity where $apart of $tabs sign in', async (tab) => {
    const { tabs, apart, identity } = tab;
    // One lock for each open tab, and one more for each that stands apart. With 2 and 1 somebody
    // still works in the saved session; with 1 and 1, or 2 and 2, nobody does, and it ends.
    const held = [...Array(tabs).fill({ name: 'open-tab' }), ...Array(apart).fill({ name: 'tab-apart' })];
    vi.stubGlobal('navigator', { locks: { query: async () => ({ held }) } });
    const { second } = await startTwo();
    const { endAbandonedSession } = await import('./other-tabs');
    await endAbandonedSession(second.dispatch);
    expect((await start()).getState().identity).toEqual(identity);
  });

  it('signs all out when its user does so before the name is known', async () => {
    const { first, second } = await startTwo();
    second.dispatch(updateAuthIdentity({ sessionToken: ben.sessionToken }));
    // The order matters: a sign-out alone would concern only this tab, as in the case of the
    // refused sign-in above.
    for (const action of [speakForAllTabs(), signOut()]) second.dispatch(action);
    first.dispatch(setLoading(true));
    for (const { getState } of [first, await start()]) expect(getState().identity).toEqual({});
  });
});

it('what one tab has saved outlasts the writes of another, which has missed it', async () => {
  const other = { ...project, Name: 'Mine', UserConfig: { ...project.UserConfig, projectName: 'o' } };
  const first = await start();
  first.dispatch(setBulkUserSettings({ language: 'de', lengthUnit: 'mm' }));
  first.dispatch(addProject(other));
  const stale = await start();
  // The first action after a start writes the record. That gives this tab a base against which its
  // later changes are told from what it has merely read.
  stale.dispatch(setLoading(true));

  first.dispatch(setBulkUserSettings({ language: 'fr' }));
  first.dispatch(removeProject(other));
  stale.dispatch(addProject(project));
  // This tab still has `de` in memory. Only the unit differs from what it wrote last, so `fr` must
  // survive in the storage.
  stale.dispatch(setBulkUserSettings({ lengthUnit: 'inch' }));
  // The same the other way round: the first tab still has `mm`, and a write for another slice must
  // not bring it back over `inch`.
  first.dispatch(updateProjectConfig({ projectStyle: { id: 'style' } }));
  expect((await start()).getState()).toMatchObject({
    userSettings: { language: 'fr', lengthUnit: 'inch' },
    projects: [project],
  });
});

describe('on a phone with secure storage', () => {
  let phone: ReturnType<typeof createPhone>;

  beforeEach(() => {
    phone = createPhone();
    vi.stubGlobal('phoneShell', phone.shell);
  });

  it('keeps the identity there and nowhere else', async () => {
    phone.entries.set('state', '{"identity":{"sessionToken":"secret"}}');
    const store = await start();
    expect(store.getState().identity.sessionToken).toBe('secret');
    store.dispatch(updateAuthIdentity({ sessionToken: 'renewed' }));
    expect(storage.read('state')).not.toHaveProperty('identity');
    // Writes to the phone are chained promises and end after the dispatch, hence the waiting;
    // `localStorage` can be checked at once.
    await vi.waitFor(() => expect(phone.read('state')).toEqual({ identity: { sessionToken: 'renewed' } }));
    store.dispatch(signOut());
    await vi.waitFor(() => expect(phone.read('state')).toEqual({ identity: {} }));
  });

  it('lets a sign-out hold that was made while it was locked', async () => {
    const signedIn = await start();
    signedIn.dispatch(updateAuthIdentity({ sessionToken: 'of Anna' }));
    // A start without the shell plays the part of the locked phone: the identity then goes to
    // `localStorage`.
    vi.stubGlobal('phoneShell', undefined);
    const locked = await start();
    locked.dispatch(updateAuthIdentity({ sessionToken: 'of Ben' }));
    locked.dispatch(signOut());

    vi.stubGlobal('phoneShell', phone.shell);
    const { getState, dispatch } = await start();
    expect(getState().identity).toEqual({});
    // Any action will do: the new store has written no identity yet, so the first one brings the
    // phone up to date.
    dispatch(setLoading(true));
    await vi.waitFor(() => expect(phone.read('state')).toEqual({ identity: {} }));
  });

  it.each([
    ['somebody else signed in', updateAuthIdentity({ sessionToken: 'of Ben' }), { sessionToken: 'of Ben' }],
    ['the project was left', updateUserConfig(project.UserConfig), {}],
  ])('does not bring back its session when %s while it was locked', async (_, action, identity) => {
    const signedIn = await start();
    signedIn.dispatch(updateAuthIdentity({ sessionToken: 'of Anna' }));
    vi.stubGlobal('phoneShell', undefined);
    const locked = await start();
    locked.dispatch(action);

    vi.stubGlobal('phoneShell', phone.shell);
    const { getState, dispatch } = await start();
    expect(getState().identity).toEqual(identity);
    dispatch(setLoading(true));
    await vi.waitFor(() => expect(phone.read('state')).toEqual({ identity }));
    expect(storage.read('state')).not.toHaveProperty('identity');
  });

  it('keeps the user signed in through a start while it was locked', async () => {
    const signedIn = await start();
    signedIn.dispatch(updateAuthIdentity({ sessionToken: 'of Anna' }));
    vi.stubGlobal('phoneShell', undefined);
    const locked = await start();
    // Unlike leaving the project or signing somebody in, neither this nor a sign-out with nobody
    // signed in may cost Anna the session that the phone still holds.
    locked.dispatch(addProject(project));
    // As a sign-in does that is begun anew.
    locked.dispatch(signOut());

    vi.stubGlobal('phoneShell', phone.shell);
    expect((await start()).getState()).toMatchObject({
      identity: { sessionToken: 'of Anna' },
      projects: [project],
    });
  });

  it('ends with the last identity, however long each write takes', async () => {
    const { dispatch } = await start();
    const write = phone.store.set.getMockImplementation();
    // Only the next write is slow. Were the writes not chained, the sign-out would overtake it,
    // and the token would land last and stay.
    phone.store.set.mockImplementationOnce(async (key, value) => {
      await new Promise((resolve) => setTimeout(resolve, 20));
      await write?.(key, value);
    });
    dispatch(updateAuthIdentity({ sessionToken: 'secret' }));
    dispatch(signOut());
    // The two dispatches account for two of the calls; the count began with the phone, before
    // `start`.
    await vi.waitFor(() => expect(phone.store.set).toHaveBeenCalledTimes(3));
    expect(phone.read('state')).toEqual({ identity: {} });
  });

  it('tries a failed write again with the next action', async () => {
    const { dispatch } = await start();
    phone.store.set.mockRejectedValueOnce(new Error('locked'));
    dispatch(signOut());
    // Lets the rejection arrive first. Only then is the identity marked as unwritten; until that
    // happens, an action with the same identity would write nothing.
    await new Promise((resolve) => setTimeout(resolve));
    expect(phone.read('state')).toBeNull();
    dispatch(setLoading(true));
    await vi.waitFor(() => expect(phone.read('state')).toEqual({ identity: {} }));
  });

  it('stays with the page when the phone refuses to write', async () => {
    // Set before the start, and for every write, so the store meets the refusal from the beginning
    // and keeps the identity in `localStorage`.
    phone.store.set.mockRejectedValue(new Error('no screen lock'));
    const { dispatch } = await start();
    dispatch(updateAuthIdentity({ sessionToken: 'secret' }));
    expect(storage.read('state').identity).toEqual({ sessionToken: 'secret' });
  });
});
