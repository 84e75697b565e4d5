/*
 * Plays whole pairings in one process: a simulated phone and sensor on one side, the simulated
 * service's operations behind a stubbed fetch on the other, with fake timers in place of real
 * waiting. setUp starts a new phone and takes the sensor out of the plant, touch runs one attempt
 * with the given faults, and breakOff follows such an attempt with a faultless one that must
 * succeed. They share the plant, the faults, the log, the printed text and the issued credentials
 * at module level, so runs have to follow one another and can't overlap. The tests go from fixed
 * faults with known endings to faults at each frame and random mixtures.
 */
import { afterAll, beforeAll, describe, expect, onTestFinished, test, vi } from 'vitest';
import { brandConfig } from '#src/brand/brand-config';
import { spellingsOf, toTrace } from '#src/commissioning/fixture-traces';
import { leaveNfcConnection } from '#src/commissioning/nfc/nfc-connection';
import { addNfcTagListener, removeNfcTagListener } from '#src/commissioning/nfc/nfc-listeners';
import { startFixturePhone } from '#src/commissioning/sensor/fixture-phone';
import {
  createSensorCommissioningAttempt,
  createSensorCommissioningSession,
} from '#src/commissioning/sensor/pairing/pairing-session';
import {
  type PairingOutcome,
  runPairingAttempt,
} from '#src/commissioning/sensor/pairing/run-pairing-attempt';
import { buildSettings } from '#src/model/build-settings';
import { toAssetId } from '#src/model/identifiers';
import { certificatePemToDer, hexToBytes } from '#src/shared/bytes';
import { sleep } from '#src/shared/sleep';
import { updateAuthIdentity } from '#src/store/slices/identity';
import { updateUserConfig } from '#src/store/slices/user-config';
import { getStore } from '#src/store/store';
import type { AppLogEntry } from '#src/telemetry/log/send-app-log-entry';
import { sampleProjects } from '../simulators/common/sample-projects';
import { ServiceError, toErrorAnswer } from '../simulators/common/service-error';
import type { TouchFaults } from '../simulators/phone/page/nfc/nfc-reader';
import { commandCodes, type SensorTraits } from '../simulators/phone/page/nfc/sensor';
import type { Call } from '../simulators/service/operation';
import { operations } from '../simulators/service/operations';
import { createPlant } from '../simulators/service/plant/create-plant';
import { sensorAt } from '../simulators/service/plant/plant';
import { noise } from '../simulators/service/plant/steady-random';

// The whole pairing between the simulated sensor and the simulated service's operations, on a clock of its own.

// The runs take seconds at most: the limit is only there to end one that hangs.
vi.setConfig({ testTimeout: 300_000 });

const sensorId = 'A0B1C2D3E4F5';
const [project] = sampleProjects;
const plant = createPlant({ projectName: 'mill', displayName: 'Mill' }, Date.UTC(2025, 0, 1));
/**
 * Chosen once, while no test has paired anything yet. Each run pairs at this same position, which
 * is why setUp has to free it again.
 */
const position = [...plant.positions.values()].find((candidate) => !sensorAt(plant, candidate));
if (!project || !position) throw new Error('The plant has no position without a sensor.');

/**
 * What each name does is decided in answer. 'refused', 'broken', 'unreachable', 'silent' and
 * 'hotelPage' end before the operation runs and leave the plant as it was. 'answerLost' runs it
 * and withholds the reply, and 'slow' only makes it take 3000 ms instead of 200.
 */
const serviceFaults = [
  'refused',
  'broken',
  'unreachable',
  'silent',
  'answerLost',
  'hotelPage',
  'slow',
] as const;

/**
 * One object carries the faults of a touch, the traits of the sensor and the faults of the
 * service, so a test can name any mixture of them and touch can hand it on whole.
 */
interface Troubles extends TouchFaults, Partial<SensorTraits> {
  /** Before this frame, counted from 0. */
  at?: [frame: number, event: 'cancel' | 'nfcOff' | 'phoneSleeps'];
  /**
   * The key has to equal the operation's name, because answer looks the fault up by the last part
   * of the request's address.
   */
  StartSensorCommissioning?: (typeof serviceFaults)[number];
  /**
   * 'answerCut' runs the operation and then fails the request. It isn't among serviceFaults, so
   * the runs that go through that list don't meet it.
   */
  FinishSensorCommissioning?: (typeof serviceFaults)[number] | 'answerCut';
}

let troubles: Troubles = {};
let log: AppLogEntry[] = [];
let printed = '';
/**
 * Replies to StartSensorCommissioning, oldest first. Only setUp empties it, not touch, so that
 * breakOff still knows after its second touch what the first one was given.
 */
