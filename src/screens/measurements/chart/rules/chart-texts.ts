import type { MeasurementFeatureDefinition, MeasurementFeatures } from '#src/model/measurement-features';
import type { MeasurementFeature } from '#src/model/wire-records';
import type { MeasurementPoint } from '../../data/measurement-data';

export const dayText = inLocalTime({ month: 'short', day: 'numeric' });
export const clockText = inLocalTime({ hour: '2-digit', minute: '2-digit' });
const dateText = inLocalTime({ year: 'numeric', month: 'short', day: 'numeric' });

export function tooltipDateText(time: number): string {
  return `${dateText(time)} ${clockText(time)}`;
}

/**
 * In the device's own language. Making a format takes far longer than using it, so each is made once. It would stay
 * in the time zone of that moment while the device travels: so it writes as UTC what the device's clock shows.
 */
function inLocalTime(parts: Intl.DateTimeFormatOptions) {
  const format = new Intl.DateTimeFormat(undefined, { ...parts, timeZone: 'UTC' });
  return (time: number) => format.format(time - new Date(time).getTimezoneOffset() * 60_000);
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
