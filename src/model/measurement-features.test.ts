import type { TFunction } from 'i18next';
import { expect, test } from 'vitest';
import { buildMeasurementFeatures, type UnitPreferences } from './measurement-features';
import type { FeatureValues, MeasurementFeature } from './wire-records';

const metric: UnitPreferences = { lengthUnit: 'mm', temperatureUnit: 'celsius' };
const imperial: UnitPreferences = { lengthUnit: 'inch', temperatureUnit: 'fahrenheit' };
const t = ((key: string) => key) as TFunction;

test.each<[MeasurementFeature, string, string, string]>([
  ['isoRmsVelocity', '0.0045', '4.50', '0.177'],
  ['rmsAcceleration', '1', '1.00', '3.281'],
  ['temperature', '25', '25.0', '77.0'],
  ['velocityCrest', '3', '3.0', '3.0'],
  ['accelerationCrest', '3.456', '3.46', '3.46'],
])('a measured %s of %s reads %s, or %s in imperial units', (feature, measured, ...expected) => {
  const readings = [metric, imperial].map((preferences) => {
    const { format, getValue } = buildMeasurementFeatures(preferences, t)[feature];
    // The decimal sign is the machine's own.
    return format(getValue({ [feature]: measured }) ?? Number.NaN).replace(',', '.');
  });
  expect(readings).toEqual(expected);
});

test('what was not measured is a gap, what measured nothing is a zero', () => {
  const { temperature } = buildMeasurementFeatures(metric, t);
  expect(temperature.getValue({})).toBeUndefined();
  expect(temperature.getValue({ temperature: '' })).toBeUndefined();
  expect(temperature.getValue(JSON.parse('{"temperature":null}') as FeatureValues)).toBeUndefined();
  expect(temperature.getValue({ temperature: '0' })).toBe(0);
});
