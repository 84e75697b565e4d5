/*
 * Checks the app context by rendering its hook inside the fixture's providers and then acting on
 * it from outside: through localStorage, spied browser properties, window events and dispatches to
 * the store. Two hooks rendered in one test play two tabs, since they share the storage but each
 * has a provider of its own. The store and i18next live as long as the file, so state must be
 * reset between tests, while a damaged or changed storage entry is tried out by rendering a fresh
 * context.
 */
import i18next from 'i18next';
import { beforeEach, expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { getHistory } from '#src/routing/hash-history';
import { defaultPreferences } from '#src/store/device-preferences';
import { showError } from '#src/store/flash-messages';
import { checkOtherTabs } from '#src/store/other-tabs';
import { setAssetFilter } from '#src/store/slices/assets';
import { signOut, updateAuthIdentity } from '#src/store/slices/identity';
import { updateUserConfig } from '#src/store/slices/user-config';
import { setMeasurementsRange } from '#src/store/slices/user-settings';
import { getStore } from '#src/store/store';
import { useAppContext } from './app-context';
import { FixtureProgram, fixtureProject, signInToFixture } from './fixture-program';
import { addOverlay, removeOverlay, setOverlayParameters, useCurrentOverlay } from './use-current-overlay';

const store = await getStore();
const renderContext = () => renderHook(useAppContext, { wrapper: FixtureProgram });

// Spies go first, so that the remaining steps meet the real storage and navigator again and not a
// setItem that still throws.
beforeEach(() => {
  vi.restoreAllMocks();
  localStorage.clear();
  signInToFixture();
  store.dispatch(signOut());
});

test('device preferences keep what was stored, and start anew when it is damaged', async () => {
  // The expected record spreads the defaults and lays these two over them, so stored values win
  // over defaults and a key such as "later" has to survive each save.
  localStorage.setItem('preferences', '{"navigationOpen":false,"later":1}');
  const { result, act } = await renderContext();
  const inAnotherTab = await renderContext();
  await act(() => inAnotherTab.result.current.savePreference({ hideProjectInfo: true }));
  // Both contexts were rendered before either saved. This save must build on what the other one
  // wrote; from its own older copy it would wipe out hideProjectInfo.
  await act(() => result.current.savePreference({ appInstallationId: 'x' }));
  expect(result.current.preferences).toEqual({
    ...defaultPreferences,
    navigationOpen: false,
    hideProjectInfo: true,
    later: 1,
    appInstallationId: 'x',
  });
  expect(JSON.parse(localStorage.getItem('preferences') ?? '')).toEqual(result.current.preferences);

  vi.spyOn(console, 'error').mockReturnValue();
  // The text breaks off inside a key, so JSON.parse throws on it.
  localStorage.setItem('preferences', '{"navigat');
  const restarted = await renderContext();
  expect(restarted.result.current.preferences).toEqual(defaultPreferences);
});

test('a preference that a full storage refuses holds all the same, and is stored when there is room', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const { result, act } = await renderContext();
  // The spy sits on the prototype because an assignment to localStorage.setItem would store an
  // entry of that name and replace nothing.
  const isFull = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('', 'QuotaExceededError');
  });
  await act(() => result.current.savePreference({ showGettingStartedDesktop: false }));
  await act(() => result.current.savePreference({ navigationOpen: false }));
  expect(result.current.preferences).toMatchObject({ showGettingStartedDesktop: false });
  isFull.mockRestore();
  // Only this save reaches the storage, yet the two refused ones must be in what it writes. A save
  // that wrote just its own change would lose them.
  await act(() => result.current.savePreference({ hideProjectInfo: true }));
  expect(JSON.parse(localStorage.getItem('preferences') ?? '')).toMatchObject({
    showGettingStartedDesktop: false,
    navigationOpen: false,
  });
});

test('while there is no network, one message says so', async () => {
  const isOnline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  const { result, act } = await renderContext();
  const alerts = () => store.getState().alerts.map(({ content, dismissible }) => [content, dismissible]);
  const noNetwork = [[{ phrase: 'errors.no_internet', args: {} }], false];
  await vi.waitFor(() => expect(alerts()).toEqual([noNetwork]));
  // The message is already there from the start without network, so this event must not add a
  // second one.
  await act(() => void window.dispatchEvent(new Event('offline')));
  expect(alerts()).toEqual([noNetwork]);

  // The property changes before the event goes out, so that both tell the same story to a handler
  // that reads navigator.onLine.
  isOnline.mockReturnValue(true);
  await act(() => void window.dispatchEvent(new Event('online')));
  expect(result.current.online).toBe(true);
  await vi.waitFor(() => expect(alerts()).toEqual([]));
});

// The region decides the units even where the language is the same: en-GB ends up with the en-US
// texts, but with celsius and mm.
test.each([
  { locale: 'en-US', expected: { language: 'en-US', temperatureUnit: 'fahrenheit', lengthUnit: 'inch' } },
  { locale: 'en-GB', expected: { language: 'en-US', temperatureUnit: 'celsius', lengthUnit: 'mm' } },
])('the first start of a device set to $locale takes its units', async ({ locale, expected }) => {
  vi.spyOn(navigator, 'language', 'get').mockReturnValue(locale);
  const { result } = await renderContext();
  expect(result.current.userPreferences).toEqual(expected);
  expect(store.getState().userSettings).toMatchObject(expected);
});

const otherProject = { ...fixtureProject, projectId: 'other' };

