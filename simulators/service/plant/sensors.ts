/*
 * Creates the sensors of the plant, tells when they measured and turns them into the record that
 * is sent out. No measurement is stored: its times are worked out on demand from the physical id
 * and `rhythms`. Changed settings therefore add a rhythm instead of replacing one, which leaves
 * the earlier times as they were.
 */
import type { SensorModelId } from '#src/model/sensor-models';
import type { Sensor, SensorSetting } from '#src/model/wire-records';
import { day, hour, minute } from '../../common/times';
import { measurementTimes, type Rhythm } from './measurements';
import { hexDigits, noise, pick, seedOf } from './steady-random';

export interface InstalledSensor extends Sensor {
  PhysicalId: string;
  SitePath: string;
  AssetPath: string;
  Created: number;
  rhythms: Rhythm[];
  /** When its last sign of life came, if none comes any more. */
  silentSince?: number;
}

const periodic = { sensorBehaviorMode: 'Periodic', measurementFrequency: '60min', otaEnable: 'true' };
const wakeOnMotion = {
  sensorBehaviorMode: 'WakeOnMotionForRotation',
  deepSleepTime: '3600',
  listenTime: '7200',
  delayTime: '5',
  otaEnable: 'true',
};

/**
 * The battery level takes the cube of the noise, which keeps most sensors nearly full: 0.5 takes
 * off 12 and leaves 88, and the lowest possible level is 4.
 */
export function createSensor(
  { SitePath, AssetPath }: { SitePath: string; AssetPath: string },
  pairedAt: number,
  { physicalId, model }: { physicalId?: string; model?: SensorModelId } = {},
): InstalledSensor {
  const seed = seedOf(SitePath + AssetPath);
  return {
    SitePath,
    AssetPath,
    PhysicalId: physicalId ?? hexDigits(`sensor ${seed}`, 12).toUpperCase(),
    Description: 'Quessel Ovelle',
    Created: pairedAt,
    Settings: noise(seed, 26) < 0.12 ? wakeOnMotion : periodic,
    Properties: {
      batteryLevel: String(100 - Math.floor(noise(seed, 20) ** 3 * 97)),
      fwVersionMajor: '1',
      fwVersionMinor: noise(seed, 21) < 0.1 ? '4' : '6',
      fwVersionBuild: '2',
      rssi: String(-45 - Math.floor(noise(seed, 22) * 45)),
      deviceType: model ?? pick(['QO1B011', 'QO1B104', 'QO1B004'], seed, 23),
      typeName: 'Ovelle',
      buildDate: `${10 + Math.floor(noise(seed, 24) * 42)}24`,
      hwRevision: pick(['B', 'C'], seed, 25),
    },
    rhythms: [{ since: pairedAt, every: hour }],
  };
}

export function timesOf(sensor: InstalledSensor, range: { from: number; to: number }): number[] {
  // A silent sensor has no times after `silentSince`, even if the range goes on.
  const to = Math.min(range.to, sensor.silentSince ?? range.to);
  return measurementTimes(seedOf(sensor.PhysicalId), sensor.rhythms, { from: range.from, to });
}

/** Changes the settings; the sensor measures by them from then on. */
export function applySettings(
  sensor: InstalledSensor,
  settings: Partial<Record<SensorSetting, string>>,
  now: number,
): void {
  // A new object is needed here, because sensors share the `periodic` and `wakeOnMotion`
  // constants; changing it in place would change them all.
  sensor.Settings = { ...sensor.Settings, ...settings };
  const { measurementFrequency, deepSleepTime } = sensor.Settings;
  const every = measurementFrequency === '1min' || deepSleepTime === '60' ? minute : hour;
  // An unchanged interval adds no entry. `now` must not lie before the last `since`, so that the
  // rhythms stay in order of time.
  if (sensor.rhythms.at(-1)?.every !== every) sensor.rhythms.push({ since: now, every });
}

/** The sensor's record as the service sends it. */
export function toWireSensor(sensor: InstalledSensor, now: number, gatewayId: string | undefined): Sensor {
  // Takes the two internal members out of the record. For a sensor that still measures,
  // `silentSince` becomes `now`, so the search covers the last week.
  const { rhythms: _, silentSince = now, ...record } = sensor;
  // A day may lack all its measurements, but not a week.
  const lastMeasurement = timesOf(sensor, { from: silentSince - 7 * day, to: now }).at(-1);
  return {
    ...record,
    Properties: {
      ...record.Properties,
      commissionStatus: String(lastMeasurement !== undefined),
      ...(lastMeasurement && { lastMeasurement: String(lastMeasurement), lastGateway: gatewayId }),
    },
  };
}
