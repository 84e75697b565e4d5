/*
 * Runs the guide in a browser on the fixture store, together with the flash messages, since these
 * carry the offers of the next step. Each test sets the guide's state through `start` and then
 * sends the success messages itself, without going through the dialogs that the buttons lead to.
 * What counts is the resulting address, focus, text and stored state.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { cleanup, render } from 'vitest-browser-react';
import { FixtureProgram, signInToFixture } from '#src/context/fixture-program';
import { getHistory } from '#src/routing/hash-history';
import { showContentAlert, showSuccess } from '#src/store/flash-messages';
import { type GettingStartedState, setGettingStartedState } from '#src/store/slices/user-settings';
import { setViewport } from '#src/store/slices/view';
import { FlashAlerts } from '#src/widgets/states/flash-alerts';
import { GettingStarted } from './getting-started';
import { guideInterruption } from './guide-interruption';
import { resetGettingStartedInfo } from './use-getting-started-info';

const commissioned = 'gateway.commissioning.successfully_commissioned';
const button = (name: string) => page.getByRole('button', { name, exact: true });

/**
 * Completed steps are kept in a shared state outside the store, so a new sign-in alone would leave
 * those of the test before. Replacing the address likewise drops the page and hash that it ended
 * on.
 */
async function start(state: GettingStartedState) {
  const store = signInToFixture();
  resetGettingStartedInfo();
  store.dispatch(setViewport({ width: 360, height: 740 }));
  store.dispatch(setGettingStartedState(state));
  getHistory().replace('/users');
  await render(
    <>
      <GettingStarted />
      <FlashAlerts />
    </>,
    { wrapper: FixtureProgram },
  );
  return { store, guideState: () => store.getState().userSettings.gettingStartedState };
}

test('each success offers the next step, and the paired sensor ends the guide', async () => {
  const { guideState } = await start('SHOW');
  await expect.element(button('Add gateway')).toHaveFocus();
  await button('Add gateway').click();
  expect(getHistory().location.hash).toBe('#addGateway');

  // The click has stored EXECUTE_STEP1; only in that state does this message get the button for
  // the asset.
  await showSuccess(commissioned, {}, 0);
  await button('Add asset').click();
  expect(getHistory().location.hash).toBe('#addAsset');

  // The next button takes the id from the argument `Asset`, which is how `pump` gets into the
  // address below.
  await showSuccess('asset.addSuccess', { name: 'Pump', Asset: { Id: 'pump' } }, 0);
  await button('Add position').click();
  expect(getHistory().location).toMatchObject({ pathname: '/assets/pump', hash: '#addPosition' });

  await showSuccess('sensor.commissioning.success_msg', {}, 0);
  await expect.element(page.getByText(/now monitors your asset/).first()).toBeVisible();
  expect(guideState()).toBe('DISMISSED');
});

test('taken up again, the guide goes on at the first open step', async () => {
  const { store } = await start('EXECUTE_STEP1');
  // The step is completed while the message is being made, so it stays completed although the
  // message is dismissed at once.
  (await showSuccess(commissioned, {}, 0)).dismissAlert();
  store.dispatch(setGettingStartedState('SHOW'));
  await expect.element(page.getByText('Completed')).toBeVisible();
  await expect.element(button('Add asset')).toHaveFocus();

  await button('Add position').click();
  await expect.element(page.getByText(/Select the asset/).first()).toBeVisible();
});

test('a page that a push has led to is not covered, neither by an open guide nor by one that comes later', async () => {
  const { store, guideState } = await start('SHOW');
  await expect.element(button('Add gateway')).toBeVisible();
  // Closes the open guide as dismissed and is then cleared again, which is why SHOW can bring the
  // guide back below.
  guideInterruption.set(true);
  await expect.element(button('Add gateway')).not.toBeInTheDocument();
  await expect.element(page.getByText(/re-visit "Getting Started"/).first()).toBeVisible();
  store.dispatch(setGettingStartedState('SHOW'));
  await expect.element(button('Add gateway')).toBeVisible();

  await cleanup();
  // Set before the guide is mounted, as when a push starts the app.
  guideInterruption.set(true);
  await start('SHOW');
  await expect.poll(guideState).toBe('DISMISSED');
});

// Three reasons for no offer: no step is under way, the message has more than one item, or the
// asset's success comes without its `Asset` argument.
test.each([
  ['DISMISSED', [{ phrase: commissioned }]],
  ['EXECUTE_STEP1', [{ phrase: commissioned }, 'More']],
  ['EXECUTE_STEP2', [{ phrase: 'asset.addSuccess' }]],
] as const)('in the state %s the message %j stays as it is', async (state, content) => {
  const { store } = await start(state);
  await showContentAlert([...content], 'success');
  expect(store.getState().alerts[0]?.content).toEqual(content);
});