let issued: { Certificate: string; DeviceGroupId: string }[] = [];

/**
 * Stands in for fetch. Requests that carry log entries are kept for the tests and answered at
 * once, untouched by any fault; the others wait, may fail, and otherwise reach the plant.
 */
async function answer(request: Request, { signal }: RequestInit): Promise<Response> {
  const name = request.url.split('/').at(-1) as keyof typeof operations & keyof Troubles;
  const input = await request.json();
  for (const { EventPayload } of input.LogEventList ?? []) log.push(JSON.parse(EventPayload));
  if (input.LogEventList) return Response.json({});

  const fault = troubles[name] as Troubles['FinishSensorCommissioning'];
  // Never resolves, and rejects once the caller aborts. It serves both as the rival in the race
  // below and as the answer that doesn't come.
  const aborted = new Promise<never>((_, reject) => signal?.addEventListener('abort', reject));
  // What has been sent reaches the service, whether the phone still listens or not.
  const serve = async () => {
    await sleep(fault === 'slow' ? 3000 : 200);
    if (fault === 'unreachable') throw new TypeError('Failed to fetch');
    if (fault === 'silent') return aborted;
    if (fault === 'hotelPage') return new Response('<html>');
    if (fault === 'refused' || fault === 'broken')
      return Response.json({}, { status: fault === 'broken' ? 503 : 400 });
    // From here on the plant may have changed. The two faults that are left concern only what the
    // phone hears of it.
    const response = answerTruly(name, input);
    if (fault === 'answerCut') throw new TypeError('Failed to fetch');
    return fault === 'answerLost' ? aborted : response;
  };
  // An abort during the 200 ms wait rejects at once for the caller, while serve goes on and still
  // carries out the operation.
  return Promise.race([serve(), aborted]);
}

/**
 * Runs the operation on the shared plant at the time of the fake clock. A ServiceError becomes the
 * HTTP answer that a client would get; any other error is thrown on and so fails the request.
 */
function answerTruly(name: keyof typeof operations, input: unknown): Response {
  try {
    const reply = operations[name].answer(input as never, { plant, now: Date.now() } as Call);
    // Reached only if the operation didn't throw, so the last entry is what the sensor ought to
    // hold. breakOff also searches the log for these values.
    if (name === 'StartSensorCommissioning') issued.push(reply as (typeof issued)[number]);
    return Response.json(reply);
  } catch (error) {
    if (!(error instanceof ServiceError)) throw error;
    const { body, ...head } = toErrorAnswer(error);
    return Response.json(body, head);
  }
}

// The stubs have to be in place before the store is loaded and used. The fake timers come last,
// because from then on a timer fires only when a test moves the clock.
beforeAll(async () => {
  vi.stubGlobal('localStorage', { getItem: () => null, setItem: () => {} });
  vi.stubGlobal('navigator', { language: 'en-US', vibrate() {} });
  vi.stubGlobal('fetch', answer);
  // A custom build only prints its log.
  vi.stubGlobal('vantorix', { overriddenAppVersion: '1.2.3.0' });
  for (const level of ['info', 'warn', 'error'] as const) {
    // Collects what is printed instead of showing it, so that breakOff can search it for secrets
    // along with the log.
    console[level] = (...parts) => {
      printed += toTrace(parts.map((part) => (part instanceof Error ? String(part) : part)));
    };
  }
  const { stage = 'beta', region = '' } = project.userConfig;
  const endpoints = { apiEndpoint: 'http://localhost/service', auth: { proxyEndpoint: '' } };
  Object.assign(buildSettings.stageEndpointTable[stage]?.regions ?? {}, { [region]: endpoints });
  const store = await getStore();
  store.dispatch(updateUserConfig(project.userConfig));
  store.dispatch(updateAuthIdentity({ sessionToken: 'token' }));
  vi.useFakeTimers();
});
afterAll(() => void vi.useRealTimers());

