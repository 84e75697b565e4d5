import { describe, expect, test, vi } from 'vitest';
import type { BluetoothFacility } from '#src/platform/bluetooth-facility';
import { userConfig } from '#src/service/fixture-service';
import { sleep } from '#src/shared/sleep';
import { clearUnfinishedRegistrations, gatewaysInHand } from '../unfinished-registrations';
import {
  openDialog,
  overCable,
  overWifi,
  pick,
  type Road,
  type Run,
  secrets,
  signInTo,
  startRun,
} from './fixture-run';

// The clock of a run is made up, but a busy machine is slow to compute its keys.
vi.setConfig({ testTimeout: 60_000 });

const plantWifi = overWifi('Plant', { networkKey: 'turbine-7' });
const logsOfTheEnd = ['DETAILS GW_CONNECT_STATUS', 'DETAILS GW_ERROR_REPORT', 'DETAILS GW_TRACER_CONTENT'];

async function runThrough(road: Road, prepare?: (run: Run) => void, platformId?: 'ios') {
  const run = startRun(platformId);
  prepare?.(run);
  run.machine.start();
  await run.follow(road);
  await run.finish();
  return run;
}

function start(...options: Parameters<typeof startRun>) {
  const run = startRun(...options);
  run.machine.start();
  return run;
}

const wifiLog = ['TYPE WIFI', 'WIFI_CONNECT', ...logsOfTheEnd];

test.each<[string, Road, string[], 'ios'?]>([
  ['Wi-Fi with a password', plantWifi, wifiLog],
  ['Wi-Fi with a user name, from an iPhone', overWifi('Offices', secrets), wifiLog, 'ios'],
  ['open Wi-Fi', { ...overWifi('Guests'), AUTH_NETWORK: undefined }, wifiLog],
  ['hidden Wi-Fi', overWifi('Control room', { networkKey: 'governor' }), wifiLog],
  [
    'Wi-Fi, without logs, device group or user name',
    { ...plantWifi, ...pick('QG2A001') },
    wifiLog.slice(0, 2),
  ],
  ['a cable', overCable(), ['TYPE ETHERNET', 'TYPE ETHERNET_DYNAMIC', ...logsOfTheEnd]],
  [
    'a cable with a fixed address',
    overCable({ ipAddress: '10.20.3.7', router: '010.020.0.001' }),
    ['TYPE ETHERNET', 'TYPE ETHERNET_STATIC', ...logsOfTheEnd],
  ],
])('a gateway comes online over %s', async (_, road, log, platformId) => {
  const run = await runThrough(road, undefined, platformId);
  expect(run.statuses()).toEqual(['CONNECTED']);
  expect(run.log()).toEqual(['STARTED', ...log, 'SUCCEEDED']);
  expect(run.messages()).toEqual([]);
  expect(run.onCommissioned).toHaveBeenCalledOnce();
});

test('the service is told who the gateway is, and every entry of the log where', async () => {
  const run = await runThrough(plantWifi);
  expect(
    JSON.parse(run.service.calls.find(({ operation }) => operation === 'CreateGateway')?.body ?? ''),
  ).toEqual({
    SitePath: '/r/hall',
    PhysicalId: 'QG5C0A31E47B10',
    CSR: expect.stringMatching(/^-----BEGIN CERTIFICATE REQUEST-----\nMIIBo[\w+/]{555}\n-----END/),
    Signature: expect.stringMatching(/^[\w+/]{86}==$/),
    Description: 'DurvaneGateway-QG5C0A31E47B10',
  });
  expect(run.entries[2]).toEqual({
    occasion: 'GW_COMMISSIONING_WIFI_CONNECT',
    path: '/r//hall',
    physicalId: 'QG5C0A31E47B10',
    parameters: { authenticationMode: 3, rssi: -48, networkRetries: 0, connectingAttempts: 0 },
  });
});

