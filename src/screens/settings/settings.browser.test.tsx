/*
 * Runs the settings in a browser, both as a page and as a phone's dialog, with requests answered
 * by the tests. Every test calls start, which puts the store, the viewport and the address into a
 * known state and renders the chosen form. The tests then choose options as a user would and
 * compare the screen, the address and the stored settings. The language is shared by the whole
 * program, so tests that change it put it back at the end.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, fixtureHall, signInToFixture } from '#src/context/fixture-program';
import { switchLanguage } from '#src/i18n/set-up';
import { getHistory } from '#src/routing/hash-history';
import { answerRequests, loseConnection } from '#src/service/fixture-fetch';
import { setAccessRights } from '#src/store/slices/access-rights';
import { setBulkUserSettings } from '#src/store/slices/user-settings';
import { setViewport } from '#src/store/slices/view';
import { FlashAlerts } from '#src/widgets/states/flash-alerts';
import { SettingsModal } from './settings-modal';
import { SettingsPage } from './settings-page';

const history = getHistory();
const prompt = page.getByRole('dialog', { name: 'You have unsaved changes.' });
const button = (name: string) => page.getByRole('button', { name, exact: true });

/**
 * Every test begins with en-US, mm and celsius, the values against which a choice counts as a
 * change. The answers are spread last, so a test can replace the empty list of asset classes. The
 * dialog starts above another page, as it would on a phone.
 */
async function start(form: 'page' | 'dialog', answers = {}) {
  const store = signInToFixture();
  store.dispatch(setViewport(form === 'page' ? { width: 1280, height: 800 } : { width: 360, height: 740 }));
  store.dispatch(setBulkUserSettings({ language: 'en-US', lengthUnit: 'mm', temperatureUnit: 'celsius' }));
  answerRequests({ 'asset-class': () => ({ AssetClasses: [] }), ...answers });
  history.replace(form === 'page' ? '/settings' : '/users');
  const onDismiss = vi.fn();
  const settings =
    form === 'page' ? (
      <>
        <SettingsPage />
        <FlashAlerts />
      </>
    ) : (
      <SettingsModal onDismiss={onDismiss} />
    );
  await render(settings, { wrapper: FixtureProgram });
  return { store, onDismiss, unit: () => store.getState().userSettings.temperatureUnit };
}

async function choose(setting: string, option: string) {
  await page.getByLabelText(setting).click();
  // The text of an option can be on the page more than once, for instance in the select itself.
  // The last one is taken as that of the opened list.
  await page.getByText(option).last().click();
}

test('a choice that is taken back, or cancelled, leaves nothing to save', async () => {
  await start('page');
  await choose('Temperature unit', 'Fahrenheit');
  await expect.element(button('Save')).toBeEnabled();
  // Celsius is the stored value, so choosing it again leaves no difference and Save is disabled.
  await choose('Temperature unit', 'Celsius');
  await expect.element(button('Save')).toBeDisabled();

  await choose('Temperature unit', 'Fahrenheit');
  await button('Cancel').click();
  await expect.element(page.getByLabelText('Temperature unit')).toHaveTextContent('Celsius');
  // With nothing pending the change of page is not held back, so the path can be compared at once.
  history.push('/legal');
  expect(history.location.pathname).toBe('/legal');
});

test.each(['page', 'dialog'] as const)('on the %s a language is read out in itself', async (form) => {
  await start(form);
  await page.getByLabelText('Language').click();
  const name = page.getByText('Deutsch').last();
  await expect.element(name).toBeVisible();
  // The nearest ancestor with a lang attribute must carry the option's own language, not that of
  // the page around it.
  expect(name.element().closest('[lang]')).toHaveAttribute('lang', 'de');
});

test('all three settings are saved at once, and named in the new language', async () => {
  // Its texts are fetched before the test answers all requests itself.
  await switchLanguage('de');
  await switchLanguage('en-US');
  // Registered before the choices are made, so the language is put back even if a later step
  // fails.
  onTestFinished(() => switchLanguage('en-US'));
  const { store } = await start('page');
  await choose('Language', 'Deutsch');
  await choose('Vibration unit', 'Inch per second');
  await choose('Temperature unit', 'Fahrenheit');
  await button('Save').click();
  // The message comes after the switch, so it is worded in German, where the labels keep their
  // capitals within the sentence.
  await expect
    .element(page.getByText('Sprache, Schwingungseinheit und Temperatureinheit.').first())
    .toBeVisible();
  expect(store.getState().userSettings).toMatchObject({
    language: 'de',
    lengthUnit: 'inch',
    temperatureUnit: 'fahrenheit',
  });
});

test('a language whose texts do not arrive leaves the one on screen, and can be chosen again', async () => {
  // Read each time the file is requested, so setting it to true further down lets the second
  // attempt succeed within the same test.
  let hasReception = false;
  const french = { translation: { settings: { title: 'Paramètres' } } };
  const { store } = await start('page', { 'fr.json': () => (hasReception ? french : loseConnection()) });
  onTestFinished(() => switchLanguage('en-US'));
  await choose('Language', 'Français');
  await button('Save').click();
  await expect.element(page.getByText('check the language selected').first()).toBeVisible();
  // The failed choice is taken back on screen as well as kept out of the store, which is why
  // French can be chosen afresh below.
  await expect.element(page.getByLabelText('Language')).toHaveTextContent('English (US)');
  expect(store.getState().userSettings.language).toBe('en-US');

  hasReception = true;
  await choose('Language', 'Français');
  await button('Save').click();
  await expect.element(page.getByRole('heading', { name: 'Paramètres' })).toBeVisible();
});

test.each([
  ['Save', 'fahrenheit'],
  ['Continue without saving', 'celsius'],
])('leaving the page asks first, and "%s" goes on', async (answer, expected) => {
  const { unit } = await start('page');
  await choose('Temperature unit', 'Fahrenheit');
  // The push is held back by the pending change, and the answer then completes it. Both answers
  // reach /signout; only the stored unit differs.
  history.push('/signout');
  await prompt.getByRole('button', { name: answer }).click();
  expect([history.location.pathname, unit()]).toEqual(['/signout', expected]);
  // The form is rendered directly and not by a route, so it is still there to show that neither
  // answer leaves anything pending.
  await expect.element(button('Save')).toBeDisabled();
});

test("a phone's dialog lets the page change, but holds back the ways out of the program", async () => {
  const { onDismiss, unit } = await start('dialog');
  await choose('Temperature unit', 'Fahrenheit');
  // The first push passes. The second is held back and raises the prompt; closing that without an
  // answer keeps the address at /legal, as the last line confirms.
  history.push('/legal');
  history.push('/projects');
  await prompt.getByRole('button', { name: /Close/ }).click();

  await button('Back').click();
  // Back has only raised the prompt so far. The dialog is dismissed by the answer, and exactly
  // once.
  expect(onDismiss).not.toHaveBeenCalled();
  await button('Continue without saving').click();
  expect(onDismiss).toHaveBeenCalledOnce();
  expect([history.location.pathname, unit()]).toEqual(['/legal', 'celsius']);
});

test('who may change neither classes nor sites sees no asset classes', async () => {
  const { store } = await start('page');
  await expect.element(page.getByRole('table')).toBeVisible();
  // The rights are lowered while the page is open, so the table has to vanish without a new render
  // from the test. READ alone does not keep it.
  store.dispatch(
    setAccessRights({ currentLocationId: fixtureHall.Id, accessRights: { ASSET_CLASS: 'READ' } }),
  );
  await expect.element(page.getByRole('table')).not.toBeInTheDocument();
});
