/*
 * Drives the pairing, search and measurement screens in a real browser against a simulated phone
 * and a faked service. A test sets the service's answers, opens a screen, touches a simulated
 * sensor, and then looks at what the user sees, the flash messages, the log events and the calls
 * made to onDismiss. Time is real here, so results are polled for rather than read once. The store
 * and the spies are shared by the whole file, which is why they are reset before each test.
 */
import type { ReactNode } from 'react';
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FixtureProgram, signInToFixture } from '#src/context/fixture-program';
import { toPositionRecord } from '#src/model/record-converters';
import { getHistory } from '#src/routing/hash-history';
import { answerRequests, type FixtureCall, loseConnection, refusal } from '#src/service/fixture-fetch';
import { readPreferences } from '#src/store/device-preferences';
import { removeAlert } from '#src/store/slices/alerts';
import { setGettingStartedState } from '#src/store/slices/user-settings';
import { getStore } from '#src/store/store';
import { startFixturePhone } from './fixture-phone';
import { TakeMeasurementModal } from './measurement/take-measurement-modal';
import { PairSensorModal } from './pairing/pair-sensor-modal';
import { ScanSensorByNFCModal } from './search/scan-sensor-by-nfc-modal';
import { ScanSensorInstructionModal } from './search/scan-sensor-instruction-modal';

const store = await getStore();
/**
 * Shared by the position, the sensor and the asset, so that the service's answers agree with the
 * place the screens are working on.
 */
const paths = { SitePath: '/r/hall', AssetPath: '/pump/bearing' };
const position = toPositionRecord(paths);
const Sensor = { ...paths, PhysicalId: 'A0B1C2D3E4F5' };
const registration = { CommissioningId: 'c-1', DeviceGroupId: 'ab'.repeat(16), Certificate: 'MIIAAQA=' };
/**
 * Answers that let a pairing succeed. Tests spread them first and then override single operations,
 * so the order within those objects matters.
 */
const pairingAnswers = {
  StartSensorCommissioning: () => registration,
  FinishSensorCommissioning: () => ({ Sensor }),
  GetAsset: () => ({ Asset: paths }),
};
const onDismiss = vi.fn();
const vibrate = vi.spyOn(navigator, 'vibrate');
/** A touch takes its real time here. */
const patience = { timeout: 12_000 };
/**
 * Retries the read until the assertion holds or 12 seconds are over. Pass a function that reads
 * afresh: a value taken beforehand would never change.
 */
const eventually = <Value,>(read: () => Value) => expect.poll(read, patience);

beforeEach(() => {
  signInToFixture();
  store.dispatch(setGettingStartedState('DISMISSED'));
  // The store outlives a test, so a message left by the previous one would satisfy or spoil the
  // next check of the flashes.
  for (const { key } of store.getState().alerts) store.dispatch(removeAlert(key));
  onDismiss.mockClear();
  vibrate.mockClear().mockReturnValue(true);
  // A custom build only prints its log.
  window.vantorix = { overriddenAppVersion: '1.2.3.0' };
});

/**
 * Starts the phone before the first render, so the screen finds it when it mounts. Further screens
 * are opened with openNext on the same phone, which is how one screen's leftovers can be tested
 * against the next.
 */
async function open(screen: ReactNode, platform?: 'android' | 'ios') {
  const phone = await startFixturePhone(platform);
  async function openNext(next: ReactNode) {
    // Cleared before each render, so that the wait below sees the wake lock of this screen and not
    // of an earlier one. Once it has been acquired, the test goes on to touch.
    phone.wakeLock.acquire.mockClear();
    const { unmount } = await render(next, { wrapper: FixtureProgram });
    await eventually(() => phone.wakeLock.acquire).toHaveBeenCalled();
    return unmount;
  }
  return { ...phone, openNext, unmount: await openNext(screen) };
}

const see = (text: string) => expect.element(page.getByText(text).first(), patience).toBeVisible();
/**
 * Is satisfied by any call since the last mockClear. A test that closes two screens has to clear
 * in between, or the second wait ends at once.
 */
const dismissal = () => eventually(() => onDismiss).toHaveBeenCalled();
/**
 * The alerts as one string, which lets tests look for a text key or an id wherever it stands; '[]'
 * means that there are none.
 */
