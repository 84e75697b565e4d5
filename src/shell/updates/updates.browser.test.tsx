/*
 * Tests the update check and its prompts in a real browser, with a faked answer for
 * static-config.json. Each test puts its policy into the shared publish variable before anything
 * asks for it. The prompt tests then sign in, build up a history, switch to fake timers and
 * render, so that an hour can pass at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProviders, signInToFixture } from '#src/context/fixture-program';
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import { getHistory } from '#src/routing/hash-history';
import { answerRequests, loseConnection } from '#src/service/fixture-fetch';
import { InAppUpdatePrompts } from './in-app-update-prompts';
import { checkForUpdate } from './update-check';

const hour = 3_600_000;
const prompt = (version: string) => page.getByRole('dialog', { name: `Version ${version} is available` });

/**
 * Read anew for each request, so a test can change the answer while the program runs.
 */
let publish: () => unknown;
const policy = (mandatory: string, recommended?: string) => () => ({
  updates: { browser: { mandatory, recommended } },
});

beforeEach(() => {
  localStorage.clear();
  // Compared as 1.0.9999. The mandatory 1.0.10000 below is later by number, though it would sort
  // earlier as text.
  window.vantorix = { overriddenAppVersion: '1.0.9999.0' };
  answerRequests({ 'static-config.json': () => publish() });
});
afterEach(() => {
  vi.useRealTimers();
});

function Page() {
  useAllowInAppUpdate();
  return <InAppUpdatePrompts />;
}

async function start() {
  signInToFixture();
  // Two entries, so that a Back that wasn't caught by the prompt would show as a move from /assets
  // to /legal.
  for (const address of ['/legal', '/assets']) getHistory().push(address);
  // The fake clock also runs along with real time, so code that waits on a timer still gets on
  // between the explicit jumps.
  vi.useFakeTimers({
    shouldAdvanceTime: true,
    toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
  });
  await render(<Page />, { wrapper: FixtureProviders });
}

test.each([
  ['a mandatory version', policy('1.0.10000', '1.1.0'), { newVersion: '1.0.10000', isMandatory: true }],
  ['a recommended version', policy('1.0.9999', '1.1.0'), { newVersion: '1.1.0', isMandatory: false }],
  ['the running version', policy('1.0.0', '1.0.9999'), undefined],
  ['only phones', () => ({ updates: { android: { mandatory: '2.0.0', recommended: '2.0.0' } } }), undefined],
])('the check of a file that names %s', async (_, file, offer) => {
  publish = file;
  expect(await checkForUpdate('mock')).toEqual(offer);
});

test('half a policy is a failure, but a custom build never asks', async () => {
  publish = policy('2.0.0');
  await expect(checkForUpdate('mock')).rejects.toThrow('lacks a version');
  // The half policy is still published, so undefined instead of a rejection shows that the check
  // ended before reading it.
  window.vantorix = { overriddenAppVersion: '1.0.0.0' };
  expect(await checkForUpdate('mock')).toBeUndefined();
});

test('a declined version keeps quiet until a newer one is recommended, and waits for an open dialog', async () => {
  publish = policy('1.0.0', '1.1.0');
  await start();
  await expect.element(prompt('1.1.0')).toBeVisible();
  window.history.back();
  await expect.element(prompt('1.1.0')).not.toBeInTheDocument();

  publish = policy('1.0.0', '1.2.0');
  // The next hourly check finds 1.2.0, which is later than the declined 1.1.0.
  await vi.advanceTimersByTimeAsync(hour);
  await expect.element(prompt('1.2.0')).toBeVisible();
  expect(getHistory().location.pathname).toBe('/assets');
  // The address alone makes the prompt give way; Page renders no other dialog.
  getHistory().push('/assets#addAsset');
  await expect.element(prompt('1.2.0')).not.toBeInTheDocument();
});

test('a mandatory update is only put off, and comes back even without a network', async () => {
  publish = policy('2.0.0', '2.0.0');
  await start();
  await expect.element(prompt('2.0.0')).toBeVisible();
  // Escape must leave the prompt open, or the click on its close button would find nothing.
  await userEvent.keyboard('{Escape}');
  await prompt('2.0.0').getByRole('button', { name: /Close/ }).click();
  await expect.element(prompt('2.0.0')).not.toBeInTheDocument();

  // The hourly check now fails, which leaves the last offer in place; the end of the delay then
  // shows it again.
  publish = loseConnection;
  await vi.advanceTimersByTimeAsync(hour);
  await expect.element(prompt('2.0.0')).toBeVisible();
});
