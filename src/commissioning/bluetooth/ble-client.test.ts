/*
 * Drives `BleClient` against a simulated adapter and compares two things: what the caller is told,
 * and which requests reach the plugin in which order. `installPlugin` puts the adapter behind a
 * recording proxy and stubs it as the phone shell, so it has to run before the client's first
 * call. All time is faked, which lets retry pauses and answer limits pass at once.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { BluetoothFacility } from '#src/platform/bluetooth-facility';
import { createBluetooth } from '../../../simulators/phone/page/bluetooth/adapter';
import { BleClient } from './ble-client';

const address = '5C:0A:31:E4:7B:10';
const client = () => new BleClient();

beforeEach(() => void vi.useFakeTimers());

/** The simulated adapter with some of its answers replaced. Gives the names of the requests made of it. */
function installPlugin(platformId: string, changes: Partial<BluetoothFacility> = {}) {
  const { facility } = createBluetooth({
    isAndroid: platformId === 'android',
    signIn: async () => false,
    askToEnable: async () => false,
    openSettings() {},
  });
  const requests: string[] = [];
  // A name is noted when the client reaches for the method, so a request that fails or never
  // answers is recorded as well. The changes are written onto the adapter first, and replaced
  // methods are therefore recorded like the others.
  const bluetooth = new Proxy(Object.assign(facility, changes), {
    get(plugin, name: keyof BluetoothFacility) {
      requests.push(name);
      return plugin[name];
    },
  });
  vi.stubGlobal('phoneShell', { platformId, bluetooth });
  return requests;
}

describe('initializing', () => {
  async function initialize(ble = client()) {
    const outcomes: boolean[] = [];
    // The listener is set after the start on purpose: while the outcome is open it hears nothing,
    // so exactly one outcome is collected. Without a plugin nothing is started, and it hears false
    // immediately.
    ble.initialize();
    ble.onInitialized((isUsable) => outcomes.push(isUsable));
    await vi.runAllTimersAsync();
    return { outcomes, authorized: ble.authorized };
  }
  const reporting = (message: string): Partial<BluetoothFacility> => ({
    initialize: (_, onAnswer) => setTimeout(onAnswer, 1, { status: 'disabled', message }),
  });

  // The columns are platform, replaced answers, usable, authorized, and the requests that follow
  // `initialize`. When only the scan permission is missing, the walk is Bluetooth, location, scan,
  // then the refused request; the connect permission is never queried. `authorized` is still true
  // there, since the adapter had reported itself enabled.
  test.each<[string, Partial<BluetoothFacility>, boolean, boolean, string]>([
    ['ios', {}, true, true, ''],
    ['ios', reporting('Bluetooth powered off'), false, true, ''],
    ['ios', reporting('Bluetooth unauthorized'), false, false, ''],
    ['android', reporting('Bluetooth not enabled'), false, false, 'enable'],
    [
      'android',
      { isLocationEnabled: async () => ({ isLocationEnabled: false }) },
      true,
      true,
      'hasPermission isLocationEnabled requestLocation hasPermission hasPermission',
    ],
    [
      'android',
      {
        hasPermission: async (permission) => ({ hasPermission: permission !== 'scan' }),
        requestPermission: async () => ({ requestPermission: false }),
      },
      false,
      true,
      'hasPermission isLocationEnabled hasPermission requestPermission',
    ],
    ['android', { hasPermission: () => Promise.reject('broken') }, false, true, 'hasPermission'],
  ])('case %#, on %s', async (platformId, changes, isUsable, authorized, asked) => {
    const requests = installPlugin(platformId, changes);
    expect(await initialize()).toEqual({ outcomes: [isUsable], authorized });
    // The first request is `initialize` in each case, so it is left out of the comparison.
    expect(requests.slice(1).join(' ')).toBe(asked);
  });

  test('a browser has no Bluetooth', async () => {
    vi.stubGlobal('phoneShell', undefined);
    expect(await initialize()).toEqual({ outcomes: [false], authorized: false });
  });

  test('a success holds, and is told to the next listener at once', async () => {
    const requests = installPlugin('ios');
    const ble = client();
    await initialize(ble);
    expect((await initialize(ble)).outcomes).toEqual([true]);
    expect(requests).toEqual(['initialize']);
  });

  test('permissions that are granted after the adapter went off do not make it usable', async () => {
    installPlugin('android', {
      // Both reports arrive within one timer, so the second replaces `lastReport` while the first
      // still waits for permissions. The first then finds that it is outdated and concludes
      // nothing, which leaves a single false.
      initialize: (_, onAnswer) =>
        setTimeout(() => {
          onAnswer({ status: 'enabled' });
          onAnswer({ status: 'disabled' });
        }),
    });
    expect((await initialize()).outcomes).toEqual([false]);
  });
});

