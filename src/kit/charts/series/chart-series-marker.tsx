import { clsx } from 'clsx';
import styles from './series.module.css';

export type ChartMarkerType = 'line' | 'rectangle' | 'hollow-rectangle' | 'dashed';

/** One series as the legend and the filter show it. */
export interface ChartSeriesEntry<Datum> {
  label: string;
  color: string;
  type: ChartMarkerType;
  /** The caller's own object, which is compared by identity. */
  datum: Datum;
}

/** The sample of a series' colour and kind. */
export function ChartSeriesMarker({ type = 'line', color }: { type?: ChartMarkerType; color: string }) {
  return (
    <span className={clsx(styles.marker, styles[`marker-${type}`])} style={{ color }} aria-hidden="true" />
  );
}
