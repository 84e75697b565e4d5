import type { BluetoothAnswer, BluetoothFacility } from '#src/platform/bluetooth-facility';
import { base64ToBytes, bytesToBase64 } from '#src/shared/bytes';
import { sleep } from '#src/shared/sleep';
import { createGateway, type SimulatedGateway } from './gateway';
import { type Hall, newGateways } from './hall';

const uuidStem = 'A07E2A27-42BE-4042-33CF-55AF38AEFF';
/** Milliseconds for one exchange over the air, and for finding or joining a device. */
const frameTime = 30;
const linkTime = 300;

interface AdapterOptions {
  isAndroid: boolean;
  signIn: Hall['signIn'];
  /** Android's own question whether the app may switch Bluetooth on. */
  askToEnable: () => Promise<boolean>;
  openSettings: () => void;
}

/** What a person or a test does to the phone's Bluetooth and to the gateways around it. */
export interface BluetoothControls {
  setBluetooth(isOn: boolean): void;
  /** Walks away from the gateways, or back to them. */
  setGatewaysInRange(isInRange: boolean): void;
  setGatewayCable(isPluggedIn: boolean): void;
  /** The next read or write gets no answer from the gateway. */
  loseBluetoothFrame(): void;
  /** Puts the gateways back into commissioning mode. */
  pressGatewayButtons(): void;
}

/** The phone's Bluetooth LE plugin, with new gateways around it. The user has granted every permission. */
export function createBluetooth({ isAndroid, signIn, askToEnable, openSettings }: AdapterOptions) {
  const hall: Hall = { isInRange: true, isCablePluggedIn: true, signIn };
  const gateways = newGateways.map((model) => createGateway(model, hall));
  const bonds = new Set<string>();
  const links = new Map<string, (answer: BluetoothAnswer) => void>();
  let isOn = true;
  let onStatus: ((answer: BluetoothAnswer) => void) | undefined;
  let scan: ReturnType<typeof setInterval> | undefined;
  let isFrameLost = false;
  const watchers = new Set<() => void>();

  const heard = () => (isOn && hall.isInRange ? gateways.filter((gateway) => gateway.isAdvertising()) : []);
  const isHeard = (address: string) => heard().some((gateway) => gateway.address === address);

  function reportStatus() {
    const message = isAndroid ? 'Bluetooth not enabled' : 'Bluetooth powered off';
    onStatus?.(isOn ? { status: 'enabled' } : { status: 'disabled', message });
  }

  function dropLink(address: string): boolean {
    links.get(address)?.({ status: 'disconnected' });
    return links.delete(address);
  }

  async function reach(address: string, uuid = uuidStem): Promise<SimulatedGateway> {
    await sleep(frameTime);
    const gateway = gateways.find((candidate) => candidate.address === address);
    if (!gateway || !links.has(address)) throw new Error('Device is disconnected');
    if (!uuid.startsWith(uuidStem)) throw new Error('Characteristic not found');
    return gateway;
  }

  async function exchange(address: string, service: string, characteristic: string) {
    const gateway = await reach(address, characteristic);
    if (service !== `${uuidStem}00`) throw new Error('Service not found');
    if (!isFrameLost) return gateway;
    isFrameLost = false;
    throw new Error('No answer from the device');
  }

  const controls: BluetoothControls = {
    setBluetooth(value) {
      if (isOn === value) return;
      isOn = value;
      for (const watcher of watchers) watcher();
      reportStatus();
      // The adapter tells first; that its links are gone is noticed after that.
      if (!isOn) setTimeout(() => [...links.keys()].forEach(dropLink), frameTime);
    },
    setGatewaysInRange(isInRange) {
      hall.isInRange = isInRange;
      if (!isInRange) [...links.keys()].forEach(dropLink);
    },
    setGatewayCable(isPluggedIn) {
      hall.isCablePluggedIn = isPluggedIn;
    },
    loseBluetoothFrame() {
      isFrameLost = true;
    },
    pressGatewayButtons() {
      for (const gateway of gateways) gateway.pressButton();
    },
  };

  const facility: BluetoothFacility = {
    initialize({ statusReceiver }, onAnswer) {
      setTimeout(() => {
        onStatus = onAnswer;
        reportStatus();
        if (!statusReceiver) onStatus = undefined;
      }, frameTime);
    },
    async enable() {
      if (await askToEnable()) controls.setBluetooth(true);
    },
    hasPermission: async () => ({ hasPermission: true }),
    requestPermission: async () => ({ requestPermission: true }),
    isLocationEnabled: async () => ({ isLocationEnabled: true }),
    requestLocation: async () => ({ requestLocation: true }),

    startScan(services, onAnswer, onError) {
      if (!isOn || scan)
        return onError({ message: isOn ? 'Scanning already in progress' : 'Bluetooth not enabled' });
      scan = setInterval(() => {
        if (!services.includes(`${uuidStem}00`)) return;
        for (const { address, name, rssi } of heard())
          onAnswer({ status: 'scanResult', address, name, rssi });
      }, linkTime);
      onAnswer({ status: 'scanStarted' });
    },
    async stopScan() {
      if (!scan) throw new Error('Not scanning');
      clearInterval(scan);
      scan = undefined;
      return { status: 'scanStopped' };
    },

    isBonded: async (address) => ({ isBonded: bonds.has(address) }),
    async bond(address, onAnswer, onError) {
      if (bonds.has(address)) return onError({ message: 'Device already bonded' });
      onAnswer({ status: 'bonding' });
      await sleep(linkTime);
      if (isHeard(address)) bonds.add(address);
      onAnswer({ status: bonds.has(address) ? 'bonded' : 'unbonded' });
    },
    async unbond(address) {
      if (!bonds.delete(address)) throw new Error('Device already unbonded');
      return { status: 'unbonded' };
    },

    async connect(address, onAnswer, onError) {
      if (links.has(address)) return onError({ message: 'Device previously connected' });
      // Disconnecting also calls off a link that is still being made.
      links.set(address, onAnswer);
      await sleep(linkTime);
      if (links.get(address) !== onAnswer) return;
      if (isHeard(address) && (bonds.has(address) || !isAndroid)) onAnswer({ status: 'connected' });
      else dropLink(address);
    },
    async discover(address) {
      const { characteristics } = await reach(address);
      const service = { characteristics: characteristics.map((lastByte) => ({ uuid: uuidStem + lastByte })) };
      return { status: 'discovered', services: [service] };
    },
    async read(address, service, characteristic) {
      const gateway = await exchange(address, service, characteristic);
      return { value: bytesToBase64(await gateway.read(characteristic.slice(-2))) };
    },
    async write(address, service, characteristic, value) {
      const gateway = await exchange(address, service, characteristic);
      await gateway.write(characteristic.slice(-2), base64ToBytes(value));
      return { status: 'written' };
    },
    async disconnect(address) {
      if (!dropLink(address)) throw new Error('Device is disconnected');
      return { status: 'disconnected' };
    },
    async close(address) {
      if (links.has(address)) throw new Error("Device isn't disconnected");
      return { status: 'closed' };
    },
    async openSettings() {
      openSettings();
      return { settingsOpened: true };
    },
  };

  return {
    facility,
    controls,
    /** The app can switch the adapter on too. */
    onChange: (watcher: () => void) => void watchers.add(watcher),
    getState: () => ({ isOn, ...hall, isScanning: scan !== undefined, links: links.size, bonds: bonds.size }),
  };
}

export type SimulatedBluetooth = ReturnType<typeof createBluetooth>;
