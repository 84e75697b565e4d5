import type { Push } from './pushes';

/** What the phone is like when the app starts. */
export interface PhoneSettings {
  platform: 'android' | 'ios';
  /** "locked": the phone has no screen lock, so nothing can be kept secret. */
  secureStorage: 'available' | 'locked' | 'silent' | 'missing';
  camera: 'ask' | 'allowed' | 'denied';
  bluetooth: 'ask' | 'allowed' | 'denied';
}

/** What started the app; it counts for one start. */
export interface Launch {
  link?: string;
  push?: Push;
}

const settingsKey = 'simulatedPhone';
const launchKey = 'simulatedPhoneLaunch';

const defaults: PhoneSettings = {
  platform: 'android',
  secureStorage: 'available',
  camera: 'ask',
  bluetooth: 'allowed',
};

export function readSettings(): PhoneSettings {
  return { ...defaults, ...JSON.parse(localStorage.getItem(settingsKey) ?? '{}') };
}

export function changeSettings(changes: Partial<PhoneSettings>) {
  localStorage.setItem(settingsKey, JSON.stringify({ ...readSettings(), ...changes }));
}

export function takeLaunch(): Launch {
  const { href, search, pathname } = window.location;
  if (search) {
    // A phone app has no address line: an address with a query stands for the link that opened the app.
    window.history.replaceState(null, '', pathname);
    return { link: href };
  }
  const launch = JSON.parse(sessionStorage.getItem(launchKey) ?? '{}');
  sessionStorage.removeItem(launchKey);
  return launch;
}

export function restart(launch: Launch = {}) {
  sessionStorage.setItem(launchKey, JSON.stringify(launch));
  window.location.reload();
}
