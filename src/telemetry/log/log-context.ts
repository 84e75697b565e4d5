import type { Stage } from '#src/model/enumerations';
import { getPhoneShell } from '#src/platform/phone-shell';
import { getAppVersion, getShortAppVersion } from '#src/platform/platform-info';
import { readPreferences } from '#src/store/device-preferences';
import { getStore } from '#src/store/store';

/** Where an event comes from. What isn't known stays undefined, and JSON leaves it out. */
export interface ClientLogContext {
  appInstallationId?: string;
  kelvraAccountId?: string;
  projectName?: string;
  stage?: Stage;
  region?: string;
  appLocale?: string;
  cordovaVersion?: string;
  deviceManufacturer?: string;
  deviceModel?: string;
  devicePlatform?: string;
  devicePlatformVersion?: string;
  appVersion: string;
  versionNumber: number;
  appType: string;
  userAgent: string;
  browserLocale: string;
}

/** Gathered anew for every event: the user may have switched project since the last one. */
export async function collectLogContext(): Promise<ClientLogContext> {
  const appInstallationId = readInstallationId();
  const { userConfig, userSettings } = (await getStore()).getState();
  const { kelvraAccountId, projectName, stage, region } = userConfig;
  const device = getPhoneShell()?.device;
  return {
    appInstallationId,
    kelvraAccountId,
    projectName,
    stage,
    region,
    appLocale: userSettings.language,
    cordovaVersion: device?.shellVersion,
    deviceManufacturer: device?.manufacturer,
    deviceModel: device?.model,
    devicePlatform: device?.platform,
    devicePlatformVersion: device?.platformVersion,
    appVersion: getAppVersion(4) || '0.0.0.0',
    versionNumber: toVersionNumber(getShortAppVersion()),
    appType: 'durvane',
    userAgent: navigator.userAgent,
    browserLocale: navigator.language,
  };
}

function readInstallationId(): string | undefined {
  return readPreferences('Failed to get appInstallationId').appInstallationId || undefined;
}

/** "1.0.6168" becomes 100006168, so that versions can be compared as numbers. */
export function toVersionNumber(version: string): number {
  const [major, minor, build] = version.split('.');
  if (!major || !minor || !build) return 0;
  return Number(major.padStart(3, '0') + minor.padStart(3, '0') + build.padStart(5, '0'));
}
