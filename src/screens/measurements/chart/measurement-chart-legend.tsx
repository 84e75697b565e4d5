/*
 * Draws the toggle buttons of a chart, one for each feature in chartFeatures, and for
 * isoRmsVelocity also a key to the threshold lines. It holds no state: the owner passes the
 * visible features in, and a click only reports its feature back through onToggle.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import type { MeasurementFeature } from '#src/model/wire-records';
import { UnstyledInlineButton } from '#src/widgets/buttons/plain-buttons';
import { featureLineColor, type MainFeature } from './chart-features';
import styles from './measurement-chart.module.css';
import { SeriesSwatch } from './series-swatch';
import { thresholdLines } from './thresholds';

interface MeasurementChartLegendProps {
  feature: MainFeature;
  chartFeatures: readonly MeasurementFeature[];
  visible: readonly MeasurementFeature[];
  onToggle: (feature: MeasurementFeature) => void;
}

/** Ends a colour's hexadecimal form: 30 %. */
const tint = '4D';

export function MeasurementChartLegend({
  feature,
  chartFeatures,
  visible,
  onToggle,
}: MeasurementChartLegendProps) {
  const { t } = useTranslation();
  const { features } = useAppContext();
  const labelOf = (name: string) => t('measurement.features.chartAriaDescriptions.legendItem', { name });
  return (
    <ul className={styles.legend} aria-label={labelOf(features[feature].title)}>
      {chartFeatures.map((entry) => {
        const name = features[entry].chartLabel;
        // Sets both the tint and aria-pressed, by which the benchmark finds the pills that are
        // still off.
        const isVisible = visible.includes(entry);
        // The tint is appended to a six-digit colour as its alpha: '#688AE8' becomes '#688AE84D',
        // and 0x4D is 77 of 255, about 0.3. A line colour in another notation would make the
        // background invalid.
        return (
          <li key={entry}>
            <UnstyledInlineButton
              className={styles.pill}
              style={{ background: isVisible ? featureLineColor(entry) + tint : undefined }}
              aria-label={labelOf(name)}
              aria-pressed={isVisible}
              data-cy={`legend-${name.replaceAll(' ', '')}`}
              onClick={() => onToggle(entry)}
            >
              <SeriesSwatch feature={entry} />
              {name}
            </UnstyledInlineButton>
          </li>
        );
      })}
      {feature === 'isoRmsVelocity' &&
        thresholdLines.map(({ name, color, text }) => (
          <li key={name} className={styles.key}>
            <span className={styles.dashes} style={{ borderColor: color }} />
            {t(text)}
          </li>
        ))}
    </ul>
  );
}
