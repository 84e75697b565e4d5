/*
 * Checks how `BrowserCredentials` fetches, shares and takes back credentials, against a simulated
 * console whose next answer a test can order. Each test makes its own instance, because one that
 * has noticed a sign-out stays signed out. The cached credentials belong to the module and outlive
 * the instance, so a test that was given some has to end with a sign-out or refusal that its
 * instance notices. That empties them, and the next test finds nothing to reuse.
 */
import { afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { hostConsole } from '../../../../simulators/console/page/console-host';
import { openConsolePage, signOutOfConsole } from '../../../../simulators/console/page/console-page';
import { BrowserCredentials } from './browser-credentials';
import { consoleNames } from './settings';
import { TELEMETRY_BROKER_PROPERTY_NAME } from './telemetry-broker';

const control = '/simulated/control';

/** What the service answers next, instead of the truth. */
async function order(answer: object) {
  const body = JSON.stringify({ operation: 'GetConsoleCredentials', ...answer });
  await fetch(`${control}/orders`, { method: 'POST', body });
}

/**
 * Replaced after the test that puts failing functions in the console's place, so it has to be read
 * at the time of use, as `metrics` does.
 */
let reports: ReturnType<typeof hostConsole>;
const metrics = () => reports.get().filter(({ name }) => name === 'kelvra-sdk-metric');

beforeAll(() => {
  reports = hostConsole(window);
});
beforeEach(() => {
  reports.set([]);
  openConsolePage();
});
afterEach(signOutOfConsole);

test('credentials are fetched once, and taken back from everybody when the user signs out', async () => {
  // This answer leads to another attempt. The metric counts retries, not requests: one retry gives
  // `attemptCount: 1`, with 200 as the final status.
  await order({ status: 503 });
  const credentials = new BrowserCredentials();
  const given = await credentials.getCredentials();
  expect(given).toMatchObject({ accessKeyId: 'console-key', secretAccessKey: 'console-secret' });
  expect(await credentials.getCredentials()).toBe(given);
  expect(metrics()).toHaveLength(1);
  expect(metrics()[0]?.content).toMatchObject({
    event: {
      kelvraSdkMetric: { attemptCount: 1, finalHttpStatusCode: 200, operation: 'RefreshCredentials' },
    },
  });
  expect(JSON.stringify(reports.get())).not.toContain(given.secretAccessKey);

  signOutOfConsole();
  // `getCredentials` looks at the cookie itself first, so the sign-out counts without waiting for
  // the next regular look. That look also empties `given`, so this has to come before the check
  // below.
  await expect(credentials.getCredentials()).rejects.toThrow('User Logged Out');
  expect(given).toEqual({ accessKeyId: '', secretAccessKey: '', sessionToken: '', expiration: new Date(0) });
});

test('credentials that arrive after a sign-out reach nobody', async () => {
  await order({ delay: 300 });
  const credentials = new BrowserCredentials();
  // Runs as far as the request before it returns, so the sign-out falls between the question and
  // the answer, which is 300 ms late.
  const request = credentials.getCredentials();
  signOutOfConsole();
  await expect(request).rejects.toThrow('User Logged Out');
  openConsolePage();
  // Signing in again doesn't revive an instance that has seen a sign-out.
  await expect(credentials.getCredentials()).rejects.toThrow('User Logged Out');
});

test('credentials that were asked for at the same time are all taken back', async () => {
  const credentials = new BrowserCredentials();
  // Neither call finds usable credentials in the cache, so both send a request and get an object
  // of their own. The cache keeps just one of them; emptying both depends on the set of all that
  // were handed out.
  const given = await Promise.all([credentials.getCredentials(), credentials.getCredentials()]);
  expect(given[0]).not.toBe(given[1]);
  signOutOfConsole();
  await expect(credentials.getCredentials()).rejects.toThrow('User Logged Out');
  expect(given.map(({ secretAccessKey }) => secretAccessKey)).toEqual(['', '']);
});

test('a refused session ends for good, and the console is told', async () => {
  const onAuthChange = vi.fn();
  window.addEventListener('auth-change-detected', onAuthChange);
  await order({ status: 403 });
  const credentials = new BrowserCredentials();
  // The second round fails before any request, since the first has marked the instance as signed
  // out and kept the message. Hence one event and one metric for two calls.
  for (const _ of [1, 2]) {
    await expect(credentials.getCredentials()).rejects.toThrow('InvalidCsrfTokenError: Session is invalid');
  }
  expect(onAuthChange).toHaveBeenCalledOnce();
  expect(metrics()).toHaveLength(1);
});

test('credentials come and go also where the functions of the console fail', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const fail = () => {
    throw new Error('Made for another page');
  };
  // `beforeAll` doesn't run again, so working functions have to be put back for the tests that
  // follow.
  onTestFinished(() => {
    reports = hostConsole(window);
  });
  Object.assign(window, {
    [TELEMETRY_BROKER_PROPERTY_NAME]: { register: () => 'tenant', addEvent: fail },
    KELVRAC: { [consoleNames.eventWrapper]: fail },
  });
  openConsolePage({ 'kelvrac-widget-nav': undefined });
  const credentials = new BrowserCredentials();
  const onLogout = vi.fn();
  // The failing listener comes first, to show that it doesn't keep the next one from being called.
  for (const listener of [fail, onLogout]) credentials.addLogoutListener(listener);
  // Without an expiration the comparison is made with NaN and is false, so these credentials
  // aren't reused: the next call sends a request and meets the 401.
  await order({ body: { accessKeyId: 'a', secretAccessKey: 'b', sessionToken: 'c' } });
  const given = await credentials.getCredentials();
  expect(given.secretAccessKey).toBe('b');
  await order({ status: 401 });
  await expect(credentials.getCredentials()).rejects.toThrow('Unauthorized: Session is invalid');
  expect(given.secretAccessKey).toBe('');
  expect(onLogout).toHaveBeenCalledOnce();
});

test.each([
  [{ status: 404, body: { error: 'No such user' } }, 'No such user'],
  [{ status: 404, body: 'lost' }, 'HTTP status code 404'],
  [
    { body: { accessKeyId: 'a', sessionToken: 's' } },
    'Invalid credentials, missing property: "secretAccessKey"',
  ],
])('the answer %j fails with its reason, and the next may succeed', async (answer, message) => {
  await order(answer);
  const credentials = new BrowserCredentials();
  await expect(credentials.getCredentials()).rejects.toThrow(message);
  // 299 seconds are just short of the 300 that must remain, so these credentials are handed out
  // but not reused.
  await order({
    body: {
      accessKeyId: 'a',
      secretAccessKey: 'b',
      sessionToken: 'c',
      expiration: new Date(Date.now() + 299_000),
    },
  });
  const ending = await credentials.getCredentials();
  expect(await credentials.getCredentials()).not.toBe(ending);
  signOutOfConsole();
  // This call makes the instance notice the sign-out and empty the cached credentials. Otherwise
  // the next row could be served from the cache and never meet the answer it ordered.
  await expect(credentials.getCredentials()).rejects.toThrow();
});
