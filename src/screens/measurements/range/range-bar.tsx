/*
 * Shows a calendar button that switches the rest of the bar between two states. Closed, it has the
 * days of the loaded measurements and the step buttons; open, it has a list of presets. Choosing a
 * preset hands it to the caller's setter and closes the list. A status for screen readers names
 * the chosen preset in both states.
 */
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { formatLocalDate } from '#src/shared/dates';
import { AppButton } from '#src/widgets/buttons/app-button';
import { UnstyledInlineButton } from '#src/widgets/buttons/plain-buttons';
import type { Focusable } from '#src/widgets/kit-facade';
import { ScreenReaderStatus } from '#src/widgets/states/screen-reader-status';
import type { MeasurementPoint } from '../data/measurement-data';
import styles from './range.module.css';
import { isActivePreset, listRangePresets, type MeasurementRangePreset } from './range-presets';
import { type RangeControlProps, RangeStepButtons } from './range-step-buttons';

/** How the range is chosen on a phone: the days that are shown, or in their place the presets. */
export function RangeBar({
  measurements,
  ...control
}: RangeControlProps & { measurements: readonly MeasurementPoint[] }) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  // Needed to give the focus back, since the option that was pressed leaves the page with the
  // list.
  const toggle = useRef<Focusable>(null);
  const range = control.measurementsRange;
  // The half year is not asked for and is off by default, so one month is the longest preset here.
  const presets = listRangePresets({
    withHours: useFeatureFlags().isFeatureFlagEnabled('sensorFrequencyMode'),
  });
  // Found by key, unlike the mark in the list, which goes by amount and unit. A one-day range
  // without a key is therefore marked as active in the list but not announced in the status.
  const chosenPreset = presets.find(({ key }) => range.type === 'relative' && key === range.key);
  const heading = t('measurement.date_range_picker.relative_range_selection_heading');

  // The toggle is rendered in both states, so it can take the focus before the list is gone.
  function choose(preset: MeasurementRangePreset) {
    control.setMeasurementsRange(preset);
    setOpen(false);
    toggle.current?.focus();
  }

  return (
    <div className={styles.bar}>
      <AppButton
        ref={toggle}
        iconName="calendar"
        ariaLabel={heading}
        ariaExpanded={isOpen}
        data-cy="measurement-range-toggle"
        onClick={() => setOpen(!isOpen)}
      />
      {isOpen ? (
        <div role="listbox" aria-label={heading} aria-orientation="horizontal" className={styles.presets}>
          {presets.map((preset) => {
            const isActive = isActivePreset(preset, range);
            // The label replaces the option's visible text for a screen reader, so the mark of the
            // current range is added to it, after a space.
            const marker = isActive ? ` ${t('measurement.rangeButtonCurrentMarker')}` : '';
            return (
              <UnstyledInlineButton
                key={preset.key}
                role="option"
                aria-selected={isActive}
                aria-label={t(preset.ariaLabel) + marker}
                className={styles.preset}
                data-cy={`measurement-range-${preset.amount}-${preset.unit}`}
                onClick={() => choose(preset)}
              >
                {t(preset.shortText)}
              </UnstyledInlineButton>
            );
          })}
        </div>
      ) : (
        <>
          <LoadedDays measurements={measurements} />
          <RangeStepButtons {...control} />
        </>
      )}
      <ScreenReaderStatus
        status={
          chosenPreset &&
          t('measurement.date_range_picker.current_range_aria', { dateRangeText: t(chosenPreset.ariaLabel) })
        }
      />
    </div>
  );
}

/**
 * Names the days of the first and the last measurement in the order given, not the limits of the
 * chosen range.
 */
function LoadedDays({ measurements }: { measurements: readonly MeasurementPoint[] }) {
  // The formatted texts are compared, so measurements of a single day show one date without a
  // dash. An empty list gives undefined twice, and with it an empty field.
  const [first, last] = [measurements[0], measurements.at(-1)].map(
    (measurement) => measurement && formatLocalDate(new Date(measurement.Timestamp)),
  );
  return (
    <div className={styles.days} data-cy="measurement-range-days">
      {first !== last && (
        <>
          <span>{first} -</span>{' '}
        </>
      )}
      <span>{last}</span>
    </div>
  );
}
