/*
 * Runs the scan field against a fake phone shell whose camera the tests steer. `renderOnPhone`
 * installs the shell as a global and returns `scan`, which settles the pending promise with a
 * text. The tests take a scan to its various ends: a code, Cancel, Back, leaving the page, a
 * refused camera. The calls of `release` are counted where it matters that the camera is given
 * back.
 */
import { useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, signInToFixture } from '#src/context/fixture-program';
import type { PhoneShell } from '#src/platform/phone-shell';
import { getHistory } from '#src/routing/hash-history';
import { getStore } from '#src/store/store';
import { QrCodeInput } from './qr-code-input';

const store = await getStore();
const button = page.getByRole('button', { name: 'Scan QR Code' });
const field = page.getByRole('textbox');
const refusals = () => store.getState().alerts.filter(({ alertType }) => alertType === 'warning');

// Without this the last test would still find `phoneShell` and show the button.
afterEach(() => vi.unstubAllGlobals());

/**
 * Holds the value, since the input is controlled: a scanned text would otherwise be reported but
 * never appear.
 */
function Field() {
  const [value, setValue] = useState('');
  return <QrCodeInput ariaLabel="Number" value={value} onChange={setValue} />;
}

async function renderOnPhone(camera: 'allowed' | 'denied') {
  signInToFixture();
  const status = { authorized: camera === 'allowed', denied: camera === 'denied', canOpenSettings: true };
  // Keeps the `resolve` of the latest scan. Until a scan begins it does nothing, and calling it
  // again after the promise has settled has no effect.
  let answer: (text?: string) => void = () => {};
  const qrScanner = {
    getStatus: async () => status,
    prepare: async () => {
      if (status.authorized) return status;
      // The button recognises a refusal by the name of the error, so this name has to match the
      // one it compares with.
      throw Object.assign(new Error('refused'), { name: 'CAMERA_ACCESS_DENIED' });
    },
    openSettings: vi.fn(),
    show: async () => {},
    scan: () => new Promise<string | undefined>((resolve) => (answer = resolve)),
    // Settles the scan without a text, which the button takes as cancelled.
    stop: () => answer(),
    release: vi.fn(),
  };
  const shell: PhoneShell = { platformId: 'android', exec() {}, qrScanner, dialogs: { confirm: vi.fn() } };
  vi.stubGlobal('phoneShell', shell);
  const screen = await render(<Field />, { wrapper: FixtureProgram });
  // `answer` is looked up at the time of the call; returned directly, it would still be the empty
  // function from before the first scan.
  return { ...screen, qrScanner, scan: (text: string) => answer(text) };
}

test('a scanned code stands in the field as if typed, and the camera is free again', async () => {
  const { scan, qrScanner } = await renderOnPhone('allowed');
  await button.click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect.element(button).toBeEnabled();
  await button.click();
  await expect.element(page.getByText('Point your camera at the QR code.')).toBeVisible();
  scan('QG-4711');
  await expect.element(field).toHaveValue('QG-4711');
  // Once for the cancelled scan and once for the one that read a code.
  expect(qrScanner.release).toHaveBeenCalledTimes(2);
});

test('Back ends the scan, and leaves the form that it is for', async () => {
  // The fragment stands for an open form. The scan is not in the address, so Back must end it
  // without taking the fragment away.
  getHistory().push('/assets#addPosition');
  const { qrScanner } = await renderOnPhone('allowed');
  await button.click();
  await expect.element(page.getByText('Point your camera at the QR code.')).toBeVisible();
  window.history.back();
  await expect.element(button).toBeEnabled();
  expect(qrScanner.release).toHaveBeenCalledOnce();
  expect(getHistory().location.hash).toBe('#addPosition');
});

test('leaving the page ends the scan', async () => {
  const { unmount, qrScanner } = await renderOnPhone('allowed');
  await button.click();
  await expect.element(page.getByText('Point your camera at the QR code.')).toBeVisible();
  await unmount();
  await vi.waitFor(() => expect(qrScanner.release).toHaveBeenCalledOnce());
});

test('a refused camera is only spoken of after a press, and for as long as the field is there', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const { unmount } = await renderOnPhone('denied');
  // `alertOnClickOnly` holds the warning back until the press below.
  expect(refusals()).toEqual([]);
  await button.click();
  await vi.waitFor(() => expect(refusals()).toHaveLength(1));
  await unmount();
  // The alert is dismissed through a promise, so it goes a moment after the field.
  await vi.waitFor(() => expect(refusals()).toEqual([]));
});

test('in a browser there is only the field', async () => {
  await render(<Field />, { wrapper: FixtureProgram });
  await expect.element(field).toBeVisible();
  await expect.element(button).not.toBeInTheDocument();
});