describe('finding gateways', () => {
  test("the brand's models are offered between scans, the nearest first, until they fall silent", async () => {
    const run = start();
    const offered = () => run.machine.getSnapshot().gateways.map(({ name }) => name?.slice(0, 7));
    await run.follow({}, undefined, 1000);
    expect(offered()).toEqual([]);
    await run.follow({}, 'SCAN_IDLE');
    expect(offered()).toEqual(['QG1B011', 'QG1B012', 'QG2A001']);
    run.setGatewaysInRange(false);
    await run.follow({}, () => run.states.length === 5);
    expect(offered()).toHaveLength(3);
    await run.follow({}, () => run.states.length === 7);
    expect(offered()).toEqual([]);
  });

  test('the search begins by itself when Bluetooth is switched on', async () => {
    const run = startRun();
    run.setBluetooth(false);
    run.machine.start();
    await run.follow({});
    run.machine.tryAgain();
    await run.follow({});
    run.setBluetooth(true);
    await run.follow({}, 'SCAN');
    expect(run.states).toEqual(['INIT', 'UNAVAILABLE', 'INIT', 'UNAVAILABLE', 'SCAN']);
    expect(run.askToEnable).toHaveBeenCalledTimes(2);
  });

  test('switching Bluetooth off and on in the middle is no failure, and the same gateway can be added then', async () => {
    const run = start();
    await run.follow(plantWifi, 'AUTH_NETWORK');
    // The deletion is still under way when the gateway is registered again.
    run.service.faultOf = (operation) => (operation === 'DeleteGateway' ? 'slow' : undefined);
    run.setBluetooth(false);
    await run.follow({}, 'UNAVAILABLE');
    run.setBluetooth(true);
    await run.follow(plantWifi);
    await run.finish();
    expect(run.statuses()).toEqual(['CONNECTED']);
    expect(run.messages()).toEqual([]);
  });
});

describe('a network that lets the gateway down', () => {
  const hasFailed = (run: Run) => () => run.machine.getSnapshot().errorCode;

  test('after four tries with a wrong password the networks are offered again, and it is sent to no other', async () => {
    const run = start();
    await run.follow(overWifi('Plant', { networkKey: 'turbine-8' }), hasFailed(run));
    expect(run.log().slice(2)).toEqual([
      ...Array(4).fill('WIFI_CONNECT'),
      'DETAILS GW_CONNECT_STATUS',
      'DETAILS GW_TRACER_CONTENT',
      'WARNING CONNECTION_FAILED',
    ]);
    const { state, networks } = run.machine.getSnapshot();
    expect(state).toBe('READ_NETWORKS');
    expect(networks.map(({ ssid, rssi }) => `${ssid} ${rssi}`)).toEqual([
      'Plant -48',
      'Offices -64',
      'Guests -83',
    ]);

    await run.follow(overWifi('Guests'));
    expect(run.statuses()).toEqual(['CONNECTED']);
  });

  test('without a cable the choice of addressing comes back', async () => {
    const run = start();
    run.setGatewayCable(false);
    await run.follow(overCable(), hasFailed(run));
    expect(run.states.filter((state) => state === 'CONNECT_ETHERNET')).toHaveLength(4);
    expect(run.states.at(-1)).toBe('SELECT_ETHERNET_CONFIG');
  });

  test('with a wrong address the form comes back after eleven polls', async () => {
    const run = start();
    await run.follow(overCable({ ipAddress: '192.168.1.10', router: '192.168.1.1' }), hasFailed(run));
    expect(run.states.at(-1)).toBe('CONFIGURE_ETHERNET');
    expect(run.entries.at(-1)).toMatchObject({
      reason: 'CONNECTION_FAILED',
      parameters: { connectingAttempts: 11 },
    });
  });

  test('an answer that comes after the user has given up on a network moves nothing', async () => {
    const run = start();
    await run.follow(plantWifi, 'POLL_NETWORK');
    run.answerReads('0B', '02');
    vi.advanceTimersByTime(1000);
    run.machine.cancelCredentials();
    await run.follow({});
    expect(run.states.slice(-3)).toEqual(['POLL_NETWORK', 'READ_NETWORKS', 'SELECT_NETWORK']);
  });
});