/** A new sensor, and a position that has none. */
async function setUp(platform?: 'android' | 'ios') {
  const phone = await startFixturePhone(platform);
  // The plant outlives each test, and the sensor of an earlier run would still occupy the
  // position.
  plant.sensors.delete(sensorId);
  issued = [];
  // The phone's own functions are kept so that each touch wraps these. Wrapping the wrapper of an
  // earlier touch would bring that touch's event and its list of closings into the next one.
  const { transceive, close } = phone.nfc;

  // Runs one attempt to its end and returns what came of it. The outcome stays undefined if the
  // attempt never started, never ended or threw, which breakOff checks for.
  async function touch(given: Troubles = {}) {
    troubles = given;
    log = [];
    printed = '';
    const screen = new AbortController();
    const events = {
      cancel() {
        screen.abort();
        leaveNfcConnection();
      },
      nfcOff: () => phone.setNfc('disabled'),
      // Moves the clock on by a minute without firing the timers in between, as if the phone had
      // stood still.
      phoneSleeps: () => vi.setSystemTime(Date.now() + 60_000),
    };
    const progress: number[] = [];
    const closings: string[] = [];
    let outcome: PairingOutcome | undefined;
    // Compares the number of frames so far before passing this one on: with at [3, 'cancel'] three
    // frames have gone, and the cancellation comes just before the fourth. The frame is still
    // handed on afterwards.
    phone.nfc.transceive = (frame) => {
      if (given.at?.[0] === phone.nfcFrames().length) events[given.at[1]]();
      return transceive(frame);
    };
    phone.nfc.close = (message, isSuccess) => {
      closings.push(message);
      return close(message, isSuccess);
    };
    // Each touch gets a session and an attempt of its own, so nothing is carried over in them from
    // a touch that failed.
    const listener = addNfcTagListener(async ({ tag }) => {
      outcome = await runPairingAttempt(tag, {
        session: createSensorCommissioningSession(
          toAssetId({ ...position }),
          createSensorCommissioningAttempt(),
        ),
        brandConfig,
        signal: screen.signal,
        onDetection() {},
        onProgress: ({ value }) => progress.push(value),
      });
    });
    // An earlier 'nfcOff' may have left it disabled on this phone.
    phone.setNfc('enabled');
    // The session's promise isn't awaited, since it may outlast this step, and its rejection is
    // swallowed so that it doesn't count as an unhandled error of the test run.
    if (platform === 'ios') phone.nfc.startSession('').catch(() => {});
    phone.touchSensor(sensorId, given, given);
    // Without this, the listener would answer the next touch too and start a second attempt there.
    removeNfcTagListener(listener);
    // Drives the attempt, its requests and its waits to the end. Only after this are the outcome
    // and the log complete.
    await vi.runAllTimersAsync();
    return { outcome, progress, closings, ending: log.at(-1), frameCount: phone.nfcFrames().length };
  }

  /** Breaks a pairing off, and checks all that must hold however it ended. Returns how it did. */
  async function breakOff(given: Troubles) {
    const { outcome, progress, closings, ending } = await touch(given);
    const about = JSON.stringify(given);
    const isHeld = plant.sensors.has(sensorId);
    const expectWorkingSensor = () => {
      const { Certificate = '', DeviceGroupId = '' } = issued.at(-1) ?? {};
      const credentials = {
        certificate: certificatePemToDer(Certificate),
        groupId: hexToBytes(DeviceGroupId),
      };
      expect(phone.sensorWith(sensorId).state.credentials, about).toEqual(credentials);
    };

    // This goes one way only: a sensor that the service holds must have the credentials issued
    // last. What a sensor carries that the service doesn't hold isn't checked until the next
    // touch.
    if (isHeld) expectWorkingSensor();
    // The reverse isn't demanded, because the service may hold a sensor although the phone never
    // heard so.
    if (outcome === 'paired') expect(isHeld, about).toBe(true);
    expect(progress.includes(100), about).toBe(outcome === 'paired');
    // Progress may stand still, as in 95, 95, but never fall. toSorted makes a copy; sorting in
    // place would compare the list with itself.
    expect(progress, about).toEqual(progress.toSorted((a, b) => a - b));
    // It ends once: for the user, for the phone and in the log.
    expect([outcome !== undefined, closings.length, log.length], about).toEqual([true, 1, 2]);
    const told = JSON.stringify(log) + printed;
    const secrets = issued.flatMap(({ Certificate, DeviceGroupId }) => {
      // Bytes 6 to 23 stand for the certificate, so a trace that holds only a piece of it around
      // these bytes is found as well. spellingsOf then gives the forms in which bytes might have
      // been written.
      const part = certificatePemToDer(Certificate).slice(6, 24);
      return [part, hexToBytes(DeviceGroupId)].flatMap(spellingsOf).concat(DeviceGroupId);
    });
    for (const secret of secrets) expect(told, about).not.toContain(secret);

    // Nothing that it left behind stands in the way of the next touch, not even a sensor that is paired by now.
    const next = await touch();
    expect(next.outcome, about).toBe('paired');
    // Not exactly one, since the broken attempt may already have taken a measurement.
    expect(phone.sensorWith(sensorId).state.measurements, about).toBeGreaterThan(0);
    expect(plant.sensors.has(sensorId), about).toBe(true);
    expectWorkingSensor();
    // The step at which the first touch ended, by its last log entry. An entry without a step
    // gives the outcome instead, which is how a completed pairing comes back as 'paired'.
    return ending?.parameters?.step ?? outcome;
  }

  return { phone, touch, breakOff };
}

