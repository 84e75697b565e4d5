/*
 * Holds one fixed set of picker props with two presets, a validation and English texts.
 */
import type { DateRangePickerProps } from './date-range-picker';

/** A picker as a screen would set it up, for the gallery and the tests. */
export const sampleRangeProps = {
  locale: 'en-US',
  placeholder: 'Choose a range',
  relativeOptions: [
    { type: 'relative', key: 'shift', amount: 6, unit: 'hour' },
    { type: 'relative', key: 'fortnight', amount: 2, unit: 'week' },
  ],
  // An absolute range passes only if its start lies before its end. An empty end gives an invalid
  // date, with which every comparison is false, so incomplete ranges and equal ends are refused. A
  // relative one needs an amount other than 0 or NaN, and null is refused too.
  isValidRange(range) {
    const isValid =
      range?.type === 'absolute' ? new Date(range.startDate) < new Date(range.endDate) : range?.amount;
    return isValid ? { valid: true } : { valid: false, errorMessage: 'The range is incomplete.' };
  },
  i18nStrings: {
    ariaLabel: 'Time range',
    modeSelectionLabel: 'Kind of range',
    relativeModeTitle: 'Relative',
    absoluteModeTitle: 'Absolute',
    relativeRangeSelectionHeading: 'Choose a range',
    // The "shift" preset reads "Last 6 hours", the "fortnight" one "Last 2 weeks".
    formatRelativeRange: ({ amount, unit }) => `Last ${amount} ${unit}s`,
    formatUnit: (unit) => `${unit}s`,
    customRelativeRangeOptionLabel: 'Custom',
    customRelativeRangeOptionDescription: 'Any stretch of time up to now',
    customRelativeRangeDurationLabel: 'Duration',
    customRelativeRangeUnitLabel: 'Unit',
    startDateLabel: 'Start date',
    startTimeLabel: 'Start time',
    endDateLabel: 'End date',
    endTimeLabel: 'End time',
    dateTimeConstraintText: 'Times are on the 24-hour clock.',
    previousMonthAriaLabel: 'Previous month',
    nextMonthAriaLabel: 'Next month',
    errorIconAriaLabel: 'Error',
    clearButtonLabel: 'Clear',
    cancelButtonLabel: 'Cancel',
    applyButtonLabel: 'Apply',
  },
} satisfies DateRangePickerProps;
