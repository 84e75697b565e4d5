/*
 * Runs the push hook in a browser against a made-up phone, and checks which tokens are registered
 * and which complaints are logged. The phone is a global stub: an Android shell carries its own
 * push object, while an iPhone has a shell without one and a separate plugin. The store is shared
 * by the whole file, so what one test dispatches is still there for the next.
 */
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import type { PhoneShell } from '#src/platform/phone-shell';
import type { ApnsPlugin } from '#src/platform/plugins/apns-plugin/apns-plugin';
import { RequestError } from '#src/service/request-error';
import { createNotificationEndpointRequest } from '#src/service/requests/notifications';
import { signOut } from '#src/store/slices/identity';
import { updateUserConfig } from '#src/store/slices/user-config';
import { getStore } from '#src/store/store';
import { logNotificationTokenError } from '#src/telemetry/log/device-events';
import { usePushNotifications } from './use-push-notifications';

vi.mock('#src/telemetry/log/device-events', () => ({
  logPushTokenEvent: vi.fn(),
  logNotificationTokenError: vi.fn(),
}));
vi.mock('#src/service/requests/notifications');

const store = await getStore();
const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
const project = { kelvraAccountId: '1', projectName: 'mill', projectId: 'mill', region: 'local' };

beforeEach(() => {
  // The hook calls `catch` on what `doRequest` returns, so the mock has to hand out an object
  // whose `doRequest` gives a promise.
  vi.mocked(createNotificationEndpointRequest).mockReturnValue({ doRequest: async () => {} } as never);
});
afterEach(() => {
  vi.unstubAllGlobals();
  // Forgets the recorded calls, which `registered` and `complaints` would otherwise carry into the
  // next test.
  vi.clearAllMocks();
  vi.useRealTimers();
});

function startOnAndroid(getToken: () => Promise<string | null>) {
  let renewToken: (token: string) => void = () => {};
  const androidPush = { getToken, onTokenRefresh: (listener: typeof renewToken) => (renewToken = listener) };
  const shell = { platformId: 'android', exec() {}, androidPush } as unknown as PhoneShell;
  vi.stubGlobal('phoneShell', shell);
  // Wrapped in a function because the variable gets the hook's listener later, on subscribing.
  // Returned directly, it would still be the empty function from above.
  return { renewToken: (token: string) => renewToken(token) };
}

const registered = () => vi.mocked(createNotificationEndpointRequest).mock.calls.map(([body]) => body);
const complaints = () => vi.mocked(logNotificationTokenError).mock.calls.map(([{ reason }]) => reason);

test('an Android phone is registered, and again with a new token, until the user signs out', async () => {
  const { renewToken } = startOnAndroid(async () => 'first');
  await renderHook(usePushNotifications, { wrapper });
  await expect.poll(registered).toEqual([{ Channel: 'FCM', DeviceToken: 'first' }]);
  renewToken('second');
  // Signing out between the two renewals changes the session, and `register` drops a token that
  // belongs to an earlier one. So `second` goes through and `third` doesn't.
  store.dispatch(signOut());
  renewToken('third');
  expect(registered().map(({ DeviceToken }) => DeviceToken)).toEqual(['first', 'second']);
});

test.each([
  ['beta', 'APNS_SANDBOX'],
  ['prod', 'APNS'],
] as const)('an iPhone of the stage %s is registered with %s', async (stage, Channel) => {
  vi.stubGlobal('phoneShell', { platformId: 'ios', exec() {} } satisfies PhoneShell);
  const plugin: ApnsPlugin = { getToken: (onSuccess) => onSuccess('token'), onNotification() {} };
  vi.stubGlobal('apnsPlugin', plugin);
  // The stage has to be in the store before the hook renders; a later change would run the effect
  // again and register twice.
  store.dispatch(updateUserConfig({ ...project, stage }));
  await renderHook(usePushNotifications, { wrapper });
  await expect.poll(registered).toEqual([{ Channel, DeviceToken: 'token' }]);
});

test('a registration that got lost is repeated', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const doRequest = () => Promise.reject(new RequestError('unreachable', 'out of reach'));
  // Applies to the first request only. The repeated one gets the answer set in `beforeEach` and
  // succeeds, so no third is scheduled.
  vi.mocked(createNotificationEndpointRequest).mockReturnValueOnce({ doRequest } as never);
  startOnAndroid(async () => 'token');
  await renderHook(usePushNotifications, { wrapper });
  await vi.advanceTimersByTimeAsync(60_000);
  expect(registered()).toHaveLength(2);
});

test.each([
  ['refuses', () => Promise.reject(new Error('no')), 'GET_TOKEN_FAILED'],
  ['has no token', async () => null, 'TOKEN_EMPTY'],
  ['never answers', () => new Promise<null>(() => {}), 'TOKEN_TIMEOUT'],
])('the log tells that a phone %s', async (_, getToken, reason) => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  startOnAndroid(getToken);
  await renderHook(usePushNotifications, { wrapper });
  // Exactly the hook's time limit for a token. A refusal or an empty token counts as an answer
  // too, so the watchdog stays quiet and each case leaves a single complaint.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(complaints()).toEqual([reason]);
  expect(registered()).toEqual([]);
});
