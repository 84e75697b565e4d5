/*
 * Shows the values of one selected measurement with their swatches and labels, and its local time
 * below. The order of the cells comes from `allChartFeatures`, not from `shown`, which only
 * decides what appears.
 */
import { useAppContext } from '#src/context/app-context';
import type { MeasurementFeature } from '#src/model/wire-records';
import { formatLocalDateTime } from '#src/shared/dates';
import { allChartFeatures, type MeasurementPoint } from '../data/measurement-data';
import styles from './chart-values.module.css';
import { SeriesSwatch } from './series-swatch';

/**
 * `as const` keeps the literal types, which would otherwise widen to `string`.
 */
const timeParts = {
  year: 'numeric',
  month: 'short',
  day: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
} as const;

interface SelectedMeasurementValuesProps {
  selectedMeasurement: MeasurementPoint;
  shown: readonly MeasurementFeature[];
}

/** The phone's strip above a chart. */
export function SelectedMeasurementValues({
  selectedMeasurement: row,
  shown,
}: SelectedMeasurementValuesProps) {
  const { features } = useAppContext();
  return (
    <div className={styles.strip} data-cy="selected-values">
      <div className={styles.cells}>
        {allChartFeatures
          .filter((feature) => shown.includes(feature))
          .map((feature) => {
            // Compared with `undefined`, so that a measured 0 is still printed. A feature without
            // a value keeps its cell and label, with the number left blank.
            const value = row[feature];
            return (
              <div key={feature} className={styles.cell}>
                <span className={styles.value}>{value !== undefined && features[feature].format(value)}</span>
                <SeriesSwatch feature={feature} />
                {features[feature].chartLabel}
              </div>
            );
          })}
      </div>
      <div className={styles.time}>{formatLocalDateTime(new Date(row.Timestamp), timeParts)}</div>
    </div>
  );
}
