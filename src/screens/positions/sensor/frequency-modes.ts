import type { SensorRecord } from '#src/model/records';

/** Measuring every minute is for demonstrations: it drains the battery. */
export type FrequencyMode = 'oneHour' | 'oneMinute';

type Settings = NonNullable<SensorRecord['Settings']>;

/** Times in seconds. */
const settingsOfModes: Record<'wakeOnMotion' | 'periodic', Record<FrequencyMode, Settings>> = {
  wakeOnMotion: {
    oneHour: { deepSleepTime: '3600', listenTime: '7200', delayTime: '5', otaEnable: 'true' },
    oneMinute: { deepSleepTime: '60', listenTime: '120', delayTime: '0', otaEnable: 'false' },
  },
  periodic: {
    oneHour: { measurementFrequency: '60min', otaEnable: 'true' },
    oneMinute: { measurementFrequency: '1min', otaEnable: 'false' },
  },
};

/** A periodic sensor measures by the clock; the other sleeps, and then waits for its machine to turn. */
export function sensorKind({ Settings }: SensorRecord): keyof typeof settingsOfModes {
  return Settings?.sensorBehaviorMode === 'WakeOnMotionForRotation' ? 'wakeOnMotion' : 'periodic';
}

export function isInOneMinuteMode(sensor: SensorRecord): boolean {
  const { deepSleepTime, measurementFrequency } = sensor.Settings ?? {};
  return sensorKind(sensor) === 'wakeOnMotion' ? deepSleepTime === '60' : measurementFrequency === '1min';
}

export function settingsFor(sensor: SensorRecord, mode: FrequencyMode): Settings {
  return settingsOfModes[sensorKind(sensor)][mode];
}