test.each<Troubles>([{ firmware: '1.3.1' }, { firmware: '1.3.2', signatureForm: 'der' }])(
  'a sensor with %o is paired, kept awake meanwhile, and measures',
  async (traits) => {
    const { phone, touch } = await setUp();
    const { outcome, progress, ending, closings } = await touch(traits);
    expect(outcome).toBe('paired');
    expect(progress).toEqual([10, 20, 30, 50, 70, 90, 95, 95, 100]);
    expect(closings).toEqual([`Sensor "${sensorId}" paired successfully.`]);
    expect(ending).toMatchObject({
      occasion: 'SENSOR_COMMISSIONING_SUCCEEDED',
      physicalId: sensorId,
      parameters: { stepNo: 11, firmwareVersion: traits.firmware, failureCount: 0 },
    });
    expect(phone.nfcFrames().map(({ sent }) => sent)).toContain('02aa02014000');
    expect(phone.sensorWith(sensorId).state.measurements).toBe(1);
    expect((await getStore()).getState().sensors[toAssetId({ ...position })]).toMatchObject([
      { PhysicalId: sensorId },
    ]);
  },
);

// The columns are the faults, the outcome, the logged reason, the end of the logged occasion and
// words from the closing message. The two rows for 'readCsrChunk' differ only in a lost frame,
// which turns a critical error into a human one at the same step.
test.each<[Troubles, PairingOutcome, string, string, string]>([
  [{ slipsAfter: 0 }, 'slipped', 'NFC_OPEN', 'HUMAN_ERROR', 'Failed to read'],
  [{ isMailboxOff: true }, 'slipped', 'WAITING_FOR_MB_ON', 'HUMAN_ERROR', 'Failed to read'],
  [{ model: 'QO1A001' }, 'refused', 'NOT_SUPPORTED_MODEL', 'HUMAN_ERROR', 'Durvane sensor'],
  [{ model: 'XX' }, 'refused', 'NOT_SUPPORTED_MODEL', 'CRITICAL_ERROR', 'Durvane sensor'],
  [{ model: 'QO1B094' }, 'refused', 'BACKEND_ERROR_4xx', 'CRITICAL_ERROR', 'Commissioning has failed.'],
  [{ refusedCommand: 'readCsrChunk' }, 'slipped', 'READ_CSR', 'CRITICAL_ERROR', 'Failed to read'],
  [
    { refusedCommand: 'readCsrChunk', lostFrames: [7] },
    'slipped',
    'READ_CSR',
    'HUMAN_ERROR',
    'Failed to read',
  ],
  [
    { slipsAfter: 40, StartSensorCommissioning: 'silent' },
    'slipped',
    'KEEPALIVE_ERROR',
    'HUMAN_ERROR',
    'Failed to read',
  ],
  [{ refusedCommand: 'noop' }, 'slipped', 'KEEPALIVE_ERROR', 'CRITICAL_ERROR', 'Failed to read'],
  [{ refusedCommand: 'takeMeasurement' }, 'slipped', 'TRIGGER_MEASUREMENTS_FAIL', 'INFO', 'Failed to read'],
  [{ at: [3, 'cancel'] }, 'slipped', 'CANCELED', 'HUMAN_ERROR', ''],
  [{ at: [38, 'cancel'] }, 'refused', 'BACKEND_REQUEST_CANCELED', 'HUMAN_ERROR', ''],
  [
    { StartSensorCommissioning: 'broken' },
    'refused',
    'BACKEND_ERROR_5xx',
    'CRITICAL_ERROR',
    'commissioning failed',
  ],
  [
    { FinishSensorCommissioning: 'silent' },
    'refused',
    'NETWORK_ERROR',
    'HUMAN_ERROR',
    'commissioning failed',
  ],
])('with %j it has %s: %s', async (given, outcome, reason, occasion, lastWords) => {
  expect(await (await setUp()).touch(given)).toMatchObject({
    outcome,
    ending: { reason, occasion: `SENSOR_COMMISSIONING_${occasion}`, parameters: { failureCount: 1 } },
    closings: [expect.stringContaining(lastWords)],
  });
});

