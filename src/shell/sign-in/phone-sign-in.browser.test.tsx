import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, fixtureProject } from '#src/context/fixture-program';
import { buildSettings, webAppBaseUrl } from '#src/model/build-settings';
import type { InAppBrowserFacility, PhoneShell } from '#src/platform/phone-shell';
import { signOut } from '#src/store/slices/identity';
import { updateUserConfig } from '#src/store/slices/user-config';
import { getStore } from '#src/store/store';
import { startFixtureProxy, startReplyWith } from './fixture-proxy';
import { SignInFlow } from './sign-in-flow';

const store = await getStore();
/**
 * Query first and hash last, as parseAuthResponse expects it; a base address goes in front.
 */
const answer = '?code=c&state=s#/auth/sso';
const program = page.getByText('The program');

/**
 * The listener that the program registers for links; calling it is the phone handing a link to the
 * app.
 */
let openLink: (address: string) => void;
let opened: {
  address: string;
  target: string;
  report: (type: string, url?: string) => void;
  isOpen: boolean;
}[];

/**
 * Records each browser that the program opens. The listeners are kept by event type, so that a
 * test can send any event to just those that asked for it.
 */
const open: InAppBrowserFacility['open'] = (address, target) => {
  const listeners: [string, (event: { url: string }) => void][] = [];
  const report = (type: string, url = '') => {
    for (const [heard, listener] of listeners) if (heard === type) listener({ url });
  };
  const browser = { address, target, report, isOpen: true };
  opened.push(browser);
  return {
    addEventListener: (type, listener) => listeners.push([type, listener]),
    close() {
      browser.isOpen = false;
      // Closing by the program sends the same event as closing by the user, so the program has to
      // tell the two apart.
      report('exit');
    },
  };
};

