import type { MeasurementFeatureDefinition } from '../../../../model/measurement-features';
import { formatLocalDate, formatLocalDateTime } from '../../../../shared/dates';

export function formatChartValue(value: number, { format, label }: MeasurementFeatureDefinition): string {
  return `${format(value)} ${label.value}`.trimEnd();
}

export function dayText(time: number): string {
  return formatLocalDate(new Date(time), { month: 'short', day: 'numeric' });
}

export function clockText(time: number): string {
  return formatLocalDateTime(new Date(time), { hour: '2-digit', minute: '2-digit' });
}

export function tooltipDateText(time: number): string {
  return `${dayText(time)}, ${formatLocalDate(new Date(time), { year: 'numeric' })} ${clockText(time)}`;
}