const flashes = () => JSON.stringify(store.getState().alerts);
/**
 * Flattens the batches of log events into one list in the order of the calls. An event is named by
 * its reason if it has one, otherwise by its occasion.
 */
const logOf = (calls: FixtureCall[]) =>
  calls
    .flatMap(({ body }) => body?.LogEventList ?? [])
    .map(({ EventPayload }) => JSON.parse(EventPayload))
    .map(({ occasion, reason }) => reason ?? occasion);

describe('pairing', { timeout: 30_000 }, () => {
  const screen = <PairSensorModal pairingPosition={position} onDismiss={onDismiss} />;

  test('asks for another touch after a wrong one, ignores a second tag, and closes when done', async () => {
    const calls = answerRequests(pairingAnswers);
    const phone = await open(screen);
    phone.touchOtherTag();
    await see('Please try re-positioning your phone.');
    await eventually(() => calls.map(({ name }) => name)).toContain('GetAsset');
    phone.touchSensor(Sensor.PhysicalId);
    // The second touch comes while the first is still being handled. It must not start another
    // pairing and only leaves IGNORE_ANOTHER_NFC_TAG in the log.
    phone.touchSensor(Sensor.PhysicalId);
    await see("Don't move your phone");
    // The hint from the wrong tag has to be gone once a proper touch is under way.
    expect(page.getByText('re-positioning').query()).toBeNull();
    await dismissal();

    expect(calls.find(({ name }) => name === 'StartSensorCommissioning')?.body).toMatchObject({
      ...Sensor,
      SensorType: 'QO1B011',
      Description: 'Quessel Ovelle',
      CSR: expect.stringContaining('BEGIN CERTIFICATE REQUEST'),
    });
    await eventually(flashes).toContain(Sensor.PhysicalId);
    await eventually(() => logOf(calls)).toEqual([
      'SENSOR_COMMISSIONING_STARTED',
      'UNKNOWN_TAG',
      'SENSOR_COMMISSIONING_STARTED',
      'IGNORE_ANOTHER_NFC_TAG',
      'SENSOR_COMMISSIONING_SUCCEEDED',
    ]);
    // The wrong tag gives the pattern of short pulses, the finished pairing one long pulse of 500
    // ms. The ignored second touch doesn't vibrate.
    expect(vibrate.mock.calls).toEqual([[[100, 100, 100, 100, 100, 100]], [500]]);
    await phone.unmount();
    expect(phone.wakeLock.release).toHaveBeenCalledOnce();
  });

  test('that is left while the service is asked says nothing, and closes nothing that was opened since', async () => {
    // A placeholder until the promise below is created. Its executor runs at once, so `answer` is
    // the real resolver before the screen opens.
    let answer = (_: object) => {};
    const pending = new Promise((resolve) => {
      answer = resolve;
    });
    const calls = answerRequests({ ...pairingAnswers, StartSensorCommissioning: () => pending });
    const phone = await open(screen);
    phone.touchSensor();
    await eventually(() => calls.map(({ name }) => name)).toContain('StartSensorCommissioning');
    await phone.unmount();
    answer(registration);
    // Waiting for this entry first gives the two checks below their meaning: by then the late
    // answer has been dealt with, so silence is a result and not just earliness.
    await eventually(() => logOf(calls)).toContain('BACKEND_REQUEST_CANCELED');
    expect(onDismiss).not.toHaveBeenCalled();
    expect(flashes()).toBe('[]');
  });

  // The sensor has been registered, but the phone never hears so. The screen then has to ask
  // ListSensors, and finding the sensor at the expected position counts as success.
  test('succeeds when only the last answer was lost', async () => {
    answerRequests({
      ...pairingAnswers,
      FinishSensorCommissioning: loseConnection,
      ListSensors: () => ({ Sensors: [Sensor] }),
    });
    (await open(screen)).touchSensor(Sensor.PhysicalId);
    await eventually(flashes).toContain('sensor.commissioning.success_msg');
  });

  // Both rows start from the same conflict and differ in the lookup that follows. An empty list
  // shows the sensor isn't at this position, so it is in use elsewhere; a lost connection leaves
  // that open, and the message must not claim it.
  test.each([
    ['already_commissioned', () => ({ Sensors: [] })],
    ['unknown_error', loseConnection],
  ])('of a sensor in use says %s, by what is known of its position', async (message, ListSensors) => {
    answerRequests({
      ...pairingAnswers,
      StartSensorCommissioning: () => refusal('CONFLICT_EXCEPTION'),
      ListSensors,
    });
    (await open(screen)).touchSensor();
    await dismissal();
    await eventually(flashes).toContain(`sensor.commissioning.${message}`);
  });

  test('on iOS speaks through the sheet alone, and closes once although session and touch both fail', async () => {
    const calls = answerRequests({
      ...pairingAnswers,
      StartSensorCommissioning: () => refusal('CONFLICT_EXCEPTION'),
      ListSensors: () => ({ Sensors: [] }),
    });
    const phone = await open(screen, 'ios');
    expect(page.getByRole('dialog').query()).toBeNull();
    phone.touchSensor();
    await eventually(() => calls.map(({ name }) => name)).toContain('GetAsset');
    // The whole sequence is compared, so an additional text fails the test too. Progress stops at
    // 50% because the refused StartSensorCommissioning is the step that follows.
    expect(phone.onSheet.mock.calls.map(([text]) => text)).toEqual([
      expect.stringContaining('Hold your phone'),
      ...['10%', '20%', '30%', '50%'],
      'Sensor is already commissioned to another position.',
    ]);
    // Both the failed touch and the end of the session could close the screen; the caller must
    // hear of it once.
    expect(onDismiss).toHaveBeenCalledOnce();
  });

  // The same successful pairing leaves no message when the guide is dismissed, and one while the
  // guide is at its third step.
  test.each([
    ['DISMISSED', 0],
    ['EXECUTE_STEP3', 1],
  ] as const)('on iOS with the guide at %s leaves %i messages', async (state, count) => {
    answerRequests(pairingAnswers);
    store.dispatch(setGettingStartedState(state));
    (await open(screen, 'ios')).touchSensor();
    await dismissal();
    await eventually(() => store.getState().alerts).toHaveLength(count);
  });

  test('closes at once in a browser', async () => {
    // Rendered without a fixture phone being started, and checked without polling: the screen has
    // to give up while it mounts.
    await render(screen, { wrapper: FixtureProgram });
    expect(onDismiss).toHaveBeenCalledOnce();
  });

  test('leads to the settings while NFC is off, and goes on when the user is back', async () => {
    const phone = await startFixturePhone();
    const openSettings = vi.spyOn(phone.nfc, 'openSettings');
    // Sets the new state before the resume event, so that a screen which looks again on resume
    // finds the new value.
    const comeBackWith = (state: 'enabled' | 'disabled') => {
      phone.setNfc(state);
      document.dispatchEvent(new Event('resume'));
    };
    // The state has to be set between starting the phone and rendering, which is why this test
    // doesn't use `open`.
    phone.setNfc('none');
    await render(screen, { wrapper: FixtureProgram });
    await see('No NFC Scanner');
    comeBackWith('disabled');
    await page.getByRole('button', { name: /settings/i }).click();
    expect(openSettings).toHaveBeenCalledOnce();
    comeBackWith('enabled');
    await see('Hold your phone close to a sensor to register it.');
  });
});

