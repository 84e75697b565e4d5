/*
 * Checks the texts for the next measurement and the sensor type with real translations, which the
 * import for its side effect sets up. Expected dates and times are formatted with the runtime's
 * own locale and zone, so the tests hold wherever they run.
 */
import '#src/i18n/set-up';
import { t } from 'i18next';
import { expect, test } from 'vitest';
import { brandConfig } from '#src/brand/brand-config';
import type { SensorRecord } from '#src/model/records';
import { nextMeasurementText, sensorTypeText } from './sensor-texts';

const wakeOnMotion = { sensorBehaviorMode: 'WakeOnMotionForRotation' };
/**
 * Sleeps 60 seconds, then may measure from 0 to 120 seconds after waking.
 */
const demo = { ...wakeOnMotion, deepSleepTime: '60', listenTime: '120', delayTime: '0' };

/**
 * The sensor has reported unless `Properties` says otherwise, since these are spread last.
 */
function sensorWith(
  Settings: SensorRecord['Settings'],
  Properties?: SensorRecord['Properties'],
): SensorRecord {
  return {
    PhysicalId: 'S',
    PositionId: 'P',
    Settings,
    Properties: { commissionStatus: 'true', ...Properties },
  };
}

// In whatever language and zone the test runs. Minutes count on past midnight.
const at = (hours: number, minutes: number) => new Date(2025, 2, 4, hours, minutes);
/**
 * Must use the same options as the code under test, or the expected texts would differ in form.
 */
const day = (date: Date) =>
  date.toLocaleDateString(undefined, { day: '2-digit', month: 'short', year: 'numeric' });
const time = (date: Date) => date.toLocaleString(undefined, { hour: 'numeric', minute: '2-digit' });
const today = day(at(0, 0));

// The demo sensor that last measured at 10:00 wakes at 10:01 and listens until 10:03. From 23:58
// the range ends at 23:61, which is 00:01 on the next day, so the second date is written out as
// well. A frequency or time that can't be read gives "Unknown".
test.each<[SensorRecord['Settings'], Date | undefined, string]>([
  [{ measurementFrequency: 'auto' }, at(8, 15), `${today}, at ${time(at(9, 15))}`],
  [{ measurementFrequency: '1min' }, at(8, 15), `${today}, at ${time(at(8, 16))}`],
  [{ measurementFrequency: 'weekly' }, at(8, 15), 'Unknown'],
  [{ measurementFrequency: '60min' }, undefined, 'Unknown'],
  [demo, at(10, 0), `${today}, between ${time(at(10, 1))} and ${time(at(10, 3))}`],
  [demo, at(23, 58), `${today}, between ${time(at(23, 59))} and ${day(at(23, 61))}, ${time(at(23, 61))}`],
  [{ ...demo, listenTime: 'long' }, at(10, 0), 'Unknown'],
])('the next measurement with %j after %s', (settings, last, text) => {
  // The service gives the time as text, in milliseconds since the epoch.
  const sensor = sensorWith(settings, { lastMeasurement: last && String(last.getTime()) });
  expect(nextMeasurementText(sensor, { ConnectivityState: 'ONLINE' }, t)).toBe(text);
});

// Either condition alone is enough. Settings and last measurement are readable, so the text can
// only come from the status.
test.each([
  ['OFFLINE', 'true'],
  ['ONLINE', 'false'],
] as const)(
  'none is expected at a position that is %s when "has reported" is %s',
  (state, commissionStatus) => {
    const sensor = sensorWith(demo, { commissionStatus, lastMeasurement: '1' });
    expect(nextMeasurementText(sensor, { ConnectivityState: state }, t)).toBe('Unknown - sensor offline');
  },
);

// A `deepSleepTime` alone doesn't make a sensor wake on motion, and a `measurementFrequency` of 1
// minute doesn't make one that does a demo. The last row has a model from the brand's Ex list.
test.each<[string, SensorRecord['Settings'], string?]>([
  ['Periodic', undefined],
  ['Periodic', { deepSleepTime: '60' }],
  ['Wake on Motion', { ...wakeOnMotion, measurementFrequency: '1min' }],
  ['Wake on Motion (Demo)', demo],
  ['Ex - Periodic (Demo)', { measurementFrequency: '1min' }, 'QO1B094'],
])('the type reads "%s" with %j', (text, settings, deviceType = 'QO1B011') => {
  expect(sensorTypeText(sensorWith(settings, { deviceType }), brandConfig, t)).toBe(text);
});
