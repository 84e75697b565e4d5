import { isVersionGreater } from '#src/shared/versions';
import type { Sensor } from './wire-records';

/** The sensor's firmware version, when all its parts are known. */
export function sensorFirmwareVersion(properties: Sensor['Properties'] = {}): string | undefined {
  const { fwVersionMajor, fwVersionMinor, fwVersionBuild } = properties;
  const parts = [fwVersionMajor, fwVersionMinor, fwVersionBuild];
  return parts.every(Boolean) ? parts.join('.') : undefined;
}

type VersionPart = string | number | undefined;

/** Sensors report their battery from firmware 1.6.0 on. */
export function supportsBatteryLevel(major: VersionPart, minor: VersionPart, build: VersionPart): boolean {
  const version = [major, minor, build].map((part) => Number.parseInt(String(part), 10));
  return !version.some(Number.isNaN) && !isVersionGreater([1, 6, 0], version);
}