describe('the search', { timeout: 30_000 }, () => {
  const onSuccess = vi.fn();
  const screen = <ScanSensorByNFCModal onSuccess={onSuccess} onDismiss={onDismiss} />;
  beforeEach(() => void onSuccess.mockClear());

  test('tells a hidden sensor from an unknown one and from a lost answer, and finds the next', async () => {
    // One refusal is used up per touch: 503 is a temporary failure, 403 with 'on this site' a
    // hidden sensor, and the other 403 an unknown one. The fourth touch finds the list empty and
    // gets the sensor.
    const refusals = [
      new Response('', { status: 503 }),
      ...['No access on this site', 'No access'].map((Message) =>
        Response.json({ Message }, { status: 403 }),
      ),
    ];
    const calls = answerRequests({ GetSensor: () => refusals.shift() ?? { Sensor } });
    const phone = await open(screen);
    for (const text of [
      'Try again in a few minutes',
      'Update site permissions',
      'Verify that the sensor',
      'Remove your phone',
    ]) {
      phone.touchSensor(Sensor.PhysicalId);
      // Each text is awaited before the next touch, so the touches don't overlap and every refusal
      // meets its own message.
      await see(text);
    }
    // Matching an array also fixes its length, so the three refused touches must not have called
    // onSuccess. The position follows from the paths in the sensor's answer.
    expect(onSuccess.mock.calls).toMatchObject([[{ PositionId: position.Id }]]);
    expect(calls.find(({ name }) => name === 'GetSensor')?.body).toEqual({ PhysicalId: Sensor.PhysicalId });
    expect(onDismiss).not.toHaveBeenCalled();
  });

  test('leads nowhere and says nothing once it has been closed', async () => {
    const calls = answerRequests({ GetSensor: () => ({ Sensor }) });
    const phone = await open(screen);
    phone.touchSensor();
    await phone.unmount();
    // The failure entry is the last thing an abandoned search does, so the checks after it cannot
    // pass merely by being too early.
    await eventually(() => logOf(calls)).toContain('SENSOR_SEARCH_FAILED');
    expect(onSuccess).not.toHaveBeenCalled();
    expect(vibrate).not.toHaveBeenCalled();
  });

  test("closes for another brand's sensor", async () => {
    const calls = answerRequests({});
    // The model is refused before the sensor's id is read, so no GetSensor answer is needed. The
    // flash appears because this phone isn't an iOS one, where the sheet shows the text instead.
    (await open(screen)).touchSensor(undefined, {}, { model: 'QO1A001' });
    await dismissal();
    await eventually(() => logOf(calls)).toEqual([
      'SENSOR_SEARCH_STARTED',
      'NOT_SUPPORTED_MODEL',
      'SENSOR_SEARCH_FAILED',
    ]);
    await eventually(flashes).toContain('sensor_not_supported_model');
  });

  // Covers both directions: cancelling the sheet dismisses the screen, and unmounting the screen
  // ends the sheet. The second must not call onDismiss, so the count stays at one.
  test('closes with the sheet of iOS, and the sheet with it', async () => {
    const phone = await open(screen, 'ios');
    phone.cancelScan();
    await dismissal();
    const next = await open(screen, 'ios');
    await next.unmount();
    expect(next.onSheet).toHaveBeenLastCalledWith('', 'success');
    expect(onDismiss).toHaveBeenCalledOnce();
  });

  test('is explained once', async () => {
    // Registered before anything can fail, because the stored preference would otherwise outlive
    // the test.
    onTestFinished(() => localStorage.removeItem('preferences'));
    const onConfirm = vi.fn();
    getHistory().push('/assets#scanSensorInstruction');
    await render(<ScanSensorInstructionModal onConfirm={onConfirm} onDismiss={onDismiss} />, {
      wrapper: FixtureProgram,
    });
    await page.getByRole('button', { name: 'Continue' }).click();
    expect(onConfirm).toHaveBeenCalledOnce();
    expect(readPreferences().showSensorScanInstruction).toBe(false);
    // The hash that opened the instruction must be gone after confirming it.
    expect(getHistory().location.hash).toBe('');
  });
});

