/*
 * Puts a date range picker beside the step buttons, both working on the one range that the caller
 * holds. The picker offers presets and free dates, and its changes go straight to the caller's
 * setter. Whether the app runs in a browser or in the phone shell decides how long a range may be,
 * and a feature flag decides whether hours are offered. The rest turns the picker's many labels
 * into the user's language.
 */
import { endOfDay, startOfDay } from 'date-fns';
import type { TFunction } from 'i18next';
import { useTranslation } from 'react-i18next';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { useAppContext } from '#src/context/app-context';
import { isPhoneShell } from '#src/platform/phone-shell';
import { DateRangePicker, type DateRangePickerProps } from '#src/widgets/kit-facade';
import { type RangeUnit, validateMeasurementRange } from './measurement-range';
import styles from './range.module.css';
import { listRangePresets } from './range-presets';
import { type RangeControlProps, RangeStepButtons } from './range-step-buttons';

/** How the range is chosen on the desktop. */
export function MeasurementRangePicker({
  ariaLabelledby,
  ...control
}: RangeControlProps & { ariaLabelledby: string }) {
  const { t } = useTranslation();
  const { userPreferences } = useAppContext();
  const withHours = useFeatureFlags().isFeatureFlagEnabled('sensorFrequencyMode');
  // Decides both the half-year preset and the limit of the validation, which must agree. A browser
  // allows six months of 31 days and a day more, 187 days, so the preset's 186 pass; the phone
  // shell allows 32 days, enough for the one-month preset.
  const isBrowser = !isPhoneShell();
  // Without a first measurement this is the day of the epoch, so that no past date since then is
  // barred.
  const firstDay = startOfDay(control.firstMeasurement?.Timestamp ?? 0);

  // Dates can be picked from firstDay to today, both included: the start of the one day and the
  // end of the other are compared, so the hour of the moment does not matter. The step buttons get
  // the same control object, and so step from the range that the picker shows.
  return (
    <div className={styles.picker}>
      <DateRangePicker
        className={styles.field}
        value={control.measurementsRange}
        relativeOptions={listRangePresets({ withHours, withHalfYear: isBrowser })}
        isValidRange={validateMeasurementRange(t, isBrowser)}
        isDateEnabled={(date) => date >= firstDay && date <= endOfDay(Date.now())}
        locale={userPreferences.language}
        absoluteFormat="long-localized"
        hideTimeOffset
        // Beside the navigation and the assets, a tablet leaves less room than two months need.
        expandToViewport
        placeholder={t('measurement.date_range_picker.placeholder')}
        i18nStrings={pickerTexts(t)}
        ariaLabelledby={ariaLabelledby}
        data-cy="date-range-picker"
        onChange={({ detail }) => control.setMeasurementsRange(detail.value)}
      />
      <RangeStepButtons {...control} />
    </div>
  );
}

/**
 * The record type makes the compiler ask for a text whenever the picker gains a unit.
 */
const unitTexts: Record<RangeUnit, string> = {
  second: 'measurement.date_range_picker.second',
  minute: 'measurement.date_range_picker.minute',
  hour: 'measurement.date_range_picker.hour',
  day: 'measurement.date_range_picker.day',
  week: 'measurement.date_range_picker.week',
  month: 'measurement.date_range_picker.month',
  year: 'measurement.date_range_picker.year',
};

/**
 * Built anew on each render with the current translation function, so the labels follow a change
 * of language.
 */
function pickerTexts(t: TFunction): DateRangePickerProps['i18nStrings'] {
  // The count goes along so that the translation can choose between singular and plural.
  const rangeUnitText = (unit: RangeUnit, count: number) => t(unitTexts[unit], { count });
  return {
    todayAriaLabel: t('measurement.date_range_picker.today'),
    nextMonthAriaLabel: t('measurement.date_range_picker.next_month'),
    previousMonthAriaLabel: t('measurement.date_range_picker.previous_month'),
    customRelativeRangeDurationLabel: t('measurement.date_range_picker.duration'),
    customRelativeRangeDurationPlaceholder: t('measurement.date_range_picker.duration_placeholder'),
    customRelativeRangeOptionLabel: t('measurement.date_range_picker.option_label'),
    customRelativeRangeOptionDescription: t('measurement.date_range_picker.option_description'),
    customRelativeRangeUnitLabel: t('measurement.date_range_picker.unit_label'),
    dateTimeConstraintText: t('measurement.date_range_picker.time_constraint'),
    relativeModeTitle: t('measurement.date_range_picker.relative_range'),
    absoluteModeTitle: t('measurement.date_range_picker.absolute_range'),
    relativeRangeSelectionHeading: t('measurement.date_range_picker.relative_range_selection_heading'),
    startDateLabel: t('measurement.date_range_picker.start_date_label'),
    endDateLabel: t('measurement.date_range_picker.end_date_label'),
    startTimeLabel: t('measurement.date_range_picker.start_time_label'),
    endTimeLabel: t('measurement.date_range_picker.end_time_label'),
    clearButtonLabel: t('measurement.date_range_picker.clear_button_label'),
    cancelButtonLabel: t('measurement.date_range_picker.cancel_button_label'),
    applyButtonLabel: t('measurement.date_range_picker.apply_button_label'),
    formatUnit: rangeUnitText,
    // The unit's text is made first and then put into the sentence. For two weeks, the text for
    // "week" with count 2 becomes the unit of the week sentence, which gets the same count; two
    // months use the general sentence.
    formatRelativeRange: ({ amount, unit }) =>
      t(
        // Some languages inflect "last" by the unit's gender.
        unit === 'week'
          ? 'measurement.date_range_picker.relative_range_format_week'
          : 'measurement.date_range_picker.relative_range_format',
        { count: amount, unit: rangeUnitText(unit, amount) },
      ),
  };
}
