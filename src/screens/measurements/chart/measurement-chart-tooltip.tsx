/*
 * Lists the date and time of one measurement and then a reading for each shown feature that the
 * row has. The date and the values come from the same functions as describeRow's text for the
 * slider, so both tell the same.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import type { MeasurementFeature } from '#src/model/wire-records';
import type { MeasurementPoint } from '../data/measurement-data';
import styles from './chart-values.module.css';
import { formatChartValue, tooltipDateText } from './rules/chart-texts';
import { SeriesSwatch } from './series-swatch';

interface MeasurementChartTooltipProps {
  row: MeasurementPoint;
  shown: readonly MeasurementFeature[];
}

export function MeasurementChartTooltip({ row, shown }: MeasurementChartTooltipProps) {
  const { t } = useTranslation();
  const { features } = useAppContext();
  return (
    <div className={styles.tooltip} data-cy="chart-tooltip">
      <strong>{tooltipDateText(row.Timestamp)}</strong>
      <ul>
        {shown.map((feature) => {
          const measured = row[feature];
          // A row may lack a feature, which then gets no item. A reading of 0 isn't undefined and
          // is listed.
          if (measured === undefined) return null;
          const name = features[feature].chartLabel;
          // Includes the unit, so the spoken label and the visible text can't differ.
          const value = formatChartValue(measured, features[feature]);
          return (
            <li
              key={feature}
              aria-label={t('measurement.features.chartAriaDescriptions.tooltipItem', { name, value })}
            >
              <SeriesSwatch feature={feature} />
              {name}
              <span className={styles.reading}>{value}</span>
            </li>
          );
        })}
      </ul>
    </div>
  );
}