describe('a measurement', { timeout: 30_000 }, () => {
  const screen = <TakeMeasurementModal onDismiss={onDismiss} />;

  // Shows that a refusal leaves the screen open and that nothing of the failed touch hinders the
  // next one.
  test('can be tried again when the sensor has refused it', async () => {
    const calls = answerRequests({});
    const phone = await open(screen);
    phone.touchSensor(Sensor.PhysicalId, { refusedCommand: 'takeMeasurement' });
    await see('Please try re-positioning your phone.');
    phone.touchSensor(Sensor.PhysicalId);
    await dismissal();
    // The refused command must not count as a measurement, so two touches make one.
    expect(phone.sensorWith(Sensor.PhysicalId).state.measurements).toBe(1);
    await eventually(flashes).toContain('sensor.initiate_measurement_success');
    // Strips the common prefix to keep the list readable. The refused touch leaves an entry for
    // the failed trigger as well as FAILED, the second touch a plain start and success.
    await eventually(() => logOf(calls).map((entry) => entry.replace('TAKING_MEASUREMENTS_', ''))).toEqual([
      'STARTED',
      'TRIGGER_MEASUREMENTS',
      'FAILED',
      'STARTED',
      'SUCCEEDED',
    ]);
  });

  test('is not asked of an unknown model', async () => {
    answerRequests({});
    const phone = await open(screen);
    phone.touchSensor(Sensor.PhysicalId, {}, { model: 'XX' });
    await dismissal();
    expect(phone.sensorWith(Sensor.PhysicalId).state.measurements).toBe(0);
    await eventually(flashes).toContain('sensor_not_supported_model');
  });
});

