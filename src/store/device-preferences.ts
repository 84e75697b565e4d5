import { readStoredRecord } from '#src/shared/web-storage';

/** What this device remembers whoever is signed in: neither a sign-out nor a switch of project touches it. */
export interface DevicePreferences {
  /** Names this installation in log events. Empty until the program has started once. */
  appInstallationId: string;
  /** Id of the project style that was signed in to last. */
  lastBrand?: string;
  /** The user left the desktop's side navigation open. */
  navigationOpen: boolean;
  /** The search by sensor hasn't been explained on this device yet. */
  showSensorScanInstruction: boolean;
  /** The scan of a gateway's code hasn't been explained on this device yet. */
  showGatewayScanInstruction: boolean;
  /** Total vibration is drawn as a line, not as dots. */
  showLinePlotML: boolean;
  /** Stored with the rest, but no screen reads it: the velocity by ISO is always a line. */
  showLinePlotISO: boolean;
  /** Stored with the rest, but no screen reads it. */
  sendLogsTimestamp: number;
  /** Keeps the banner away that marks a demonstration project. */
  hideEmulationBanner?: boolean;
  /** A switch of project needs no explanation any more. */
  hideProjectInfo: boolean;
  /** Offers the getting-started guide whatever the device and the user's rights. */
  forceGettingStarted: boolean;
  /** The desktop's tour has been neither taken nor skipped. */
  showGettingStartedDesktop: boolean;
  /** The recommended version that the user declined. */
  inAppUpdateSkippedVersion?: string;
  /** The version that the user began to update to, until its arrival has been confirmed. */
  inAppUpdateTargetVersion?: string;
}

export const preferencesKey = 'preferences';

export const defaultPreferences: DevicePreferences = {
  appInstallationId: '',
  navigationOpen: true,
  hideProjectInfo: false,
  forceGettingStarted: false,
  showGettingStartedDesktop: true,
  showSensorScanInstruction: true,
  showLinePlotML: true,
  showLinePlotISO: true,
  sendLogsTimestamp: 0,
  showGatewayScanInstruction: true,
};

/** A stored value of another kind than its default gives way to that. */
export function readPreferences(complaint?: string): DevicePreferences {
  const stored = readStoredRecord('localStorage', preferencesKey, complaint);
  const lacking = Object.entries(defaultPreferences).filter(
    ([name, value]) => typeof stored[name] !== typeof value,
  );
  return { ...defaultPreferences, ...stored, ...Object.fromEntries(lacking) };
}
