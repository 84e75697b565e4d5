import type { MeasurementRange } from '#src/store/slices/user-settings';
import type { RangeUnit } from './measurement-range';

export type MeasurementRangePreset = ReturnType<typeof preset>;

export const defaultMeasurementRange = preset('previous-1-day', 1, 'day');

const hourPresets = [preset('previous-1-hour', 1, 'hour'), preset('previous-4-hour', 4, 'hour')];
const measurementRangePresets = [
  defaultMeasurementRange,
  preset('previous-1-week', 1, 'week'),
  preset('previous-2-weeks', 2, 'week'),
  preset('previous-1-month', 1, 'month'),
];
const halfYearPreset = preset('previous-6-months', 6, 'month');

/** Hours are worth offering only where a sensor can be set to measure every minute. */
export function listRangePresets({ withHours = false, withHalfYear = false }): MeasurementRangePreset[] {
  return [
    ...(withHours ? hourPresets : []),
    ...measurementRangePresets,
    ...(withHalfYear ? [halfYearPreset] : []),
  ];
}

/** Also for a range that a step has made, which has no key. */
export function isActivePreset({ amount, unit }: MeasurementRangePreset, range: MeasurementRange): boolean {
  return range.type === 'relative' && range.amount === amount && range.unit === unit;
}

function preset(key: string, amount: number, unit: RangeUnit) {
  const name = `${amount}${unit[0]}`;
  return {
    key,
    type: 'relative' as const,
    amount,
    unit,
    shortText: `measurement.rangeButtonOptions.${name}`,
    ariaLabel: `measurement.rangeButtonLabels.${name}`,
  };
}