beforeEach(() => {
  opened = [];
  const phoneShell: PhoneShell = {
    platformId: 'android',
    exec() {},
    inAppBrowser: { open },
    deepLinks: { onLink: (listener) => (openLink = listener) },
  };
  vi.stubGlobal('phoneShell', phoneShell);
  // Not "mock", which would finish without a portal.
  store.dispatch(updateUserConfig({ ...fixtureProject, stage: 'beta' }));
  store.dispatch(signOut());
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

function renderFlow() {
  return render(
    <FixtureProgram>
      <SignInFlow projectSwitchDisplayed={false}>The program</SignInFlow>
    </FixtureProgram>,
  );
}

/**
 * Waits for the given number of browsers since the start of the test, closed ones included, and
 * returns the latest.
 */
async function waitForPortal(count = 1) {
  await vi.waitFor(() => expect(opened).toHaveLength(count));
  const browser = opened.at(-1);
  if (!browser) throw new Error('No browser is open.');
  return browser;
}

test('the answer that the browser in the app meets signs in, and only the first one counts', async () => {
  const proxy = startFixtureProxy();
  await renderFlow();
  const browser = await waitForPortal();
  expect(browser).toMatchObject({ address: 'https://portal.example/?state=s+1', target: '_blank' });
  // The portal's own page comes first and must not pass for an answer, as its address has no
  // "/auth/sso" in the hash.
  browser.report('loadstart', browser.address);
  browser.report('loadstart', webAppBaseUrl + answer);
  browser.report('loadstart', webAppBaseUrl + answer);
  await expect.element(program).toBeVisible();
  // The program can be visible before the browser is closed, hence the wait.
  await vi.waitFor(() => expect(browser.isOpen).toBe(false));
  expect(proxy.callsOf('FinishSSOFederation').map(({ body }) => body)).toEqual([
    {
      ProjectId: fixtureProject.projectId,
      KelvraAccountId: fixtureProject.kelvraAccountId,
      Method: 'OIDC',
      CSRFToken: 'csrf',
      AuthParameters: { code: 'c', state: 's' },
    },
  ]);
  // Neither the repeated answer nor the exit event from closing the browser has started another
  // sign-in.
  expect(proxy.callsOf('StartSSOFederation')).toHaveLength(1);
});

test.each(['sign-in', 'javascript:alert(1)'])(
  'a portal at "%s" is none, and would lead back into the program',
  async (RedirectUrl) => {
    startFixtureProxy({ StartSSOFederation: () => Response.json({ RedirectUrl }) });
    await renderFlow();
    await expect.element(page.getByRole('alert')).toHaveTextContent('Could not sign-in');
    expect(opened).toEqual([]);
  },
);

test('who closes the portal gets it again; a page that fails to load is told', async () => {
  startFixtureProxy();
  await renderFlow();
  (await waitForPortal()).report('exit');
  const browser = await waitForPortal(2);
  browser.report('loaderror');
  await expect.element(page.getByRole('alert')).toHaveTextContent('Something went wrong redirecting');
  expect(browser.isOpen).toBe(false);
  // The browser was closed after the error, which sent "exit" as well; unlike the user's own
  // closing, that opens no third one.
  expect(opened).toHaveLength(2);
});

test('another project takes the place of the sign-in that is under way', async () => {
  const proxy = startFixtureProxy();
  await renderFlow();
  const browser = await waitForPortal();
  // Only the project's id differs, and that is enough to close the first portal and start anew.
  store.dispatch(updateUserConfig({ ...fixtureProject, stage: 'beta', projectId: 'other' }));
  await waitForPortal(2);
  expect(browser.isOpen).toBe(false);
  expect(proxy.callsOf('StartSSOFederation').map(({ body }) => body.ProjectId)).toEqual(['p-1', 'other']);
});

test("the phone's own browser brings the answer back as a link or as text", async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const StartSSOFederation = startReplyWith({
    projectStyle: { id: buildSettings.partnerProjectStyleId },
    switchToSystemBrowser: true,
  });
  // The first round lets the sign-in start but refuses its end, so that the error message can be
  // seen.
  const proxy = startFixtureProxy({
    StartSSOFederation,
    FinishSSOFederation: () =>
      Response.json({}, { status: 400, headers: { 'x-orvanta-errortype': 'ValidationException' } }),
  });
  await renderFlow();
  expect((await waitForPortal()).target).toBe('_system');
  expect(proxy.callsOf('StartSSOFederation')).toHaveLength(1);
  const restart = page.getByRole('button', { name: 'Try again' });
  // The offer to restart isn't there at once; it has appeared when three seconds have gone by.
  expect(restart.query()).toBeNull();
  await vi.advanceTimersByTimeAsync(3000);
  await expect.element(restart).toBeVisible();

  const field = page.getByRole('textbox');
  const finish = page.getByRole('button', { name: 'Finish signing in' });
  // A query without the "#/auth/sso" is no answer: the field is marked, and the next text can
  // still be sent. The full answer then gets as far as the proxy, whose refusal appears as an
  // alert.
  await field.fill('?code=c');
  await finish.click();
  await expect.element(field).toHaveAttribute('aria-invalid', 'true');
  await field.fill(answer);
  await finish.click();
  await expect.element(page.getByRole('alert')).toHaveTextContent('authentication code you have entered');

  // From here on the proxy accepts the end of the sign-in, and usageEvents leaves out what the
  // first round reported.
  const { usageEvents } = startFixtureProxy({ StartSSOFederation });
  // The button is disabled for the five seconds of errorPause after an error.
  await vi.advanceTimersByTimeAsync(5000);
  await page.getByRole('button', { name: 'Start' }).click();
  await waitForPortal(2);
  await vi.advanceTimersByTimeAsync(3000);
  await expect.element(restart).toBeVisible();
  // A link without an answer must leave the waiting sign-in alone. The next one carries the mark
  // of the button on FinishSignInPage, which is reported as "button", and its repetition must not
  // be reported as a second end.
  openLink('https://plant.example/#/settings');
  openLink(`${webAppBaseUrl}${answer}/redirect`);
  openLink(`${webAppBaseUrl}${answer}/redirect`);
  await expect.element(program).toBeVisible();
  // They are sent behind the sign-in, which doesn't wait for them.
  await expect.poll(usageEvents).toMatchObject([
    { type: 'SIGN_IN_STARTED', params: { signInReason: 'error_restart' } },
    { type: 'SIGN_IN_FINISHED', params: { signInFlowType: 'button' } },
  ]);
});
