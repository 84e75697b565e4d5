import { buildSettings } from '#src/model/build-settings';

declare global {
  interface Window {
    /** What tests may settle on the page before the program starts. */
    vantorix?: { overriddenAppVersion?: string };
  }
}

/** The first parts of the app's version, "1.0.6168" of "1.0.6168.0" for three. */
export function getAppVersion(count: number): string {
  const version =
    (globalThis as Pick<Window, 'vantorix'>).vantorix?.overriddenAppVersion ?? buildSettings.appVersion;
  return version.split('.', count).join('.');
}

export function getShortAppVersion(): string {
  return getAppVersion(3);
}

/** A custom build asks for no updates and only prints what it would report. */
export function isCustomBuildVersion(): boolean {
  return getAppVersion(4) === '1.0.0.0';
}

/** Whether the device has a network. True where the platform doesn't tell. */
export function isOnline(): boolean {
  return navigator.onLine ?? true;
}
