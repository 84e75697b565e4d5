/*
 * Plays the phone app with stubbed globals and checks what the platform helpers and plugin bridges
 * make of it. The helpers read the global object at each call, so a stub counts at once, without
 * loading the modules again. The bridge tests stub `window` before they install anything, and
 * their `exec` reaches no native code, so where an answer matters the test gives it itself.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { getPlatform, isPhoneShell } from './phone-shell';
import { getAppVersion, getShortAppVersion, isCustomBuildVersion } from './platform-info';
import { installPluginBridges } from './plugins/plugin-bridges';

afterEach(() => void vi.unstubAllGlobals());

test.each([
  [undefined, false, 'browser'],
  ['android', true, 'android'],
  ['ios', true, 'ios'],
  ['desktop', true, 'browser'],
])('the shell %s: in the phone app %s, platform %s', (platformId, isPhone, platform) => {
  vi.stubGlobal('phoneShell', platformId && { platformId });
  // Without an id the stub itself is undefined, as in a browser. "desktop" shows that the two
  // answers differ: any shell object counts as the phone app, but an unknown id falls back to
  // "browser".
  expect([isPhoneShell(), getPlatform()]).toEqual([isPhone, platform]);
});

test('tests can override the version of the build', () => {
  vi.stubGlobal('vantorix', { overriddenAppVersion: '1.0.0.0' });
  expect(isCustomBuildVersion()).toBe(true);
  vi.stubGlobal('vantorix', { overriddenAppVersion: '2.10.7.4' });
  expect([getAppVersion(1), getShortAppVersion(), isCustomBuildVersion()]).toEqual(['2', '2.10.7', false]);
});

test('the plugin bridges turn each call into a call of their native service', () => {
  const calls: { succeed: (answer?: unknown) => void; call: unknown[] }[] = [];
  const shell = {
    platformId: 'ios',
    plugins: [
      'apns-plugin.APNSPlugin',
      'ecies-plugin.eciesPlugin',
      'hide-screen-plugin.HideScreenPlugin',
      'unknown',
    ],
    exec: (succeed: (answer?: unknown) => void, _: unknown, ...call: unknown[]) => {
      calls.push({ succeed, call });
    },
  };
  vi.stubGlobal('window', {});
  installPluginBridges(shell);

  const [key, text, signature] = [Uint8Array.of(1), Uint8Array.of(2, 3), Uint8Array.of(4)];
  const answer = vi.fn();
  window.apnsPlugin?.getToken(answer, answer);
  window.eciesPlugin?.encrypt(key, text, answer, answer);
  window.eciesPlugin?.verifySignature(key, text, signature, answer, answer);
  window.hideScreenPlugin?.setHideScreenInBackground(true);
  // The plugin "unknown" has no bridge and is passed over. Each array made by `of` fills its own
  // buffer, so the buffers hold just these bytes.
  expect(calls.map(({ call }) => call)).toEqual([
    ['APNSPlugin', 'getToken', []],
    ['EciesPlugin', 'encrypt', [key.buffer, text.buffer]],
    ['EciesPlugin', 'verifySignature', [key.buffer, text.buffer, signature.buffer]],
    ['HideScreenPlugin', 'setHideScreenInBackground', [true]],
  ]);
  calls[0]?.succeed('token');
  expect(answer).toHaveBeenCalledExactlyOnceWith('token');
});

test('a bridge that the app has put on the window itself is kept', () => {
  const own = { setHideScreenInBackground() {} };
  vi.stubGlobal('window', { hideScreenPlugin: own });
  const plugins = ['ecies-plugin.eciesPlugin', 'hide-screen-plugin.HideScreenPlugin'];
  installPluginBridges({ platformId: 'android', exec() {}, plugins });
  // Keys keep the order they were added in: the app's own bridge first, then the installed one.
  // The push bridge isn't listed, so it stays away.
  expect(Object.keys(window)).toEqual(['hideScreenPlugin', 'eciesPlugin']);
  expect(window.hideScreenPlugin).toBe(own);
});

test('a second subscription to pushes replaces the first', () => {
  const nativeCallbacks: ((notification: unknown) => void)[] = [];
  vi.stubGlobal('window', {});
  installPluginBridges({
    platformId: 'ios',
    plugins: ['apns-plugin.APNSPlugin'],
    exec: (succeed) => void nativeCallbacks.push(succeed),
  });
  expect(Object.keys(window)).toEqual(['apnsPlugin']);
  const [first, second] = [vi.fn(), vi.fn()];
  window.apnsPlugin?.onNotification(first);
  window.apnsPlugin?.onNotification(second);
  const notification = { payload: { data: { type: 'ALARM' } }, wasTapped: true };
  // Both callbacks fire, as when the native side still holds the earlier one; the bridge drops the
  // first because its callback is no longer the current one.
  for (const deliver of nativeCallbacks) deliver(notification);
  expect(first).not.toHaveBeenCalled();
  expect(second).toHaveBeenCalledExactlyOnceWith(notification);
});
