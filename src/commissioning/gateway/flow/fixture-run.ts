/*
 * Drives the commissioning machine through whole sessions against a simulated gateway and service,
 * and gathers what can be observed of them. A road plays the user: it maps states to choices, and
 * `follow` applies them while moving the fake clock from timer to timer. `startRun` resets what
 * runs share in this module before opening a dialog, whereas `openDialog` alone keeps it, as on a
 * phone with a past. Neither starts the machine, so a test calls `machine.start()` before
 * following a road.
 */
import { setImmediate } from 'node:timers/promises';
import { beforeEach, vi } from 'vitest';
import { brandConfig } from '#src/brand/brand-config';
import { buildSettings } from '#src/model/build-settings';
import { userConfig } from '#src/service/fixture-service';
import { isPhraseContent } from '#src/store/flash-messages';
import { updateAuthIdentity } from '#src/store/slices/identity';
import { updateUserConfig } from '#src/store/slices/user-config';
import { getStore } from '#src/store/store';
import type { AppLogEntry } from '#src/telemetry/log/send-app-log-entry';
import { BleClient, bleClient } from '../../bluetooth/ble-client';
import { toTrace } from '../../fixture-traces';
import { type FixtureHall, startFixtureHall } from '../fixture-hall';
import { automaticEthernetConfig } from '../protocol/gateway-protocol';
import { gatewaysInHand } from '../unfinished-registrations';
import { type CommissioningMachine, createCommissioningMachine } from './commissioning-machine';
import type { GatewayCommissioningState as State } from './commissioning-session';

/**
 * Vitest moves `vi.mock` above the imports, so the array its factory writes to must be hoisted as
 * well.
 */
const entries = vi.hoisted((): Partial<AppLogEntry>[] => []);
vi.mock('#src/telemetry/log/send-app-log-entry', () => ({
  sendDebugEntry: async (occasion: string, fields: object) => entries.push({ occasion, ...fields }),
}));

const stored = new Map<string, string>();
vi.stubGlobal('localStorage', {
  getItem: (key: string) => stored.get(key) ?? null,
  setItem: (key: string, value: string) => stored.set(key, value),
});
const store = await getStore();
// Node has no `window`, yet the signature step reads its plugin from there.
vi.stubGlobal('window', globalThis);
const here = { apiEndpoint: 'http://localhost', auth: { proxyEndpoint: 'http://localhost' } };
buildSettings.stageEndpointTable.beta = { app: '', log: '', regions: { here } };
const printed: unknown[] = [];

/** Cryptography takes true time, which the made-up clock must wait for if a run is to be the same each time. */
const computations = new Set<Promise<unknown>>();
for (const name of [
  'generateKey',
  'importKey',
  'exportKey',
  'deriveBits',
  'digest',
  'sign',
  'verify',
  'encrypt',
  'decrypt',
] as const) {
  // The methods of `crypto.subtle` reject a foreign receiver, so each is bound before it is
  // wrapped.
  const compute = crypto.subtle[name].bind(crypto.subtle) as (...given: unknown[]) => Promise<unknown>;
  const watched = (...given: unknown[]) => {
    const result = compute(...given);
    computations.add(result);
    return result;
  };
  Object.assign(crypto.subtle, { [name]: watched });
}

beforeEach(() => {
  // `setImmediate` stays real because `settle` relies on it. `Date` is faked along with the
  // timers, so that the age of a scanned gateway and the limit in `follow` keep to the same clock.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  for (const level of ['info', 'error'] as const) console[level] = (...line) => void printed.push(line);
});

/** What a user does whenever the machine waits for a choice. */
export type Road = Partial<Record<State, (machine: CommissioningMachine) => void>>;

export const secrets = { networkUsername: 'gateway', networkKey: 'flywheel' };

/**
 * Chooses nothing while no gateway on offer has this prefix; `follow` then moves the clock on and
 * scanning continues.
 */
export const pick = (model: string): Road => ({
  SCAN_IDLE({ getSnapshot, selectGateway }) {
    const gateway = getSnapshot().gateways.find(({ name }) => name?.startsWith(model));
    if (gateway) selectGateway(gateway);
  },
});

export const overWifi = (ssid: string, credentials = {}): Road => ({
  ...pick('QG1B011'),
  CHOOSE_NETWORK_TYPE: (machine) => machine.enableConnectivityMode('WIFI'),
  // A network that isn't listed is chosen as a hidden one: its empty name leads to AUTH_NETWORK,
  // where the wanted name goes in as `manualSSID`.
  SELECT_NETWORK: ({ getSnapshot, selectNetwork }) =>
    selectNetwork(
      getSnapshot().networks.find((network) => network.ssid === ssid) ?? { ssid: '', rssi: Number.NaN },
    ),
  AUTH_NETWORK: (machine) =>
    machine.confirmCredentials({ manualSSID: ssid, networkUsername: '', networkKey: '', ...credentials }),
});

export const overCable = (fixed?: { ipAddress: string; router: string }): Road => ({
  ...pick('QG1B012'),
  SELECT_ETHERNET_CONFIG: (machine) => (fixed ? machine.chooseStaticIp() : machine.chooseAutomaticIp()),
  // Later spreads win: the automatic settings fill whatever `fixed` leaves out.
  CONFIGURE_ETHERNET: (machine) =>
    machine.confirmStaticIp({ ...automaticEthernetConfig, isStaticIp: true, ...fixed }),
});

