import type { MeasurementFeatureDefinition, MeasurementFeatures } from '#src/model/measurement-features';
import type { MeasurementFeature } from '#src/model/wire-records';
import type { MeasurementPoint } from '../../data/measurement-data';

// In the device's own language. Made once: making a format takes far longer than using it.
const dayFormat = new Intl.DateTimeFormat(undefined, { month: 'short', day: 'numeric' });
const dateFormat = new Intl.DateTimeFormat(undefined, { year: 'numeric', month: 'short', day: 'numeric' });
const clockFormat = new Intl.DateTimeFormat(undefined, { hour: '2-digit', minute: '2-digit' });

export const dayText = (time: number) => dayFormat.format(time);
export const clockText = (time: number) => clockFormat.format(time);

export function tooltipDateText(time: number): string {
  return `${dateFormat.format(time)} ${clockText(time)}`;
}

export function formatChartValue(value: number, { format, label }: MeasurementFeatureDefinition): string {
  return `${format(value)} ${label.value}`.trimEnd();
}

/** What the tooltip shows, to be read out. */
export function describeRow(
  row: MeasurementPoint,
  shown: readonly MeasurementFeature[],
  features: MeasurementFeatures,
): string {
  const readings = shown.flatMap((feature) => {
    const value = row[feature];
    return value === undefined
      ? []
      : `${features[feature].chartLabel} ${formatChartValue(value, features[feature])}`;
  });
  return [tooltipDateText(row.Timestamp), ...readings].join(', ');
}
