/*
 * Pins down how an age is put into a unit and a count, and how the models and their values are
 * read from a notification's arguments.
 */
import { expect, test } from 'vitest';
import { notificationAge } from './notification-age';
import { notificationModelStatus } from './notification-model-status';

test.each([
  [-5000, 'now', undefined],
  [59_999, 'now', undefined],
  [60_000, 'minutes', 1],
  [86_399_999, 'hours', 23],
  [2_627_999_999, 'days', 30],
  [2_628_000_000, 'months', 1],
  [63_072_000_000, 'years', 2],
])('an age of %i ms is told in %s', (age, unit, count) => {
  expect(notificationAge(age)).toEqual({ key: `notification.age.${unit}`, count });
});

// Spaces around the commas are trimmed and unknown algorithms left out. A named model without its
// argument gets `NaN`, as `isoRmsVelocity` is missing below.
test.each([
  [undefined, {}],
  ['GMM-v1.0 , Temperature-v1.0', { VIBRATION_ML: { value: 0.002 }, TEMPERATURE_ML: { value: 71.5 } }],
  ['VIBRATION_ISO,Other-v2.0', { VIBRATION_ISO: { value: Number.NaN } }],
])('the algorithms "%s" name their models and values', (triggeringAlgorithms, status) => {
  const Arguments = { triggeringAlgorithms, rmsVelocity: '0.002', temperature: 71.5 };
  expect(notificationModelStatus({ Arguments })).toEqual(status);
});
