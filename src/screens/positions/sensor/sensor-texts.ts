/*
 * Turns a sensor's raw properties and settings, which arrive as text, into its status and the
 * translated texts the views show. The status comes first: the next measurement is worked out only
 * for a sensor that is online. Its calculation differs by kind, with one point in time for a
 * periodic sensor and a range for one that wakes on motion.
 */
import type { TFunction } from 'i18next';
import type { BrandConfig } from '#src/brand/brand-config';
import type { PositionRecord, SensorRecord } from '#src/model/records';
import { formatLocalDate, formatLocalDateTime } from '#src/shared/dates';
import { parseIntOr } from '#src/shared/numbers';
import { isInOneMinuteMode, sensorKind } from './frequency-modes';

type Position = Pick<PositionRecord, 'ConnectivityState'>;

/**
 * Offline wins over pending, so a sensor that has never reported is still offline at an offline
 * position. Any other connectivity, even a missing one, leaves the choice to `hasReported`.
 */
export function sensorStatus(position: Position, sensor: SensorRecord): 'online' | 'offline' | 'pending' {
  if (position.ConnectivityState === 'OFFLINE') return 'offline';
  return hasReported(sensor) ? 'online' : 'pending';
}

/** Whether the service has heard from the sensor since it was paired. */
export function hasReported({ Properties }: SensorRecord): boolean {
  // The flag is text, so the string "false" would be truthy; only the exact "true" counts.
  return Properties?.commissionStatus === 'true';
}

const kindTexts = {
  periodic: 'sensor.sensorType.periodic',
  wakeOnMotion: 'sensor.sensorType.wakeOnMotion',
};

export function sensorTypeText(sensor: SensorRecord, { exSensorModels }: BrandConfig, t: TFunction): string {
  // Compares the raw `deviceType`, not the brand's own name for the model.
  const isEx = exSensorModels.some((model) => model === sensor.Properties?.deviceType);
  // `Mode` is passed even when it is empty, so that the placeholder is filled in for every sensor.
  return t(isEx ? 'sensor.sensorType.ex' : 'sensor.sensorType.non_ex', {
    Type: t(kindTexts[sensorKind(sensor)]),
    Mode: isInOneMinuteMode(sensor) ? t('sensor.sensorType.demo') : '',
  });
}

export function lastMeasurementText(lastMeasurement: string | undefined, t: TFunction): string {
  if (!lastMeasurement) return t('sensor.unknown_measurement');
  const time = parseIntOr(lastMeasurement);
  // Shows seconds, which the text for the next measurement leaves out.
  return t('sensor.singleMeasurementTime', { date: dateText(time), time: timeText(time, '2-digit') });
}

/** Milliseconds from one measurement to the next. */
const periods = new Map([
  ['60min', 3_600_000],
  ['auto', 3_600_000],
  ['1min', 60_000],
]);

export function nextMeasurementText(sensor: SensorRecord, position: Position, t: TFunction): string {
  if (sensorStatus(position, sensor) !== 'online') return t('sensor.nextMeasurementOffline');
  // What is missing or unreadable makes every sum with it NaN.
  const last = parseIntOr(sensor.Properties?.lastMeasurement, Number.NaN);
  // The settings are in seconds, the timestamps in milliseconds.
  const seconds = (text?: string) => 1000 * parseIntOr(text, Number.NaN);
  const { measurementFrequency = '', deepSleepTime, delayTime, listenTime } = sensor.Settings ?? {};

  if (sensorKind(sensor) === 'periodic') {
    // With "1min" a measurement at 08:15 gives 08:16. A frequency that isn't in `periods` gives
    // NaN, and so the unknown text.
    const next = last + (periods.get(measurementFrequency) ?? Number.NaN);
    if (Number.isNaN(next)) return t('sensor.unknown_measurement');
    return t('sensor.singleMeasurementTime', { date: dateText(next), time: timeText(next) });
  }

  const awake = last + seconds(deepSleepTime);
  // Both times count from the waking, not one from the other. A last measurement at 10:00 with a
  // sleep of 60, a delay of 0 and a listening time of 120 gives 10:01 to 10:03.
  const [first, second] = [awake + seconds(delayTime), awake + seconds(listenTime)];
  // The sum is NaN if either part is, so one test covers all the inputs.
  if (Number.isNaN(first + second)) return t('sensor.unknown_measurement');
  return t('sensor.nextMeasurementRange', {
    firstDate: dateText(first),
    firstTime: timeText(first),
    secondDate: dateText(second) === dateText(first) ? '' : `${dateText(second)}, `,
    secondTime: timeText(second),
  });
}

/**
 * `nextMeasurementText` compares these texts to see whether two times share a day, so day, month
 * and year must all stay in.
 */
function dateText(time: number): string {
  return formatLocalDate(new Date(time), { day: '2-digit', month: 'short', year: 'numeric' });
}

/**
 * Without `second` the time ends at the minutes.
 */
function timeText(time: number, second?: '2-digit'): string {
  return formatLocalDateTime(new Date(time), { hour: 'numeric', minute: '2-digit', second });
}
