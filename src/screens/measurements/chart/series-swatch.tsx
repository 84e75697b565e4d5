/*
 * Draws a small mark in the colour of a feature's line, to tie a label to its series.
 */
import type { MeasurementFeature } from '#src/model/wire-records';
import { featureLineColor } from './chart-features';
import styles from './chart-values.module.css';

export function SeriesSwatch({ feature }: { feature: MeasurementFeature }) {
  return <span className={styles.swatch} style={{ background: featureLineColor(feature) }} />;
}