describe('connecting', () => {
  const discovering = (status: string) => ({ discover: async () => ({ status, services: [] }) });

  // The last two columns are the reported results and the requests made. Tidying up depends on how
  // far the connection got: a failed bond needs none, a failed connect request only `close`, and a
  // failed discovery the full disconnect, which includes `unbond` on Android but not on iOS.
  test.each<[string, string, Partial<BluetoothFacility>, string, string]>([
    ['at once on iOS', 'ios', {}, 'OK', 'connect discover'],
    [
      'after renewing a bond',
      'android',
      { isBonded: async () => ({ isBonded: true }) },
      'OK',
      'isBonded unbond bond connect discover',
    ],
    [
      'not when three bonds fail',
      'android',
      { bond: (_, onAnswer) => onAnswer({ status: 'unbonded' }) },
      'ERROR_UNKNOWN',
      'isBonded bond bond bond',
    ],
    [
      'not when bonding is refused',
      'android',
      { bond: (_, __, onError) => onError({}) },
      'ERROR_UNKNOWN',
      'isBonded bond',
    ],
    [
      'not when three discoveries find nothing',
      'android',
      discovering('discovered'),
      'ERROR_UNKNOWN',
      'isBonded bond connect discover discover discover disconnect close unbond',
    ],
    [
      'not when the discovery fails',
      'ios',
      discovering('busy'),
      'ERROR_UNKNOWN',
      'connect discover disconnect close',
    ],
    [
      'not when the request fails',
      'ios',
      { connect: (_, __, onError) => onError({}) },
      'ERROR_UNKNOWN',
      'connect close',
    ],
    [
      'not when the device has forgotten the phone',
      'ios',
      { connect: (_, __, onError) => onError({ message: 'Error Domain=CBErrorDomain Code=14' }) },
      'ERROR_SHOULD_UNPAIR_DEVICE',
      'connect',
    ],
    [
      'once, until the link is lost',
      'ios',
      {
        connect(_, onAnswer) {
          // The second "connected" must not start another discovery, and the later "disconnected"
          // must be reported as a loss. One service without characteristics is enough for "OK",
          // because only an empty list of services leads to a retry.
          for (const status of ['connected', 'connected', 'disconnected'])
            setTimeout(onAnswer, 1, { status });
        },
        discover: async () => ({ status: 'discovered', services: [{ characteristics: [] }] }),
      },
      'OK ERROR_UNKNOWN',
      'connect discover close',
    ],
  ])('%s', async (_, platformId, changes, expected, asked) => {
    const requests = installPlugin(platformId, changes);
    const results: string[] = [];
    void client().connect(address, (result) => results.push(result), new AbortController().signal);
    // This also runs past the 30-second connection limit, so a failure reported twice would show
    // up in the results.
    await vi.runAllTimersAsync();
    expect(results.join(' ')).toBe(expected);
    expect(requests.join(' ')).toBe(asked);
  });

  test('a link counts as ended when it was closed, whatever became of the other steps', async () => {
    const requests = installPlugin('android');
    expect(await client().disconnect(address)).toBe(true);
    expect(requests).toEqual(['disconnect', 'close', 'unbond']);
  });
});
