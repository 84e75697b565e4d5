/*
 * Defines the relative ranges that the pickers offer and tells which of them matches a given
 * range. Every preset comes from one helper, so that it carries the range itself along with the
 * translation keys of its short and its spoken label. The lists are constants, and the caller's
 * options only decide which are joined.
 */
import type { MeasurementRange } from '#src/store/slices/user-settings';
import type { RangeUnit } from './measurement-range';

/**
 * Taken from the helper, so a field added there reaches this type too.
 */
export type MeasurementRangePreset = ReturnType<typeof preset>;

/**
 * The helper stands at the end of the file; as a function declaration it is hoisted and can be
 * called here.
 */
export const defaultMeasurementRange = preset(
  'previous-1-day',
  1,
  'day',
  'measurement.rangeButtonOptions.1d',
  'measurement.rangeButtonLabels.1d',
);

const hourPresets = [
  preset(
    'previous-1-hour',
    1,
    'hour',
    'measurement.rangeButtonOptions.1h',
    'measurement.rangeButtonLabels.1h',
  ),
  preset(
    'previous-4-hour',
    4,
    'hour',
    'measurement.rangeButtonOptions.4h',
    'measurement.rangeButtonLabels.4h',
  ),
];
const measurementRangePresets = [
  defaultMeasurementRange,
  preset(
    'previous-1-week',
    1,
    'week',
    'measurement.rangeButtonOptions.1w',
    'measurement.rangeButtonLabels.1w',
  ),
  preset(
    'previous-2-weeks',
    2,
    'week',
    'measurement.rangeButtonOptions.2w',
    'measurement.rangeButtonLabels.2w',
  ),
  preset(
    'previous-1-month',
    1,
    'month',
    'measurement.rangeButtonOptions.1m',
    'measurement.rangeButtonLabels.1m',
  ),
];
const halfYearPreset = preset(
  'previous-6-months',
  6,
  'month',
  'measurement.rangeButtonOptions.6m',
  'measurement.rangeButtonLabels.6m',
);

/** Hours are worth offering only where a sensor can be set to measure every minute. */
export function listRangePresets({ withHours = false, withHalfYear = false }): MeasurementRangePreset[] {
  // The groups are joined from short to long: 1 and 4 hours, 1 day, 1 and 2 weeks, 1 month, 6
  // months.
  return [
    ...(withHours ? hourPresets : []),
    ...measurementRangePresets,
    ...(withHalfYear ? [halfYearPreset] : []),
  ];
}

/** A range that a step has made counts too, though it has no key. */
export function isActivePreset({ amount, unit }: MeasurementRangePreset, range: MeasurementRange): boolean {
  // Units are not converted, so a range of 7 days does not match the preset of 1 week.
  return range.type === 'relative' && range.amount === amount && range.unit === unit;
}

function preset(key: string, amount: number, unit: RangeUnit, shortText: string, ariaLabel: string) {
  // The literal type lets a preset pass as a relative range; a plain string would not.
  return { key, type: 'relative' as const, amount, unit, shortText, ariaLabel };
}