describe('a touch that was given up', { timeout: 30_000 }, () => {
  const measurement = <TakeMeasurementModal onDismiss={onDismiss} />;
  const pairing = <PairSensorModal pairingPosition={position} onDismiss={onDismiss} />;
  // The search gets spies of its own, so its closing cannot be mistaken for that of the
  // measurement. The pairing shares onDismiss, which is why the test clears it later.
  const given = { search: <ScanSensorByNFCModal onSuccess={vi.fn()} onDismiss={vi.fn()} />, pairing };

  test.each([
    ['search', 'GetSensor', 'android'],
    ['search', 'GetSensor', 'ios'],
    ['pairing', 'StartSensorCommissioning', 'android'],
    ['pairing', 'FinishSensorCommissioning', 'ios'],
  ] as const)('leaves the next screen alone: a %s in %s on %s', async (name, operation, platform) => {
    let answer = (_: object) => {};
    const calls = answerRequests({
      ...pairingAnswers,
      // Stands after the spread to replace the usual answer. The request stays open until the test
      // calls `answer`, which is only set once the request has been made.
      [operation]: () =>
        new Promise((resolve) => {
          answer = resolve;
        }),
    });
    const phone = await open(given[name], platform);
    phone.touchSensor(Sensor.PhysicalId);
    await eventually(() => calls.map((call) => call.name)).toContain(operation);
    // The order matters: the request is pending, the touch is cancelled, the screen goes, and only
    // then is onDismiss cleared, so that a call made by the old screen doesn't pass for the next
    // one's.
    phone.cancelScan();
    await phone.unmount();
    onDismiss.mockClear();
    await phone.openNext(measurement);
    phone.touchSensor('111111111111');
    // The late answer arrives during the touch of the new screen. It holds the fields of every
    // operation in the table, so one object serves all rows.
    answer({ Sensor, ...registration });
    await dismissal();
    // The second sensor must have measured although the old request ended in the middle of its
    // touch.
    expect(phone.sensorWith('111111111111').state.measurements).toBe(1);
  });
});

describe('on iOS', { timeout: 30_000 }, () => {
  // The search passes onDismiss as onSuccess too, so one wait for a dismissal fits all three
  // screens.
  test.each([
    ['a pairing', <PairSensorModal key="" pairingPosition={position} onDismiss={onDismiss} />],
    ['a search', <ScanSensorByNFCModal key="" onSuccess={onDismiss} onDismiss={onDismiss} />],
    ['a measurement', <TakeMeasurementModal key="" onDismiss={onDismiss} />],
  ])("%s goes on after a tag that is no sensor's", async (_, screen) => {
    answerRequests({ ...pairingAnswers, GetSensor: () => ({ Sensor }) });
    const phone = await open(screen, 'ios');
    const restart = vi.spyOn(phone.nfc, 'restartPolling');
    phone.touchOtherTag();
    // Touching the sensor before polling has restarted could miss it, so the test waits for the
    // restart.
    await eventually(() => restart).toHaveBeenCalled();
    phone.touchSensor(Sensor.PhysicalId);
    await dismissal();
    expect(phone.onSheet.mock.lastCall?.[1]).toBe('success');
  });
});

test('a phone that falls silent costs one touch', { timeout: 30_000 }, async () => {
  answerRequests({});
  const phone = await open(<TakeMeasurementModal onDismiss={onDismiss} />);
  // The phone falls silent partway through the touch. The screen must come back with the hint
  // instead of waiting on, and the next touch has to work in full.
  phone.touchSensor(Sensor.PhysicalId, { silentFrom: 8 });
  await see('Please try re-positioning your phone.');
  phone.touchSensor(Sensor.PhysicalId);
  await dismissal();
  await eventually(flashes).toContain('sensor.initiate_measurement_success');
});