describe('failures', () => {
  const reading = (lastByte: string, answer?: string) => (run: Run) => run.answerReads(lastByte, answer);
  const writing = (lastByte: string) => (run: Run) => run.refuseWrites(lastByte);

  test.each<[string, (run: Run) => void, string?, Road?]>([
    ['READ_CSR', reading('0D', '01a4')],
    ['READ_PHYSICAL_ID', reading('0F', '')],
    ['READ_PUB_KEY', reading('14')],
    ['READ_CSR_SIGNATURE', reading('16')],
    ['CSR_VERIFICATION_FAILED', reading('16', '01'.repeat(64))],
    ['ECIES_PLUGIN_NOT_AVAILABLE', () => Reflect.deleteProperty(window, 'eciesPlugin')],
    ['READ_INTERFACES', reading('13')],
    ['READ_NETWORKS', writing('04')],
    ['CONNECT_TO_WIFI', writing('09')],
    ['READ_WIFI_STATUS', reading('0B', '0102')],
    ['UNEXPECTED_WIFI_STATUS', reading('0B', '03'), 'Code 3'],
    ['CONNECT_TO_ETHERNET_DYNAMIC', writing('1A'), undefined, overCable()],
    ['READ_ETHERNET_STATUS', reading('19'), undefined, overCable()],
    ['UNEXPECTED_ETHERNET_STATUS', reading('19', '04'), 'Code 4', overCable()],
    ['INITIATE_COMMISSION', writing('11')],
    ['GATEWAY_FAILED_TO_COMMISSION', reading('0C', '06')],
    ['UNEXPECTED_COMMISSIONING_STATE', reading('0C', '07'), 'Code 7'],
    ['READ_COMMISSIONING_STATE', reading('0C', '0501'), '{"0":5,"1":1}'],
  ])('%s ends the session and leaves no record', async (reason, prepare, context, road = plantWifi) => {
    const run = await runThrough(road, prepare);
    expect(run.log().filter((line) => /^(ERROR|FAILED)/.test(line))).toEqual([
      `ERROR ${reason}`,
      'FAILED ANY_ERROR',
    ]);
    expect(run.entries.find((entry) => entry.reason === reason)?.parameters?.context).toBe(context);
    expect(run.messages()).toEqual(['error commissioning_failed']);
    expect(run.statuses()).toEqual([]);
  });

  test('an iPhone that remembers a pairing which the gateway has forgotten is told so', async () => {
    const refuse = (run: Run) => {
      run.facility.connect = (_, __, onError) =>
        onError({ message: 'Error Domain=CBErrorDomain Code=14 "Removed"' });
    };
    expect((await runThrough(plantWifi, refuse, 'ios')).messages()).toEqual(['error should_unpair']);
  });

  const working = {
    SitePath: '/r/hall',
    DeviceStatus: 'DISCONNECTED',
    Properties: { appVersion: '2' },
  } as const;

  test('a gateway that is registered already is left alone', async () => {
    const run = await runThrough(plantWifi, ({ service }) => service.records.set('QG5C0A31E47B10', working));
    expect(run.messages()).toEqual(['warning already_commissioned']);
    expect(run.log()).not.toContain('FAILED ANY_ERROR');
    expect(run.statuses()).toEqual(['DISCONNECTED']);
  });

  test.each([
    ['a new gateway is deleted', undefined],
    ['one that has worked stays', working],
    ['one of long ago stays', { ...working, Properties: undefined, Created: 1 }],
  ])('when the reply to the registration is lost, %s', async (_, record) => {
    const run = await runThrough(plantWifi, ({ service }) => {
      if (record) service.records.set('QG5C0A31E47B10', { Created: Date.now(), ...record });
      service.faultOf = (operation) => (operation === 'CreateGateway' ? 'reply lost' : undefined);
    });
    expect(run.messages()).toEqual(['warning network_error']);
    expect(run.service.calls.at(-1)?.operation).toBe(record ? 'GetGateway' : 'DeleteGateway');
    expect(run.statuses()).toHaveLength(record ? 1 : 0);
  });

  test.each([
    [
      'a location that is gone',
      { status: 404, headers: { 'x-orvanta-errortype': 'ResourceNotFoundException' } },
    ],
    ['a service in trouble', { status: 503 }],
  ])('%s is not blamed on the connection', async (_, refusal) => {
    const run = await runThrough(plantWifi, ({ service }) => {
      vi.stubGlobal('fetch', (request: Request) =>
        request.url.endsWith('CreateGateway')
          ? Promise.resolve(Response.json({}, refusal))
          : service.fetch(request),
      );
    });
    expect(run.messages()).toEqual(['error commissioning_failed']);
  });

  test('the user learns of a record that could not be deleted', async () => {
    const run = await runThrough(
      { ...plantWifi, SELECT_NETWORK: (machine) => machine.dismiss() },
      ({ service }) => {
        service.faultOf = (operation) => (operation === 'DeleteGateway' ? 'unreachable' : undefined);
      },
    );
    expect(run.messages()).toContain('warning failed_delete');
  });

  test('and of none that is gone, though the answer to its deletion was lost', async () => {
    const run = await runThrough(
      { ...plantWifi, SELECT_NETWORK: (machine) => machine.dismiss() },
      ({ service }) => {
        const lostOnce = ['reply lost' as const];
        service.faultOf = (operation) => (operation === 'DeleteGateway' ? lostOnce.pop() : undefined);
      },
    );
    expect(run.messages()).toEqual([]);
    expect(run.statuses()).toEqual([]);
  });

  test.each<[string, object, boolean]>([
    ['is deleted at the next start', {}, false],
    ['stays if the gateway has come online after all', { DeviceStatus: 'CONNECTED' }, true],
    ['stays if the gateway has been online since', { DeviceStatusUpdatedIoT: 1 }, true],
    ['is not mistaken for one that a colleague made later', { Created: Number.MAX_SAFE_INTEGER }, true],
    ['is not mistaken for one at another site', { SitePath: '/r/yard' }, true],
  ])('the record of an app that was killed %s', async (_, change, stays) => {
    const run = start();
    await run.follow(plantWifi, 'SELECT_NETWORK');
    // While the session lives, coming online again must not take its record away.
    void clearUnfinishedRegistrations();
    await run.finish();
    expect(run.statuses()).toEqual(['UNKNOWN']);

    gatewaysInHand.clear();
    Object.assign(run.service.records.get('QG5C0A31E47B10') ?? {}, change);
    void clearUnfinishedRegistrations();
    await run.finish();
    expect(run.statuses()).toHaveLength(Number(stays));
  });

  test.each([0, 5000])(
    'a record that is made %i ms after the app was killed is deleted too',
    async (delay) => {
      const run = start();
      let arrive = () => {};
      vi.stubGlobal('fetch', (request: Request) => {
        if (!request.url.endsWith('CreateGateway')) return run.service.fetch(request);
        arrive = () => void run.service.fetch(request);
        return new Promise(() => {});
      });
      await run.follow(plantWifi, 'CREATE_GATEWAY');
      vi.clearAllTimers();
      gatewaysInHand.clear();
      setTimeout(arrive, delay);
      void clearUnfinishedRegistrations();
      await run.finish();
      expect(run.service.calls.at(-1)?.operation).toBe('DeleteGateway');
    },
  );

  test.each<[string, Run['states'][number], (run: Run) => unknown]>([
    ['CreateGateway', 'CREATE_GATEWAY', (run) => run.machine.dismiss()],
    [
      'GetGateway',
      'SELECT_NETWORK',
      () => {
        gatewaysInHand.clear();
        return clearUnfinishedRegistrations();
      },
    ],
  ])('a change of project during %s leaves the record to the next visit', async (operation, state, leave) => {
    const run = start();
    run.service.faultOf = (called) => {
      if (called === operation) signInTo('elsewhere');
      return undefined;
    };
    await run.follow(plantWifi, state);
    void leave(run);
    await run.finish();
    expect(run.service.calls.at(-1)?.operation).toBe(operation);

    signInTo(userConfig.projectId);
    run.service.faultOf = () => undefined;
    void clearUnfinishedRegistrations();
    await run.finish();
    expect(run.statuses()).toEqual([]);
  });

  test('a record that could not be deleted does not stand in the way of the next try', async () => {
    const run = start();
    await run.follow(plantWifi, 'AUTH_NETWORK');
    run.service.faultOf = () => 'unreachable';
    run.setBluetooth(false);
    await run.follow({});
    expect(run.statuses()).toEqual(['UNKNOWN']);
    run.service.faultOf = () => undefined;
    run.setBluetooth(true);
    await run.follow(plantWifi);
    expect(run.statuses()).toEqual(['CONNECTED']);
  });

  test('neither unknown addresses nor a link that does not close stand in the way', async () => {
    const run = await runThrough(plantWifi, ({ service, facility }) => {
      service.faultOf = (operation) => (operation === 'deviceInfo' ? 'refused' : undefined);
      facility.close = async () => ({ status: 'busy' });
    });
    expect(run.machine.getSnapshot().isMacAddressUnresolved).toBe(true);
    expect(run.log().slice(-2)).toEqual(['WARNING DISCONNECT_FROM_GATEWAY', 'SUCCEEDED']);
    expect(run.statuses()).toEqual(['CONNECTED']);
  });
});

