import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { startFixtureService, userConfig } from '#src/service/fixture-service';
import { updateUserConfig } from '#src/store/slices/user-config';
import { toVersionNumber } from './log-context';
import { reportCrash } from './report-crash';
import { sendAppLogEntry } from './send-app-log-entry';
import { logSignInFailed } from './sign-in-events';

let service: Awaited<ReturnType<typeof startFixtureService>>;
beforeAll(async () => {
  service = await startFixtureService();
});
afterAll(() => service.stop());

const stored = new Map<string, string>();
beforeEach(() => {
  stored.clear();
  stored.set('preferences', JSON.stringify({ appInstallationId: 'installation' }));
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
  });
  vi.stubGlobal('navigator', { userAgent: 'test', language: 'en-GB' });
  service.signIn(() => ({}));
});
afterEach(() => {
  vi.stubGlobal('phoneShell', undefined);
  vi.stubGlobal('vantorix', undefined);
  vi.useRealTimers();
});

function sent() {
  return service.received.map(({ path, headers, body }) => ({ path, headers, body: JSON.parse(body) }));
}

test('a sign-in is counted by platform, without the session it belongs to', async () => {
  const device = {
    shellVersion: '12',
    manufacturer: 'm',
    model: 'x',
    platform: 'Android',
    platformVersion: '14',
  };
  await logSignInFailed({ stage: 'OIDC_ERROR', oidc_error_response: 'access_denied' });
  vi.stubGlobal('phoneShell', { platformId: 'android', device });
  await logSignInFailed({ stage: 'BROWSER_FAILURE' });

  const [inBrowser, onPhone] = sent();
  expect(inBrowser).toMatchObject({
    path: '/log',
    headers: { 'content-encoding': 'orvanta-1.0' },
    body: {
      message: {
        type: 'SIGN_IN_FAILED_WEB',
        params: { stage: 'OIDC_ERROR', oidc_error_response: 'access_denied' },
        context: { appInstallationId: 'installation', projectName: 'mill', versionNumber: 100006168 },
      },
    },
  });
  expect(inBrowser?.body.message.context).not.toHaveProperty('stage');
  expect(onPhone?.body.message).toMatchObject({
    type: 'SIGN_IN_FAILED',
    context: { cordovaVersion: '12', deviceModel: 'x' },
  });
  expect(JSON.stringify(sent())).not.toContain('token-1');
});

test('an entry says where it comes from, and may know its own parameters better', async () => {
  const entry = { severity: 'DEBUG', message: 'm', occasion: 'o', projectName: 'wrong' } as const;
  await sendAppLogEntry({ ...entry, parameters: { appType: 'own', step: 2 } });
  const [{ path, body } = { path: '', body: {} }] = sent();
  expect(path).toBe('/service/v1/BatchCreateLogEvent');
  expect(body.Context).toEqual({ AppVersion: '1.0.6168.0' });
  expect(body.LogEventList).toHaveLength(1);
  expect(body.LogEventList[0].EventType).toBe('APP_LOG_ENTRY');
  expect(JSON.parse(body.LogEventList[0].EventPayload)).toMatchObject({
    occasion: 'o',
    projectName: 'mill',
    appInstallationId: 'installation',
    parameters: { appType: 'own', step: 2, versionNumber: 100006168 },
  });
});

test('a custom build prints its events, and a demonstration counts no sign-ins', async () => {
  service.store.dispatch(updateUserConfig({ ...userConfig, stage: 'mock' }));
  await logSignInFailed({ stage: 'WAAP_ERROR' });
  service.signIn(() => ({}));
  vi.stubGlobal('vantorix', { overriddenAppVersion: '1.0.0.0' });
  await logSignInFailed({ stage: 'WAAP_ERROR' });
  await sendAppLogEntry({ severity: 'DEBUG', message: '', occasion: '' });
  expect(service.received).toEqual([]);
  expect(console.info).toHaveBeenCalledWith(
    'Events are not sent by default for custom builds.',
    expect.stringContaining('"SIGN_IN_FAILED_WEB"'),
  );
});

test('an event that gets lost troubles nobody', async () => {
  const print = vi.spyOn(console, 'error').mockReturnValue();
  stored.set('preferences', 'damaged');
  service.signIn(() => ({ isCutOff: true }));
  await logSignInFailed({ stage: 'WAAP_ERROR' });
  expect(service.received).toHaveLength(1);
  expect(print.mock.calls).toEqual([
    ['Failed to get appInstallationId: SyntaxError'],
    ['Failed to send a log message.'],
  ]);
});

test('a program that keeps crashing reports it every quarter of an hour', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: 1e12 });
  stored.set('sendCrashLogsTimestamp', 'never');
  const crashes: number[] = [];
  for (const minutes of [0, 10, 16]) {
    vi.setSystemTime(1e12 + minutes * 60_000);
    // One failure hits header and page.
    await Promise.all(
      ['at header', 'at page'].map((stackTrace) => reportCrash({ errorName: 'TypeError', stackTrace })),
    );
    crashes.push(service.received.length);
  }
  expect(crashes).toEqual([1, 1, 2]);
});

test.each([
  ['1.2.3', 100200003],
  ['12.0.45678', 1200045678],
  ['1.2', 0],
])('version %s counts as %i', (version, number) => {
  expect(toVersionNumber(version)).toBe(number);
});
