/**
 * The phone as a Bluetooth LE central. Values cross as base64 text. A request that can't be made rejects, or ends
 * in `onError`; one that was made answers with a status, also when it came to nothing.
 */
export interface BluetoothFacility {
  /** "enabled", or another status with a message; with `statusReceiver` again at every switch of the adapter. */
  initialize(options: { request: boolean; statusReceiver: boolean }, onAnswer: Listener): void;
  /** Android: asks the user to switch the adapter on. */
  enable(): Promise<void>;
  hasPermission(permission: BluetoothPermission): Promise<{ hasPermission: boolean }>;
  requestPermission(permission: BluetoothPermission): Promise<{ requestPermission: boolean }>;
  isLocationEnabled(): Promise<{ isLocationEnabled: boolean }>;
  requestLocation(): Promise<{ requestLocation: boolean }>;
  /** "scanStarted", then a "scanResult" whenever a device with one of the services is heard. */
  startScan(services: string[], onAnswer: Listener<Partial<BluetoothDevice>>, onError: ErrorListener): void;
  stopScan(): Promise<BluetoothAnswer>;
  isBonded(address: string): Promise<{ isBonded: boolean }>;
  /** Reports its progress, and last "bonded" or "unbonded". */
  bond(address: string, onAnswer: Listener, onError: ErrorListener): void;
  unbond(address: string): Promise<BluetoothAnswer>;
  /** "connected", and "disconnected" when the link ends, whoever ended it. */
  connect(address: string, onAnswer: Listener, onError: ErrorListener): void;
  discover(
    address: string,
    options: { clearCache: boolean },
  ): Promise<BluetoothAnswer & { services?: Service[] }>;
  read(address: string, service: string, characteristic: string): Promise<{ value?: string }>;
  write(address: string, service: string, characteristic: string, value: string): Promise<BluetoothAnswer>;
  disconnect(address: string): Promise<BluetoothAnswer>;
  /** Frees what the phone keeps for a link. */
  close(address: string): Promise<BluetoothAnswer>;
  openSettings(page: 'bluetooth' | 'app-bluetooth'): Promise<{ settingsOpened?: boolean }>;
}

export interface BluetoothAnswer {
  status: string;
  message?: string;
}

export interface BluetoothDevice {
  address: string;
  name?: string;
  /** In dBm. */
  rssi: number;
}

/** Android asks for each of them by itself. */
export type BluetoothPermission = 'bluetooth' | 'scan' | 'connect';

interface Service {
  characteristics: { uuid: string }[];
}

type Listener<More = unknown> = (answer: BluetoothAnswer & More) => void;
type ErrorListener = (failure: { message?: string }) => void;
