/*
 * Merges the owner's texts with those that the kit's i18n lookup returns. Plain strings are looked
 * up by name from one list, while the formatters need adapters, because the provider's formats
 * take a single object of named values.
 */
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import type { DayCalendarTexts } from '../calendar/calendar';
import type { RelativeDateRange, RelativeUnit } from './range-value';

/**
 * A name listed here is looked up and also becomes an optional string of `RangeTexts`, so the two
 * cannot drift apart.
 */
const PLAIN_TEXTS = [
  'relativeModeTitle',
  'absoluteModeTitle',
  'relativeRangeSelectionHeading',
  'customRelativeRangeOptionLabel',
  'customRelativeRangeOptionDescription',
  'customRelativeRangeDurationLabel',
  'customRelativeRangeDurationPlaceholder',
  'customRelativeRangeUnitLabel',
  'startDateLabel',
  'startTimeLabel',
  'endDateLabel',
  'endTimeLabel',
  'dateTimeConstraintText',
  'errorIconAriaLabel',
  'clearButtonLabel',
  'cancelButtonLabel',
  'applyButtonLabel',
] as const;

export interface RangeTexts extends DayCalendarTexts, Partial<Record<(typeof PLAIN_TEXTS)[number], string>> {
  /**
   * This text, like `modeSelectionLabel`, is not looked up: it comes from the owner alone.
   */
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  modeSelectionLabel?: string;
  formatRelativeRange?(range: RelativeDateRange): string;
  /**
   * Gets the amount so that it can choose between singular and plural.
   */
  formatUnit?(unit: RelativeUnit, amount: number): string;
  renderSelectedAbsoluteRangeAriaLive?(startDate: string, endDate: string): string;
}

/** The owner's texts, and those of the kit's provider where there is one. */
export function useRangeTexts(given: RangeTexts = {}): RangeTexts {
  const i18n = useKitI18n('date-range-picker');
  // The month buttons share their texts with the calendar, so they are looked up under its name.
  const calendarI18n = useKitI18n('calendar');
  // The owner's texts are spread first, so that the looked-up ones below replace them under the
  // same names.
  return {
    ...given,
    ...Object.fromEntries(PLAIN_TEXTS.map((name) => [name, i18n(`i18nStrings.${name}`, given[name])])),
    previousMonthAriaLabel: calendarI18n('previousMonthAriaLabel', given.previousMonthAriaLabel),
    nextMonthAriaLabel: calendarI18n('nextMonthAriaLabel', given.nextMonthAriaLabel),
    formatRelativeRange: i18n<RangeTexts['formatRelativeRange']>(
      'i18nStrings.formatRelativeRange',
      given.formatRelativeRange,
      (format) =>
        ({ amount, unit }) =>
          format({ amount, unit }),
    ),
    formatUnit: i18n<RangeTexts['formatUnit']>(
      'i18nStrings.formatUnit',
      given.formatUnit,
      (format) => (unit, amount) => format({ amount, unit }),
    ),
    renderSelectedAbsoluteRangeAriaLive: i18n<RangeTexts['renderSelectedAbsoluteRangeAriaLive']>(
      'i18nStrings.renderSelectedAbsoluteRangeAriaLive',
      given.renderSelectedAbsoluteRangeAriaLive,
      (format) => (startDate, endDate) => format({ startDate, endDate }),
    ),
  };
}
