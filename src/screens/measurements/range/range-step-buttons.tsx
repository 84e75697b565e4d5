import { useTranslation } from 'react-i18next';
import { AppButton } from '#src/widgets/buttons/app-button';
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
  /** The oldest that the position has, whatever the range. */
  firstMeasurement?: MeasurementPoint;
}

export function RangeStepButtons({
  measurementsRange: range,
  setMeasurementsRange,
  firstMeasurement: first,
}: RangeControlProps) {
  const { t } = useTranslation();
  return (
    <div className={styles.steps}>
      <AppButton
        iconName="angle-left"
        ariaLabel={t('pagination.prev_page')}
        disabled={!canGoToPreviousRange(range, first)}
        data-cy="measurement-range-previous"
        onClick={() => first && setMeasurementsRange(previousMeasurementRange(range, first))}
      />
      <AppButton
        iconName="angle-right"
        ariaLabel={t('pagination.next_page')}
        disabled={!canGoToNextRange(range)}
        data-cy="measurement-range-next"
        onClick={() => setMeasurementsRange(nextMeasurementRange(range))}
      />
    </div>
  );
}
