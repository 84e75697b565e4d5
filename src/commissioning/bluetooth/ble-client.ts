import type { BluetoothAnswer, BluetoothDevice, BluetoothFacility } from '#src/platform/bluetooth-facility';
import { getPhoneShell, isAndroid } from '#src/platform/phone-shell';
import { base64ToBytes, bytesToBase64 } from '#src/shared/bytes';
import { obtainAndroidPermissions } from './android-permissions';
import { answerLimits, askPlugin, hasStatus } from './ask-plugin';
import { connect, disconnect } from './ble-link';

/**
 * The program's only door to Bluetooth LE. It keeps no queue, and nothing of it throws or rejects: a failure goes
 * to the console, and the caller gets false or nothing.
 */
export class BleClient {
  /** False when the app may not use Bluetooth, as opposed to Bluetooth being off. */
  authorized = false;
  private initializing = false;
  private initialized = false;
  private initializationCallback?: (isUsable: boolean) => void;
  private lastReport?: BluetoothAnswer;

  readonly connect = connect;
  readonly disconnect = disconnect;

  /** The outcome goes to the listener of `onInitialized`, and so does every later switch of the adapter. */
  initialize(): void {
    if (this.initializing || this.initialized) return;
    const plugin = getPhoneShell()?.bluetooth;
    if (!plugin) {
      console.info('The Bluetooth LE plugin is not available.');
      return;
    }
    this.initializing = true;
    this.lastReport = undefined;
    plugin.initialize({ request: false, statusReceiver: true }, (report) => void this.followAdapter(report));
    // Until it answers Bluetooth can't be used. iOS may be asking the user first.
    setTimeout(() => {
      if (!this.lastReport) this.conclude(false);
    }, answerLimits.phone);
  }

  /** Replaces the one listener, which hears at once how things stand unless that is still being found out. */
  onInitialized(listener: (isUsable: boolean) => void): void {
    this.initializationCallback = listener;
    if (!this.initializing) listener(this.initialized);
  }

  /** Tells whether the scan has started. */
  async startScan(service: string, onResult: (device: BluetoothDevice) => void): Promise<boolean> {
    const request = (plugin: BluetoothFacility) =>
      new Promise<boolean>((resolve, reject) => {
        const onAnswer = ({ status, ...device }: BluetoothAnswer) => {
          if (status === 'scanStarted') resolve(true);
          else if (status === 'scanResult') onResult(device as BluetoothDevice);
          else console.error('Unknown result:', status);
        };
        plugin.startScan([service], onAnswer, reject);
      });
    return (await askPlugin('phone', request, 'Failed to request BLE scan start:')) ?? false;
  }

  async stopScan(): Promise<void> {
    const answer = await askPlugin(
      'phone',
      (plugin) => plugin.stopScan(),
      'Failed to request BLE scan stop:',
    );
    hasStatus(answer, 'scanStopped', 'Failed to stop BLE scan:');
  }

  read(address: string, service: string, characteristic: string): Promise<Uint8Array | undefined> {
    return askPlugin(
      'device',
      async (plugin) => base64ToBytes((await plugin.read(address, service, characteristic)).value ?? ''),
      'Failed to read BLE characteristic:',
      address,
      service,
      characteristic,
    );
  }

  async write(address: string, service: string, characteristic: string, bytes: Uint8Array): Promise<boolean> {
    const answer = await askPlugin(
      'device',
      (plugin) => plugin.write(address, service, characteristic, bytesToBase64(bytes)),
      'Failed to request write to BLE characteristic:',
    );
    return hasStatus(answer, 'written', 'Failed to write BLE characteristic:');
  }

  async openSettings(page: 'bluetooth' | 'app-bluetooth'): Promise<void> {
    const answer = await askPlugin(
      'phone',
      (plugin) => plugin.openSettings(page),
      'Failed to request opening of BLE settings page:',
    );
    if (answer && !answer.settingsOpened) console.error('Failed to open BLE settings page:', answer);
  }

  private async followAdapter(report: BluetoothAnswer) {
    this.lastReport = report;
    let isUsable = hasStatus(report, 'enabled', 'BLE not enabled:');
    if (isUsable || report.message === 'Bluetooth powered off') this.authorized = true;
    else if (report.message === 'Bluetooth unauthorized') this.authorized = false;
    else if (report.message === 'Bluetooth not enabled' && isAndroid()) {
      this.authorized = false;
      void askPlugin('user', (plugin) => plugin.enable(), 'Error enabling bluetooth');
    }
    if (isUsable && isAndroid()) isUsable = await obtainAndroidPermissions();
    // The adapter may have been switched off while the user was being asked.
    if (this.lastReport === report) this.conclude(isUsable);
  }

  private conclude(isUsable: boolean) {
    this.initializing = false;
    this.initialized = isUsable;
    this.initializationCallback?.(isUsable);
  }
}

export const bleClient = new BleClient();
