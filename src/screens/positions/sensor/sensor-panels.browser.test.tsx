/*
 * Runs both sensor panels in a browser against the real store, with canned answers to the
 * requests. A test puts a viewport and a sensor in the store through `show`, then clicks as a user
 * would and checks texts, dialogs and the requests sent. The store is shared by all tests, so
 * `beforeEach` sets rights, flags and location anew.
 */
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { startFixturePhone } from '#src/commissioning/sensor/fixture-phone';
import { FixtureProgram, fixtureHall, fixtureProject, signInToFixture } from '#src/context/fixture-program';
import { toAssetRecord, toPositionRecord, toSensorRecord } from '#src/model/record-converters';
import type { Asset, Sensor } from '#src/model/wire-records';
import { getHistory } from '#src/routing/hash-history';
import { answerRequests, loseConnection } from '#src/service/fixture-fetch';
import { setAccessRights } from '#src/store/slices/access-rights';
import { setFlags } from '#src/store/slices/feature-flags';
import { setSensors } from '#src/store/slices/sensors';
import { setViewport } from '#src/store/slices/view';
import { getStore, useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { SensorPanel } from './sensor-panel';
import { SensorPanelMobile } from './sensor-panel-mobile';

const store = await getStore();
const paths = { SitePath: '/r/hall', AssetPath: '/pump/bearing' };
/**
 * The asset lies one level above the position: `/pump` holds `/pump/bearing`, and the hall is the
 * parent of the pump.
 */
const asset = toAssetRecord({ ...paths, AssetPath: '/pump', ParentId: fixtureHall.Id });
/**
 * The lowest version in these tests whose battery level is believed: with 1.5.9 the same level
 * reads "Unknown".
 */
const firmware = { fwVersionMajor: '1', fwVersionMinor: '6', fwVersionBuild: '0' };
/**
 * Has no `Settings`, so it counts as periodic and not in the one minute mode, and the change on
 * offer is the one to 1 minute.
 */
const reporting: Sensor = {
  ...paths,
  PhysicalId: 'S1',
  Properties: { commissionStatus: 'true', ...firmware },
};

/**
 * Sets both rights because the panels differ: measuring takes `SENSOR` at the desk and
 * `ASSET_STATE_TRANSITION` on a narrow screen.
 */
function grant(level: 'READ' | 'WRITE') {
  const accessRights = { SENSOR: level, ASSET_STATE_TRANSITION: level };
  store.dispatch(setAccessRights({ currentLocationId: fixtureHall.Id, accessRights }));
}

beforeEach(() => {
  signInToFixture();
  grant('WRITE');
  store.dispatch(
    setFlags({ accountId: fixtureProject.kelvraAccountId, featureFlags: ['sensorFrequencyMode'] }),
  );
  // An open dialog is held in the location's hash, so going to the bare path drops one that an
  // earlier test left open.
  getHistory().push('/positions/p');
});

/**
 * Reads the sensor from the store on every render, so that an update or a deletion reaches the
 * open panel as it would in the program. Without a sensor it renders nothing.
 */
function Panel({ State }: Pick<Asset, 'State'>) {
  const position = toPositionRecord({ ...paths, State });
  const sensor = useAppSelector(({ sensors }) => sensors[position.Id]?.[0]);
  const View = useIsMobile() ? SensorPanelMobile : SensorPanel;
  return sensor && <View asset={asset} sensor={sensor} position={position} />;
}

/**
 * Fills the store before it renders, so the first render already has the right view and sensor.
 * The default width gives the desktop panel; tests of the narrow one pass 360.
 */
async function show(sensor: Sensor, { width = 1280, State = 'HEALTHY' as Asset['State'] } = {}) {
  store.dispatch(setViewport({ width, height: 800 }));
  store.dispatch(setSensors({ sensors: [toSensorRecord(sensor)] }));
  await render(<Panel State={State} />, { wrapper: FixtureProgram });
}

/**
 * Matches the whole name, so that "OK" or "Info" can't hit a longer label that contains it.
 */
const button = (name: string) => page.getByRole('button', { name, exact: true });
const see = (text: string) => expect.element(page.getByText(text).first()).toBeVisible();
/**
 * Gives null for a row that isn't there, so it also serves to check that one is absent.
 */
const field = (name: string) => page.getByCy(name).query();

// The pairs 20 and 19, and 5 and 4, stand on either side of the limits between the texts. A
// negative level counts as the lowest; a level that is no number, or a firmware version that is
// too old or incomplete, gives "Unknown".
test.each([
  ['20', {}, 'healthy'],
  ['19', {}, '1 year'],
  ['5', {}, '1 year'],
  ['4', {}, '3 months'],
  ['-3', {}, '3 months'],
  ['full', {}, 'Unknown'],
  ['80', { fwVersionMinor: '5', fwVersionBuild: '9' }, 'Unknown'],
  ['80', { fwVersionBuild: undefined }, 'Unknown'],
])('a battery level of %s with %o says "%s"', async (batteryLevel, version, text) => {
  // Replaces `Properties` as a whole, so `commissionStatus` is gone as well: the battery level
  // doesn't wait for a first report.
  await show({ ...reporting, Properties: { batteryLevel, ...firmware, ...version } });
  const battery = field('batteryLevel');
  // A known level is drawn as an image with its meaning in the alt text; "Unknown" is plain text.
  expect(battery?.querySelector('img')?.alt ?? battery?.textContent).toContain(text);
  expect(button('Info').elements()).toHaveLength(text === 'Unknown' ? 0 : 1);
});

test('a sensor that has never reported is pending, has no type yet and keeps its frequency', async () => {
  await show({ ...paths, PhysicalId: 'S1', Properties: { deviceType: 'QO1A001', buildDate: 'soon' } });
  // The type row is left out altogether, hence undefined, while the unreadable build date keeps
  // its row and reads "Unknown".
  const texts = ['sensorStatus', 'deviceType', 'buildDate', 'sensorType'].map(
    (name) => field(name)?.textContent,
  );
  expect(texts).toEqual(['Pending', 'QO1A001', 'Unknown', undefined]);
  // A change of frequency needs a sensor that has reported, and a measurement needs the phone,
  // which leaves only the deletion.
  expect(
    page
      .getByRole('button')
      .elements()
      .map(({ textContent }) => textContent),
  ).toEqual(['Delete']);
});

// Comes after the write rights of `beforeEach` and overrides them.
test('who may only read has no actions at the desk', async () => {
  grant('READ');
  await show(reporting);
  expect(page.getByRole('button').elements()).toEqual([]);
});

test('who may only read still has the details on a narrow screen', async () => {
  grant('READ');
  await show(reporting, { width: 360 });
  await button('Sensor actions').click();
  expect(page.getByText('Delete sensor').query()).toBeNull();
  await page.getByText('View sensor details').click();
  await expect.element(page.getByRole('dialog')).toHaveTextContent(/Sensor S1.*Type number-.*SiteHall/);
});

// Each row holds the settings before, the mode on offer and the settings sent. The periodic sensor
// gets a new `measurementFrequency`; the one that wakes on motion gets new times instead, such as
// a `deepSleepTime` of 3600 in place of 60.
test.each<[Sensor['Settings'], string, Sensor['Settings']]>([
  [{ measurementFrequency: '60min' }, '1 minute', { measurementFrequency: '1min', otaEnable: 'false' }],
  [
    { sensorBehaviorMode: 'WakeOnMotionForRotation', deepSleepTime: '60' },
    '1 hour',
    { deepSleepTime: '3600', listenTime: '7200', delayTime: '5', otaEnable: 'true' },
  ],
])('on a phone %o changes to %s, and a measurement follows', async (Settings, offered, sent) => {
  // Without the phone `onFrequencyChanged` would be undefined, and the second OK would only close
  // the dialog.
  await startFixturePhone();
  // Answers with the sent settings laid over the old ones, like a sensor that has taken them on.
  const calls = answerRequests({
    UpdateSensor: (body) => ({ Sensor: { ...reporting, Settings: { ...Settings, ...body.Settings } } }),
  });
  await show({ ...reporting, Settings }, { width: 360 });
  await button('Sensor actions').click();
  await page.getByText(`Change frequency to ${offered}`).click();
  await button('OK').click();
  await see(`Frequency successfully changed to ${offered}`);
  expect(calls.map(({ body }) => body)).toEqual([{ ...paths, PhysicalId: 'S1', Settings: sent }]);
  // The first OK sent the change; this one leads on to the measurement.
  await button('OK').click();
  await see('Hold your phone close to a sensor.');
  // The measurement took the place of the frequency dialog in the history, so a single step back
  // must leave no dialog open.
  window.history.back();
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
});

/**
 * Leaves the dialog open with its failure text, for the two tests below to go on from.
 */
async function changeInVain() {
  answerRequests({ UpdateSensor: loseConnection });
  await show(reporting);
  await button('Change frequency to 1 minute').click();
  await button('OK').click();
  await see('Failed to switch the sensor to 1 minute');
}

test('a change that fails says so, and is offered again', async () => {
  await changeInVain();
  await expect.element(button('OK')).toHaveFocus();
  // After a failure OK closes the dialog and sends nothing. The entry still names 1 minute, since
  // the sensor's settings haven't changed.
  await button('OK').click();
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  await see('Change frequency to 1 minute');
});

test('a change whose answer is lost counts as made once the sensor tells of it', async () => {
  await changeInVain();
  const changed = toSensorRecord({ ...reporting, Settings: { measurementFrequency: '1min' } });
  // The sensor is now in the one minute mode, so the opener passes `oneHour`. That differs from
  // the mode the dialog was opened with, which turns its failure into a success.
  store.dispatch(setSensors({ sensors: [changed] }));
  await see('Frequency successfully changed to 1 minute');
});

test('a sensor is deleted, and the project asked whether it still has a recalled one', async () => {
  const calls = answerRequests({});
  await show(reporting);
  await button('Delete').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  // Polls because the question about the project follows only after the deletion. The order of the
  // two names is part of the check.
  await expect.poll(() => calls.map(({ name }) => name)).toEqual(['DeleteSensor', 'GetProject']);
  // The deleted sensor has left the store, and the panel goes with it.
  expect(field('serialNumber')).toBeNull();
});

test('a sensor that reports an alarm stays', async () => {
  await show(reporting, { State: 'ALARM' });
  await button('Delete').click();
  await see('unresolved anomaly');
  // The dialog still opens, to explain why, but it can't be confirmed.
  await expect.element(page.getByRole('dialog').getByRole('button', { name: 'Delete' })).toBeDisabled();
});
