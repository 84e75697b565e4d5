/*
 * Checks that the generated plant is reproducible and agrees with itself: states, vibration
 * curves, measurement times and known devices. Most tests read one plant built for a fixed time,
 * so they must not change it; the last builds its own plants of each kind.
 */
import { expect, test } from 'vitest';
import { assetStates } from '#src/model/asset-state';
import { mountedSensorId } from '../../common/known-devices';
import { day } from '../../common/times';
import { createPlant } from './create-plant';
import { findDevice } from './gateways';
import { measure } from './measurements';
import { conditionOf, sensorAt } from './plant';
import { timesOf } from './sensors';

const now = Date.UTC(2026, 4, 20, 9);
const options = { projectName: 'works', displayName: 'Works' };
const plant = createPlant(options, now);
const positions = [...plant.positions.values()];

test('the same time gives the same plant, with machines in every state', () => {
  expect(createPlant(options, now)).toEqual(plant);
  expect(plant.assets.size).toBe(60);
  // Comparing sets demands that each state occurs at least once, however often it does.
  expect(new Set(positions.map((position) => conditionOf(plant, position).State))).toEqual(
    new Set(assetStates),
  );
});

test('the measured vibration reaches a threshold when the service notes it', () => {
  const worn = positions.flatMap(({ machine }) =>
    machine.episodes.flatMap(({ wear }) => (wear?.fault === 'bearing' ? { machine, wear } : [])),
  );
  // Without this, a plant with no bearing wear would pass the loop below unchecked.
  expect(worn.length).toBeGreaterThan(10);
  for (const { machine, wear } of worn) {
    const shareOf = (limit: number, time: number) => Number(measure(machine, time).isoRmsVelocity) / limit;
    const { WarningThreshold, AlarmThreshold } = machine.limits;
    // Ten days ahead the value must still be clearly below the limit, so a curve that is simply
    // always high fails.
    expect(shareOf(WarningThreshold, wear.warningAt - 10 * day)).toBeLessThan(0.9);
    expect(Math.abs(1 - shareOf(WarningThreshold, wear.warningAt))).toBeLessThan(0.1);
    // Wear that was acknowledged or is still at the warning may have no alarm time.
    if (wear.alarmAt) expect(Math.abs(1 - shareOf(AlarmThreshold, wear.alarmAt))).toBeLessThan(0.1);
  }
});

test('a sensor has measured for a year, about every hour, until it fell silent', () => {
  for (const position of positions) {
    const sensor = sensorAt(plant, position);
    if (!sensor) continue;
    const times = timesOf(sensor, { from: now - 365 * day, to: now });
    const end = sensor.silentSince ?? now;
    // A year has 8760 hours; the margin leaves room for missed measurements and for a sensor that
    // has been silent for days.
    expect(times.length).toBeGreaterThan(8000);
    expect(times.at(-1)).toBeLessThanOrEqual(end);
    expect(times).toEqual(times.toSorted((a, b) => a - b));
  }
});

test.each([
  ['QG5C0A31E49D42', ['ETHERNET']],
  ['QG5C0A2207C8A6', ['WIFI']],
  ['5c:0a:31:e4:7b:10', ['WIFI', 'ETHERNET']],
])('the gateway %s has only addresses that it can use: %j', (identifier, types) => {
  expect(findDevice(identifier)?.NetworkInterfaces.map(({ Type }) => Type)).toEqual(types);
});

test.each([{}, { isLarge: true }, { hasSitesOnly: true }])(
  'the phone’s paired sensor is mounted in every plant: %j',
  (kind) => {
    expect(createPlant({ ...options, ...kind }, now).sensors.has(mountedSensorId)).toBe(true);
  },
);