test.each(['answerCut', 'answerLost'] as const)(
  'who has paired a sensor hears of no failure when only the last answer is missing: %s',
  async (fault) => {
    const store = await getStore();
    // Gathers the alerts at each change of the store, because one that is gone again by the end
    // would otherwise be missed. subscribe returns its own undoing, which runs when the test is
    // finished.
    const told = new Set<string>();
    onTestFinished(
      store.subscribe(() => {
        for (const { alertType } of store.getState().alerts) told.add(alertType);
      }),
    );
    const { outcome } = await (await setUp()).touch({ FinishSensorCommissioning: fault });
    expect(outcome).toBe('paired');
    expect([...told]).toEqual(['success']);
  },
);

describe('the service holds a sensor that works or none', () => {
  // Endings that breaking off at each frame must produce, whether by slipping or by cancelling.
  // The endings that only one of the two has are given with its row.
  const stepsOnTheWire = [
    'VALIDATE_PRODUCT_ID',
    'READ_FW_VERSION',
    'READ_PHYSICAL_ID',
    'READ_CSR',
    'READ_SIGNATURE',
    'START_COMMISSIONING',
    'WRITE_DATA',
  ];

  test.each<[string, (frame: number) => Troubles, string[]]>([
    ['the phone slips', (frame) => ({ slipsAfter: frame }), ['OPEN_NFC_CONNECTION', 'TRIGGER_MEASUREMENT']],
    ['the user cancels', (frame) => ({ at: [frame, 'cancel'] }), ['OPEN_NFC_CONNECTION', 'paired']],
  ])('when %s, at each frame in turn', async (_, troublesAt, otherEnds) => {
    // A faultless run tells how many frames a pairing takes, so the loop follows by itself when
    // the exchange grows or shrinks.
    const { frameCount } = await (await setUp()).touch();
    const ends = new Set();
    for (let frame = 0; frame < frameCount; frame++)
      ends.add(await (await setUp()).breakOff(troublesAt(frame)));
    // Equality works both ways: an unexpected ending fails the test, and so does a step at which
    // no frame broke off.
    expect(ends).toEqual(new Set([...stepsOnTheWire, ...otherEnds]));
  });

  test('when the sensor refuses a command or the service fails, each in turn', async () => {
    const cases: Troubles[] = [
      ...Object.keys(commandCodes).map((name) => ({ refusedCommand: name as keyof typeof commandCodes })),
      ...serviceFaults.map((fault) => ({ StartSensorCommissioning: fault })),
      ...serviceFaults.map((fault) => ({ FinishSensorCommissioning: fault })),
    ];
    for (const given of cases) {
      // A slow service still answers in time, and a lost last answer comes after the pairing was
      // done. A lost answer to StartSensorCommissioning does harm, since the phone never gets the
      // credentials.
      const isHarmless =
        Object.values(given).includes('slow') || given.FinishSensorCommissioning === 'answerLost';
      expect((await (await setUp()).breakOff(given)) === 'paired', JSON.stringify(given)).toBe(isHarmless);
    }
  });

  test('in 300 runs with random faults', async () => {
    // The count of draws picks the next number from a fixed seed, so each execution has the same
    // 300 runs. Adding, removing or reordering a draw changes all that follow.
    let drawn = 0;
    const below = (limit: number) => Math.floor(noise(20_250_101, drawn++) * limit);
    const oneOf = <Entry>(entries: readonly Entry[]) => entries[below(entries.length)] as Entry;
    // Keeps the value in about one case of five. The value has been drawn before the call, so its
    // draws are used up even when it is dropped.
    const sometimes = <Value>(value: Value) => (below(5) === 0 ? value : undefined);
    // Up to the given number of frames, each from 0 to 99, possibly with repeats; frames(2) gives
    // none, one or two.
    const frames = (most: number) => Array.from({ length: below(most + 1) }, () => below(100));

    const ends = new Set();
    for (let run = 0; run < 300; run++) {
      const { breakOff } = await setUp(oneOf(['android', 'ios'] as const));
      const end = await breakOff({
        firmware: oneOf(['1.3.1', '1.6.2']),
        lostFrames: frames(12),
        lostAnswers: frames(2),
        hasStaleAnswer: sometimes(true),
        slipsAfter: sometimes(below(100)),
        silentFrom: sometimes(below(100)),
        at: sometimes([below(100), oneOf(['cancel', 'nfcOff', 'phoneSleeps'] as const)]),
        StartSensorCommissioning: sometimes(oneOf(serviceFaults)),
        FinishSensorCommissioning: sometimes(oneOf(serviceFaults)),
      });
      ends.add(end);
    }
    // Other endings are allowed here. This only makes sure that the random faults reached each of
    // these at least once.
    expect([...ends]).toEqual(expect.arrayContaining([...stepsOnTheWire, 'FINISH_COMMISSIONING', 'paired']));
  });
});
