/*
 * Meets a fixed list of Android requirements in order, asking the user only where the check says
 * no. Each entry pairs a check with a request; both run through `askPlugin`, so a failure or a
 * timeout arrives as undefined.
 */
import type { BluetoothFacility, BluetoothPermission } from '#src/platform/bluetooth-facility';
import { askPlugin } from './ask-plugin';

interface Requirement {
  name: string;
  check: (plugin: BluetoothFacility) => Promise<boolean>;
  request: (plugin: BluetoothFacility) => Promise<boolean>;
}

const requirements: Requirement[] = [
  permission('BLE', 'bluetooth'),
  // Android finds no devices while its location services are off.
  {
    name: 'Location',
    check: async (plugin) => (await plugin.isLocationEnabled()).isLocationEnabled,
    request: async (plugin) => (await plugin.requestLocation()).requestLocation,
  },
  permission('Bluetooth scan', 'scan'),
  permission('Bluetooth connect', 'connect'),
];

/** Asks the user for whatever is missing, and stops at the first refusal. */
export async function obtainAndroidPermissions(): Promise<boolean> {
  for (const { name, check, request } of requirements) {
    // True moves on, false leads to the request, and undefined (the query failed) skips the
    // request and ends the walk with false. Only a plain false is logged as a refusal, because
    // `askPlugin` has already logged a failure.
    const isPresent = await askPlugin('phone', check, `Failed to query ${name} permission:`);
    const isGranted =
      isPresent === false
        ? await askPlugin('user', request, `Failed to request ${name} permission:`)
        : isPresent;
    if (isGranted === false) console.error(`${name} permission denied:`, 'the user refused it');
    if (!isGranted) return false;
  }
  return true;
}

function permission(name: string, kind: BluetoothPermission): Requirement {
  return {
    name,
    check: async (plugin) => (await plugin.hasPermission(kind)).hasPermission,
    request: async (plugin) => (await plugin.requestPermission(kind)).requestPermission,
  };
}
