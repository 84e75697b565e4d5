import type { TFunction } from 'i18next';
import type { MeasurementRange } from '#src/store/slices/user-settings';
import type { RangeValidationResult, RelativeDateRange } from '#src/widgets/kit-facade';

export type RangeUnit = RelativeDateRange['unit'];

/** In milliseconds since the epoch, named as the service's requests name them. */
export interface TimeWindow {
  FromTimeMS: number;
  ToTimeMS: number;
}

const day = 86_400_000;

/** In milliseconds. The month is the longest there is, so that any real month, and any six, pass the limits. */
export const unitLengths: Record<RangeUnit, number> = {
  second: 1000,
  minute: 60_000,
  hour: 3_600_000,
  day,
  week: 7 * day,
  month: 31 * day,
  year: 365 * day,
};

export function rangeDurationMs(range: MeasurementRange | null | undefined): number {
  if (!range) return 0;
  return range.type === 'absolute'
    ? Date.parse(range.endDate) - Date.parse(range.startDate)
    : Math.round(range.amount * unitLengths[range.unit]);
}

/** A relative range is left open, so that a device whose clock is behind still gets the newest measurement. */
export function rangeToTimeWindow(range: MeasurementRange | null | undefined): {
  FromTimeMS: number;
  ToTimeMS?: number;
} {
  if (!range) return { FromTimeMS: 0 };
  const window = rangeToClosedTimeWindow(range);
  return range.type === 'absolute' ? window : { FromTimeMS: window.FromTimeMS };
}

export function rangeToClosedTimeWindow(range: MeasurementRange, now = Date.now()): TimeWindow {
  return range.type === 'absolute'
    ? { FromTimeMS: Date.parse(range.startDate), ToTimeMS: Date.parse(range.endDate) }
    : { FromTimeMS: now - rangeDurationMs(range), ToTimeMS: now };
}

export function validateMeasurementRange(t: TFunction, isBrowser: boolean) {
  const limit = (isBrowser ? 6 : 1) * unitLengths.month + day;
  const refuse = (errorMessage: string) => ({ valid: false, errorMessage }) as const;
  return (range: MeasurementRange | null): RangeValidationResult => {
    const duration = rangeDurationMs(range);
    if (Number.isNaN(duration)) return refuse(t('measurement.invalid_range_incomplete'));
    if (duration < 0) return refuse(t('measurement.invalid_range_end_before_start'));
    if (duration > limit) return refuse(t('measurement.invalid_range_too_large'));
    return { valid: true };
  };
}
