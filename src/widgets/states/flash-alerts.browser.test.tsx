/*
 * Checks in a browser which stored messages `FlashAlerts` shows, which ones have to wait, and that
 * closing one leaves an open dialog alone. The tests put messages into the store with `showAlert`
 * and compare the screen with what `shown` finds.
 */
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, signInToFixture } from '#src/context/fixture-program';
import { showAlert } from '#src/store/flash-messages';
import { AppModal } from '../dialogs/app-modal';
import { FlashAlerts } from './flash-alerts';

const texts = ['first', 'second', 'third', 'fourth', 'refused', 'Edit', 'Done'];
/**
 * Keeps the order of `texts`, whatever the order on the screen.
 */
const shown = () =>
  texts.filter((text) => page.getByRole('listitem').filter({ hasText: text }).elements().length > 0);

test('of many messages the oldest show, the next one as soon as there is room, an error at once', async () => {
  signInToFixture();
  const onUserDismiss = vi.fn();
  for (const content of ['first', 'second', 'third', 'fourth']) {
    await showAlert({ content: [content], ttl: 0, onUserDismiss });
  }
  // These can't be closed, so they don't compete for the three places below. Only the older of the
  // two shows, `Edit`.
  for (const phrase of ['common.edit', 'common.done']) {
    await showAlert({ content: [{ phrase }], ttl: 0, dismissible: false });
  }
  await render(<FlashAlerts />, { wrapper: FixtureProgram });
  expect(shown()).toEqual(['first', 'second', 'third', 'Edit']);
  // The newest message stands first, so the last button closes `first`, the oldest.
  await page.getByRole('button', { name: 'Close' }).last().click();
  expect(onUserDismiss).toHaveBeenCalledOnce();
  await vi.waitFor(() => expect(shown()).toEqual(['second', 'third', 'fourth', 'Edit']));

  const { dismissAlert } = await showAlert({ content: ['refused'], alertType: 'error', ttl: 0 });
  // The error takes one of the three places at once, and `fourth`, the newest notice, has to wait
  // again until the error is gone.
  await vi.waitFor(() => expect(shown()).toEqual(['second', 'third', 'refused', 'Edit']));
  dismissAlert();
  await vi.waitFor(() => expect(shown()).toEqual(['second', 'third', 'fourth', 'Edit']));
});

test('a message is closed above a dialog, which stays open and keeps the focus', async () => {
  signInToFixture();
  await showAlert({ content: ['refused'], alertType: 'error', ttl: 0 });
  const onDismiss = vi.fn();
  const dialog = (
    <AppModal header="Rename" onDismiss={onDismiss}>
      <input />
    </AppModal>
  );
  await render([<FlashAlerts key="messages" />, <div key="dialog">{dialog}</div>], {
    wrapper: FixtureProgram,
  });
  // Puts the focus into the dialog, so that there is a place to give it back to. The next click
  // moves it to a button that vanishes with its message.
  await page.getByRole('textbox').click();
  await page.getByRole('status').getByRole('button', { name: 'Close' }).click();
  await expect.element(page.getByRole('textbox')).toHaveFocus();
  await vi.waitFor(() => expect(shown()).toEqual([]));
  expect(onDismiss).not.toHaveBeenCalled();
});