test.each([
  ['this page', () => store.dispatch(updateUserConfig(otherProject))],
  [
    'another tab',
    () => {
      // Writes what another tab would have left in the storage: the same user name under another
      // token, with another project and no user settings. checkOtherTabs then has to bring that
      // project into this store.
      const identity = { sessionToken: 'of Anna', user: { Name: 'anna' } };
      localStorage.setItem('state', JSON.stringify({ identity, userConfig: otherProject }));
      store.dispatch(checkOtherTabs());
    },
  ],
])('a project that %s opens begins with the language and the units of the device', async (_, open) => {
  vi.spyOn(navigator, 'language', 'get').mockReturnValue('en-US');
  const { result, act } = await renderContext();
  store.dispatch(updateAuthIdentity({ sessionToken: 'token', user: { Name: 'anna' } }));
  const chosen = { language: 'de', temperatureUnit: 'celsius', lengthUnit: 'mm' } as const;
  // The promise resolves when the save reports back, so the project is not opened while the chosen
  // settings are still on their way.
  await act(() => new Promise<void>((saved) => result.current.saveUserPreferences(chosen, saved)));
  await act(async () => open());
  expect(store.getState().userConfig).toEqual(otherProject);
  const ofDevice = { language: 'en-US', temperatureUnit: 'fahrenheit', lengthUnit: 'inch' };
  expect(store.getState().userSettings).toMatchObject(ofDevice);
  await expect.poll(() => result.current.userPreferences).toEqual(ofDevice);
});

test('a saved language counts as saved once its texts are there', async () => {
  const { result, act } = await renderContext();
  const events: string[] = [];
  i18next.on('languageChanged', (language) => events.push(language));
  const save = (settings: Parameters<typeof result.current.saveUserPreferences>[0]) =>
    act(async () => result.current.saveUserPreferences(settings, () => events.push('saved')));
  await save({ lengthUnit: 'mm' });
  await save({ language: 'de' });
  // The unit alone changes no language and gives just "saved". The second save must give "de"
  // before its own "saved"; the other order would mean that it reported back before the language
  // had changed.
  await act(() => vi.waitFor(() => expect(events).toEqual(['saved', 'de', 'saved'])));
  // i18next is shared by the tests of this file, so the language is put back for those that
  // follow.
  await save({ language: 'en-US' });
});

test('the device remembers the last 200 dismissed messages', async () => {
  localStorage.setItem('dismissedMessages', JSON.stringify(Array.from({ length: 200 }, (_, i) => `m${i}`)));
  const { result, act } = await renderContext();
  const inAnotherTab = await renderContext();
  await act(() => inAnotherTab.result.current.dontShowAnymore.dismiss('there'));
  await act(() => {
    result.current.dontShowAnymore.dismiss('m5');
    result.current.dontShowAnymore.dismiss('new');
  });
  const { isDismissed } = result.current.dontShowAnymore;
  // The list starts full with m0 to m199. "there" pushes out m0 and "new" pushes out m1, while m5
  // is in the list already and costs no place, so m2 is still remembered. The entry from the other
  // context must count too, though this one was rendered before it was written.
  expect(['m0', 'm1', 'm2', 'm5', 'there', 'new'].map(isDismissed)).toEqual([
    false,
    false,
    true,
    true,
    true,
    true,
  ]);
  expect(JSON.parse(localStorage.getItem('dismissedMessages') ?? '')).toHaveLength(200);

  vi.spyOn(console, 'error').mockReturnValue();
  localStorage.setItem('dismissedMessages', 'damaged');
  const restarted = await renderContext();
  // With an unreadable list every message counts as dismissed, even one that was never shown.
  expect(restarted.result.current.dontShowAnymore.isDismissed('never seen')).toBe(true);
});

test('a layer that goes from below leaves the one on top', async () => {
  const { result, act } = await renderHook(useCurrentOverlay);
  await act(() => {
    // Layers 1, 2 and 3 lie on each other, and only 3 has hideUI. Taking out 2 must leave 3 with
    // its parameter; once 3 goes as well, 1 comes up without it.
    for (const id of [1, 2, 3]) addOverlay(id);
    setOverlayParameters(3, { hideUI: true });
    removeOverlay(2);
  });
  expect(result.current).toEqual({ id: 3, hideUI: true });
  await act(() => removeOverlay(3));
  expect(result.current).toEqual({ id: 1 });
});

test('a new address, a filter, a chart’s range or a message leaves the context as it is', async () => {
  const { result, act } = await renderContext();
  const before = result.current;
  await act(async () => {
    getHistory().push('/assets?location-id=a');
    store.dispatch(setAssetFilter({ assetFilter: 'p' }));
    store.dispatch(setMeasurementsRange({ type: 'relative', amount: 1, unit: 'day' }));
    result.current.savePreference({ navigationOpen: true });
    await showError('errors.unexpected');
  });
  // Compares identity, not content. The provider makes a new value as soon as one member differs,
  // so each step above has to leave every member the same object, the preferences after
  // savePreference included.
  expect(result.current).toBe(before);
});

test('links into the phone app reach everyone who listens', async () => {
  let open: (address: string) => void = () => {};
  // Catches the listener that the context registers, so that the test can call it as the phone
  // would. The stub has to be in place before the context is rendered.
  const deepLinks = { onLink: (listener: typeof open) => (open = listener) };
  vi.stubGlobal('phoneShell', { platformId: 'android', exec() {}, deepLinks });
  const { result } = await renderContext();
  const { addDeepLinkListener, removeDeepLinkListener } = result.current.deepLinking;
  const heard: string[] = [];
  const first = (address: string) => heard.push(`first ${address}`);
  addDeepLinkListener(first);
  addDeepLinkListener((address) => heard.push(`second ${address}`));
  open('a');
  removeDeepLinkListener(first);
  open('b');
  expect(heard).toEqual(['first a', 'second a', 'second b']);
  vi.unstubAllGlobals();
});