export type Run = ReturnType<typeof startRun>;

/** One session on a phone of its own, under a made-up clock. */
export function startRun(platformId?: 'android' | 'ios', showsGatewayLogs = false) {
  vi.clearAllTimers();
  // Emptied in place, since the mocked log sender and the handles returned to tests hold this very
  // array.
  entries.length = 0;
  printed.length = 0;
  stored.clear();
  gatewaysInHand.clear();
  // Other modules have imported this one client, so its fields are overwritten instead of the
  // object being replaced. `Object.assign` leaves alone what the new instance lacks, hence the
  // explicit reset of the callback.
  Object.assign(bleClient, new BleClient(), { initializationCallback: undefined });
  signInTo(userConfig.projectId);
  return openDialog(startFixtureHall(platformId), showsGatewayLogs);
}

export function signInTo(projectId: string) {
  store.dispatch(updateUserConfig({ ...userConfig, projectId }));
  store.dispatch(updateAuthIdentity({ sessionToken: 'token' }));
}

/** A session on a phone that may have had others. */
export function openDialog(hall: FixtureHall, showsGatewayLogs = false) {
  const listeners = { onCommissioned: vi.fn(), onDone: vi.fn() };
  const machine = createCommissioningMachine(
    { locationId: '/r//hall', brandConfig, showsGatewayLogs },
    listeners,
  );
  const state = () => machine.getSnapshot().state;

  const states: State[] = ['INIT'];
  // The machine also notifies on redraws within a state, so only changes are recorded. A state
  // entered again later is listed again.
  machine.subscribe(() => state() !== states.at(-1) && states.push(state()));
  const messages = new Map<string, string>();
  // The store reports the same alert at every dispatch while it is shown; the key keeps it to one
  // message, which outlasts the alert itself. A `warning` with the phrase
  // `gateway.commissioning.error.network_error` becomes `warning network_error`.
  const unsubscribe = store.subscribe(() => {
    for (const { key, alertType, content } of store.getState().alerts) {
      const [item] = content;
      messages.set(key, `${alertType} ${isPhraseContent(item) ? item.phrase.split('.').at(-1) : item}`);
    }
  });

  async function settle() {
    do {
      // The set is emptied before the wait, so that computations begun meanwhile are caught by
      // another round. The real `setImmediate` lets pending promise callbacks run before the set
      // is looked at again.
      const running = [...computations];
      computations.clear();
      await Promise.allSettled(running);
      await setImmediate();
    } while (computations.size > 0);
  }

  /** Lets the user follow a road until the condition holds, the session ends or the time is over. */
  async function follow(road: Road, until: State | (() => unknown) = () => false, limit = 60_000) {
    // A named state counts as reached if it was ever entered, even before this call.
    const hasArrived = typeof until === 'string' ? () => states.includes(until) : until;
    const end = Date.now() + limit;
    await settle();
    while (!hasArrived() && listeners.onDone.mock.calls.length === 0 && Date.now() < end) {
      const before = state();
      road[before]?.(machine);
      // With the state unchanged and no timer pending, nothing more would happen by itself, so the
      // run stops here. After a choice that changed the state, the clock stands still for one
      // round, to let the new step begin.
      if (state() === before && vi.getTimerCount() === 0) return;
      if (state() === before) vi.advanceTimersToNextTimer();
      await settle();
    }
  }

  /** Lets all that is still under way come to its end. */
  async function finish() {
    await settle();
    // The bound ends runs whose timers renew themselves, as scanning does with each pause.
    for (let turn = 0; turn < 1000 && vi.getTimerCount() > 0; turn++) {
      vi.advanceTimersToNextTimer();
      await settle();
    }
    unsubscribe();
  }

  return {
    ...hall,
    ...listeners,
    machine,
    states,
    follow,
    finish,
    entries,
    /** Each entry as its occasion and its reason. */
    log: () =>
      entries.map(({ occasion = '', reason }) =>
        `${occasion.replace('GW_COMMISSIONING_', '')} ${reason ?? ''}`.trim(),
      ),
    messages: () => [...messages.values()],
    statuses: () => [...hall.service.records.values()].map(({ DeviceStatus }) => DeviceStatus),
    /** Everything that was written anywhere but into the gateway. */
    traces: () => toTrace([printed, entries, hall.service.calls, store.getState(), stored]),

    /** Puts a test's own answer in place of the gateway's, for the characteristic with this last byte. */
    answerReads(lastByte: string, answer: string | undefined) {
      // Taken at the time of the call, so several replacements stack: a read for another
      // characteristic falls through to the previous one.
      const { read } = hall.facility;
      hall.facility.read = async (address, service, uuid) => {
        if (!uuid.endsWith(lastByte)) return read(address, service, uuid);
        if (answer === undefined) throw new Error('Read refused');
        // Tests give hex, while the facility answers in base64: `0a` becomes `Cg==`.
        return { value: Buffer.from(answer, 'hex').toString('base64') };
      };
    },
    refuseWrites(lastByte: string) {
      const { write } = hall.facility;
      // The third argument is the characteristic. A refused write resolves with a status instead
      // of throwing, and never gets to the gateway.
      hall.facility.write = async (...given) =>
        given[2].endsWith(lastByte) ? { status: 'refused' } : write(...given);
    },
  };
}