test.each([
  ['while the link of the last try is still being closed', () => sleep(4000)],
  ['when the phone has never answered that it is', () => new Promise(() => {})],
])('the same gateway can be added again %s', async (_, wait) => {
  const run = start();
  await run.follow(plantWifi, 'SELECT_NETWORK');
  const { disconnect } = run.facility;
  run.facility.disconnect = async (address) => {
    run.facility.disconnect = disconnect;
    await wait();
    return disconnect(address);
  };
  void run.machine.dismiss();
  const next = openDialog(run);
  next.machine.start();
  await next.follow(plantWifi);
  expect(next.statuses()).toEqual(['CONNECTED']);
  expect(next.messages()).toEqual([]);
});

describe('a phone that never answers', () => {
  test.each<[keyof BluetoothFacility, string[]]>([
    ['bond', ['ERROR CONNECT_TO_GW', 'FAILED ANY_ERROR']],
    ['connect', ['ERROR CONNECT_TO_GW', 'FAILED ANY_ERROR']],
    ['discover', ['ERROR CONNECT_TO_GW', 'FAILED ANY_ERROR']],
    ['read', ['ERROR READ_CSR', 'FAILED ANY_ERROR']],
    ['disconnect', ['WARNING DISCONNECT_FROM_GATEWAY', 'SUCCEEDED']],
  ])('to "%s" holds nobody up for ever', async (request, lastEntries) => {
    const run = start();
    run.setBluetoothTrouble({ silent: [request] });
    await run.follow(plantWifi, undefined, 200_000);
    expect(run.onDone).toHaveBeenCalledOnce();
    expect(run.log().slice(-2)).toEqual(lastEntries);
  });

  test('when Bluetooth is started can be asked again', async () => {
    const run = startRun();
    run.setBluetoothTrouble({ silent: ['initialize'] });
    run.machine.start();
    await run.follow({}, 'UNAVAILABLE');
    run.setBluetoothTrouble({});
    run.machine.tryAgain();
    await run.follow({}, 'SCAN');
    expect(run.states).toEqual(['INIT', 'UNAVAILABLE', 'INIT', 'SCAN']);
  });

  test('when a gateway is done does not keep the user, who need not wait', async () => {
    const run = start();
    run.setBluetoothTrouble({ silent: ['disconnect'] });
    await run.follow(plantWifi, 'FINALIZE');
    const before = Date.now();
    void run.machine.dismiss();
    await run.follow({});
    expect(run.onDone).toHaveBeenCalledOnce();
    expect(Date.now()).toBe(before);
    expect(run.onCommissioned).toHaveBeenCalledOnce();
    await run.finish();
    expect(run.statuses()).toEqual(['CONNECTED']);
  });
});

test.each([
  ['QG1B011', 'warning 0000'],
  ['QG2A001', 'warning 0x02 char not set'],
])('the report of a %s is shown where that is switched on', async (model, message) => {
  const run = start('android', true);
  await run.follow(pick(model), 'READ_PHYSICAL_ID');
  void run.machine.dismiss();
  await run.finish();
  expect(run.messages()).toEqual([message]);
});
