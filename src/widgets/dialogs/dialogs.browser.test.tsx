/*
 * Drives confirmation dialogs in a real browser, through a small component that opens one with a
 * button. The table of cases holds each request open, taps twice, releases the answer and then
 * checks the focus, the error handler and the flash messages. Two more tests cover the way out by
 * the escape key and a window that shrinks to a phone while a form is open. They all share one
 * store, so each sets the viewport before it renders.
 */
import { useState } from 'react';
import { flushSync } from 'react-dom';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, signInToFixture } from '#src/context/fixture-program';
import { signOut } from '#src/store/slices/identity';
import { setViewport } from '#src/store/slices/view';
import { getStore } from '#src/store/store';
import { ResponsiveModal } from './responsive-modal';
import { useConfirmRequest } from './use-confirm-request';

const store = await getStore();
const onError = vi.fn();
const flashes = () => store.getState().alerts.flatMap(({ content }) => content);

// Some cases sign out of the shared store, so the next test has to sign in again. The error spy is
// shared as well and would still hold earlier calls.
beforeEach(() => {
  signInToFixture();
  onError.mockClear();
});

/**
 * Holds the state that mounts the dialog. The request hook and the dialog's own dismissal both
 * close it by unmounting, so "closed" can be checked as "not in the document".
 */
function Pump({ doRequest }: { doRequest: () => Promise<unknown> }) {
  const [isOpen, setOpen] = useState(false);
  const { loading, onConfirm } = useConfirmRequest({
    request: { doRequest },
    successPhrase: 'common.done',
    onError,
    onDismiss: () => setOpen(false),
  });
  return (
    <>
      {/* Safari doesn't focus a button that is clicked. */}
      <button type="button" onMouseDown={(event) => event.preventDefault()} onClick={() => setOpen(true)}>
        Delete
      </button>
      {isOpen && (
        <ResponsiveModal
          header="Delete the pump?"
          cancelText="Keep it"
          confirmText="Yes"
          confirmLoading={loading}
          onConfirm={onConfirm}
          onDismiss={() => setOpen(false)}
        />
      )}
    </>
  );
}

const desktop = { width: 1280, height: 800 };
const phone = { width: 360, height: 740 };
const refusal = new Error('refused');

test.each([
  {
    layout: desktop,
    name: 'a success',
    outcome: () => Promise.resolve(),
    errors: [],
    texts: ['common.done'],
  },
  {
    layout: desktop,
    name: 'a failure',
    outcome: () => Promise.reject(refusal),
    errors: [[refusal]],
    texts: [],
  },
  {
    layout: desktop,
    name: 'a success that came after a sign-out',
    // The sign-out happens while the request is still open, so its success arrives with nobody
    // signed in: no flash message is expected.
    outcome: async () => void store.dispatch(signOut()),
    errors: [],
    texts: [],
  },
  {
    layout: desktop,
    name: 'a failure that came after a sign-out',
    async outcome() {
      store.dispatch(signOut());
      throw refusal;
    },
    errors: [],
    texts: [],
  },
  {
    layout: phone,
    name: 'a failure',
    outcome: () => Promise.reject(refusal),
    errors: [[refusal]],
    texts: [],
  },
  {
    layout: phone,
    name: 'a cancellation',
    // An aborted signal's default reason is an `AbortError`. The request rejects, yet neither the
    // error handler nor a message may tell of it.
    outcome: () => Promise.reject(AbortSignal.abort().reason),
    errors: [],
    texts: [],
  },
])(
  '$layout.width px: a dialog sends once and closes after $name',
  async ({ layout, outcome, errors, texts }) => {
    store.dispatch(setViewport(layout));
    // The promise runs its executor at once, so `answer` is the real resolver before anything is
    // rendered. Until it is called the request stays pending, which leaves time for the second
    // tap.
    let answer = () => {};
    const answered = new Promise<void>((resolve) => {
      answer = resolve;
    });
    const doRequest = vi.fn(() => answered.then(outcome));
    await render(<Pump doRequest={doRequest} />, { wrapper: FixtureProgram });
    const opener = page.getByRole('button', { name: 'Delete' });
    const dialog = page.getByRole('dialog', { name: 'Delete the pump?' });

    await opener.click();
    // The focus has to be inside the dialog first, or its return to the opener further down would
    // prove nothing.
    await vi.waitFor(() => expect(dialog.element().contains(document.activeElement)).toBe(true));
    await dialog.getByRole('button', { name: 'Yes' }).click();
    // By now the button is busy or disabled. `force` skips the wait for it to become clickable,
    // which would otherwise last until the timeout.
    await dialog.getByRole('button', { name: 'Yes' }).click({ force: true });
    await expect.element(dialog).toBeVisible();
    answer();

    await expect.element(dialog).not.toBeInTheDocument();
    await expect.element(opener).toHaveFocus();
    expect(doRequest).toHaveBeenCalledOnce();
    // Compares lists of arguments: `[[refusal]]` means one call with that error as its one
    // argument, and `[]` means no call.
    expect(onError.mock.calls).toEqual(errors);
    await vi.waitFor(() => expect(flashes()).toEqual(texts.map((phrase) => ({ phrase, args: {} }))));
  },
);

test('what opened a dialog can be clicked again as soon as a key has closed that', async () => {
  // What keeps a second tap away would stay for good.
  const animate = vi.spyOn(HTMLElement.prototype, 'animate').mockReturnValue({} as Animation);
  // The spy sits on the prototype that all elements share, so it would reach into later tests.
  onTestFinished(() => animate.mockRestore());
  store.dispatch(setViewport(desktop));
  await render(<Pump doRequest={vi.fn()} />, { wrapper: FixtureProgram });
  const opener = page.getByRole('button', { name: 'Delete' });
  await opener.click();
  await expect.element(page.getByRole('dialog')).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  // Asks the browser what lies on top at the button's centre: one at x = 100 that is 80 wide is
  // probed at x = 140. A transparent cover left over the page would be found here, though the
  // button looks free.
  const { x, y, width, height } = opener.element().getBoundingClientRect();
  expect(document.elementFromPoint(x + width / 2, y + height / 2)).toBe(opener.element());
});

test('a form keeps what was typed when the window takes the size of a phone, and closes into its layout', async () => {
  store.dispatch(setViewport(desktop));
  const { rerender } = await render(
    <ResponsiveModal>
      <input />
    </ResponsiveModal>,
    { wrapper: FixtureProgram },
  );
  await page.getByRole('textbox').fill('Winder');
  // `flushSync` applies what the new size changes before the field is read. The two layouts are
  // different components, so a switch while the dialog is open would mount a new, empty input.
  flushSync(() => store.dispatch(setViewport(phone)));
  await expect.element(page.getByRole('textbox')).toHaveValue('Winder');
  await rerender(null);
  // The phone's size was stored while the dialog was open, but its layout is awaited here, after
  // the dialog has gone.
  await expect.poll(() => store.getState().view.mobile).toBe(true);
});
