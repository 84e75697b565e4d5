/*
 * Two arrow buttons move the shared measurements range one step back or forward by its own length.
 * The current range, its setter and the oldest measurement come in as props. The functions from
 * `range-steps` decide whether a button is enabled and which range a click sets. A click also
 * looks after the keyboard focus, as the step may disable the very button that was pressed.
 */
import { type RefObject, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { MeasurementRange } from '#src/store/slices/user-settings';
import { AppButton } from '#src/widgets/buttons/app-button';
import type { Focusable } from '#src/widgets/kit-facade';
import { isFocusLost } from '#src/widgets/lost-focus';
import type { MeasurementPoint } from '../data/measurement-data';
import styles from './range.module.css';
import {
  canGoToNextRange,
  canGoToPreviousRange,
  nextMeasurementRange,
  previousMeasurementRange,
} from './range-steps';
import type { MeasurementsRangeControl } from './use-measurements-range';

export interface RangeControlProps extends MeasurementsRangeControl {
  /** The oldest measurement that the position has, whatever the range. */
  firstMeasurement?: MeasurementPoint;
}

export function RangeStepButtons({
  measurementsRange: range,
  setMeasurementsRange,
  firstMeasurement: first,
}: RangeControlProps) {
  const { t } = useTranslation();
  const previous = useRef<Focusable>(null);
  const next = useRef<Focusable>(null);

  // `opposite` is the other button, which can still be used when the pressed one has reached its
  // end. The timeout lets React render the new range first, because only then is the pressed
  // button disabled and the focus gone.
  function step(to: MeasurementRange | undefined, opposite: RefObject<Focusable | null>) {
    setMeasurementsRange(to);
    // At the end of the way the button can't keep the focus.
    setTimeout(() => isFocusLost() && opposite.current?.focus());
  }

  return (
    <div className={styles.steps}>
      <AppButton
        ref={previous}
        iconName="angle-left"
        ariaLabel={t('pagination.prev_page')}
        disabled={!canGoToPreviousRange(range, first)}
        data-cy="measurement-range-previous"
        onClick={() => first && step(previousMeasurementRange(range, first), next)}
      />
      <AppButton
        ref={next}
        iconName="angle-right"
        ariaLabel={t('pagination.next_page')}
        disabled={!canGoToNextRange(range)}
        data-cy="measurement-range-next"
        onClick={() => step(nextMeasurementRange(range), previous)}
      />
    </div>
  );
}
