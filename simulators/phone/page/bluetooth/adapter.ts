/*
 * Imitates the phone's Bluetooth plugin together with the gateways around the phone. The app works
 * through the facility, a person or a test through the controls, and both act on the same
 * variables of one closure. An app scans, bonds if it runs on Android, connects, discovers, reads
 * and writes, then disconnects and closes; a step out of turn is refused with an error. Waits
 * imitate the time on the air, and state that may have changed meanwhile is looked at after them.
 * The callback given to connect is kept as the link itself, so a loss from any side is reported
 * there.
 */
import type { BluetoothAnswer, BluetoothFacility } from '#src/platform/bluetooth-facility';
import { base64ToBytes, bytesToBase64 } from '#src/shared/bytes';
import { sleep } from '#src/shared/sleep';
import { newGateways } from '../../../common/known-devices';
import type { Permission } from '../permission';
import { createGateway, type SimulatedGateway } from './gateway';
import type { Hall } from './hall';
import type { BluetoothTrouble } from './troubles';

/**
 * Lacks the last two digits: with 00 it is the service, with others a characteristic.
 */
const uuidStem = 'A07E2A27-42BE-4042-33CF-55AF38AEFF';
/** Milliseconds for one exchange over the air, and for finding or joining a device. */
const frameTime = 30;
const linkTime = 300;

interface AdapterOptions {
  isAndroid: boolean;
  signIn: Hall['signIn'];
  /** Android's own question whether the app may switch something on. */
  askToEnable: (what: 'Bluetooth' | 'location services') => Promise<boolean>;
  openSettings: () => void;
  /** To find devices and to connect to them. */
  permission?: Permission;
}

/** What a person or a test does to the phone's Bluetooth and to the gateways around it. */
export interface BluetoothControls {
  setBluetooth(isOn: boolean): void;
  /** Without them Android finds no devices. */
  setLocationServices(isOn: boolean): void;
  setBluetoothTrouble(trouble: BluetoothTrouble): void;
  /** Walks away from the gateways, or back to them. */
  setGatewaysInRange(isInRange: boolean): void;
  setGatewayCable(isPluggedIn: boolean): void;
  /** The next read or write gets no answer from the gateway. */
  loseBluetoothFrame(): void;
  /** Puts the gateways back into commissioning mode. */
  pressGatewayButtons(): void;
}

/** The phone's Bluetooth LE plugin, with new gateways around it. */
export function createBluetooth({
  isAndroid,
  signIn,
  askToEnable,
  openSettings,
  permission = { read: () => 'allowed', request: async () => true },
}: AdapterOptions) {
  // The gateways are handed this very object, so the controls change its members and don't replace
  // it.
  const hall: Hall = { isInRange: true, isCablePluggedIn: true, signIn };
  const gateways = newGateways.map((model) => createGateway(model, hall));
  // Bonds outlast links: losing a link or switching Bluetooth off leaves them.
  const bonds = new Set<string>();
  // By address, the callback of connect. An entry exists from the moment connecting begins, not
  // just once it has succeeded.
  const links = new Map<string, (answer: BluetoothAnswer) => void>();
  let isOn = true;
  let isLocationOn = true;
  let trouble: BluetoothTrouble = {};
  let emptyDiscoveries = 0;
  let onStatus: ((answer: BluetoothAnswer) => void) | undefined;
  let scan: ReturnType<typeof setInterval> | undefined;
  let isFrameLost = false;
  const watchers = new Set<() => void>();

  // The gateways that can be noticed at this moment. Scanning, bonding and connecting all ask
  // here, so they agree on what is near.
  const heard = () => (isOn && hall.isInRange ? gateways.filter((gateway) => gateway.isAdvertising()) : []);
  const isHeard = (address: string) => heard().some((gateway) => gateway.address === address);

  // Missing permission outweighs the switch: away from Android the message is "Bluetooth
  // unauthorized" even if Bluetooth is off as well. On Android permission plays no part here.
  function reportStatus() {
    const isAuthorized = isAndroid || permission.read() === 'allowed';
    const offMessage = isAndroid ? 'Bluetooth not enabled' : 'Bluetooth powered off';
    if (isOn && isAuthorized) onStatus?.({ status: 'enabled' });
    else onStatus?.({ status: 'disabled', message: isAuthorized ? offMessage : 'Bluetooth unauthorized' });
  }

  // Tells the app before the entry goes, and returns whether there was a link at all.
  function dropLink(address: string): boolean {
    links.get(address)?.({ status: 'disconnected' });
    return links.delete(address);
  }

  // Waits first and checks afterwards, so a link that broke during the wait is noticed.
  async function reach(address: string, uuid = uuidStem): Promise<SimulatedGateway> {
    await sleep(frameTime);
    const gateway = gateways.find((candidate) => candidate.address === address);
    if (!gateway || !links.has(address)) throw new Error('Device is disconnected');
    if (!uuid.startsWith(uuidStem)) throw new Error('Characteristic not found');
    return gateway;
  }

  // The lost frame is used up only by an exchange that is otherwise in order; one that names a
  // wrong service leaves it waiting for the next.
  async function exchange(address: string, service: string, characteristic: string) {
    const gateway = await reach(address, characteristic);
    if (service !== `${uuidStem}00`) throw new Error('Service not found');
    if (!isFrameLost) return gateway;
    isFrameLost = false;
    throw new Error('No answer from the device');
  }

  const controls: BluetoothControls = {
    setBluetooth(value) {
      // Setting what is already set tells nobody, so neither watchers nor the app get a change
      // that is none.
      if (isOn === value) return;
      isOn = value;
      for (const watcher of watchers) watcher();
      reportStatus();
      // The adapter tells first; that its links are gone is noticed after that.
      if (!isOn) setTimeout(() => [...links.keys()].forEach(dropLink), frameTime);
    },
    setLocationServices(value) {
      isLocationOn = value;
      for (const watcher of watchers) watcher();
    },
    setBluetoothTrouble(next) {
      // Replaces the former trouble whole, so an empty object ends it. The number of empty
      // discoveries is an exception: it is copied when a link is begun.
      trouble = next;
    },
    setGatewaysInRange(isInRange) {
      hall.isInRange = isInRange;
      // Goes through a copy of the addresses, because dropLink removes them from the map. Coming
      // back into range restores no link; the app has to connect again.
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
      setTimeout(async () => {
        // Android asks for it later, when the app does.
        if (!isAndroid) await permission.request();
        // Set before reporting, since the report goes out through it. An app that doesn't want to
        // be kept informed gets this one answer and is then forgotten.
        onStatus = onAnswer;
        reportStatus();
        if (!statusReceiver) onStatus = undefined;
      }, frameTime);
    },
    async enable() {
      // Takes the same way as a person's switch, so watchers and the app's status receiver learn
      // of it.
      if (await askToEnable('Bluetooth')) controls.setBluetooth(true);
    },
    hasPermission: async () => ({ hasPermission: permission.read() === 'allowed' }),
    requestPermission: async () => ({ requestPermission: await permission.request() }),
    isLocationEnabled: async () => ({ isLocationEnabled: isLocationOn }),
    async requestLocation() {
      if (await askToEnable('location services')) controls.setLocationServices(true);
      // Answers with the state, not with the person's choice: after a refusal it is still true if
      // location was on already.
      return { requestLocation: isLocationOn };
    },

    startScan(services, onAnswer, onError) {
      if (!isOn || scan)
        return onError({ message: isOn ? 'Scanning already in progress' : 'Bluetooth not enabled' });
      if (trouble.cannotScan) return onError({ message: 'Scan failed to start' });
      // Looks around anew every 300 milliseconds, so a gateway is reported again and again until
      // it falls silent. With another service, or without location on Android, the scan runs on
      // and finds nothing instead of failing. Switching Bluetooth off doesn't end it either;
      // stopScan does.
      scan = setInterval(() => {
        if (!services.includes(`${uuidStem}00`) || (isAndroid && !isLocationOn)) return;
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
      // The gateway must still be heard after the wait. If not, the app gets "unbonded" as an
      // ordinary answer, not as an error.
      if (isHeard(address) && !trouble.refusesBond) bonds.add(address);
      onAnswer({ status: bonds.has(address) ? 'bonded' : 'unbonded' });
    },
    async unbond(address) {
      if (!bonds.delete(address)) throw new Error('Device already unbonded');
      return { status: 'unbonded' };
    },

    async connect(address, onAnswer, onError) {
      if (links.has(address)) return onError({ message: 'Device previously connected' });
      // Refused before a link is entered, so a later attempt isn't taken for a second one.
      if (trouble.hasForgottenPhone && !isAndroid) {
        return onError({ message: 'Error Domain=CBErrorDomain Code=14 "Peer removed pairing information"' });
      }
      emptyDiscoveries = trouble.emptyDiscoveries ?? 0;
      // Disconnecting also calls off a link that is still being made.
      links.set(address, onAnswer);
      await sleep(linkTime);
      // Compares the callback instead of asking whether there is a link. If the app disconnects
      // and connects again with another callback within the 300 milliseconds, the entry belongs to
      // the new attempt, and the old one must keep quiet.
      if (links.get(address) !== onAnswer) return;
      // Android needs a bond beforehand. On failure dropLink reports "disconnected" and clears the
      // entry, without which the next attempt would be refused as already connected.
      if (isHeard(address) && (bonds.has(address) || !isAndroid)) onAnswer({ status: 'connected' });
      else dropLink(address);
    },
    async discover(address) {
      const { characteristics } = await reach(address);
      // Counts down from the number taken at connecting. With 2, the count goes to 1 and 0, both
      // answered without services, and the third discovery at -1 lists them; with 0 the first one
      // does.
      emptyDiscoveries -= 1;
      if (emptyDiscoveries >= 0) return { status: 'discovered', services: [] };
      const service = { characteristics: characteristics.map((lastByte) => ({ uuid: uuidStem + lastByte })) };
      return { status: 'discovered', services: [service] };
    },
    async read(address, service, characteristic) {
      const gateway = await exchange(address, service, characteristic);
      const lastByte = characteristic.slice(-2);
      // Bytes prescribed by the trouble take the place of the gateway's own, which then isn't
      // asked. An empty list counts as prescribed too, and makes the reading fail as not
      // permitted.
      const bytes = trouble.reads?.[lastByte] ?? (await gateway.read(lastByte));
      if (bytes.length === 0) throw new Error('Reading is not permitted');
      return { value: bytesToBase64(bytes) };
    },
    async write(address, service, characteristic, value) {
      const gateway = await exchange(address, service, characteristic);
      await gateway.write(characteristic.slice(-2), base64ToBytes(value));
      return { status: 'written' };
    },
    async disconnect(address) {
      // The callback of connect hears of this as well, before the answer here.
      if (!dropLink(address)) throw new Error('Device is disconnected');
      return { status: 'disconnected' };
    },
    async close(address) {
      // Closing doesn't disconnect; the link has to be gone already.
      if (links.has(address)) throw new Error("Device isn't disconnected");
      return { status: 'closed' };
    },
    async openSettings() {
      openSettings();
      return { settingsOpened: true };
    },
  };

  return {
    facility: new Proxy(facility, {
      // Looked up at each access, so trouble set later also reaches an app that has long held the
      // facility. A silent function returns a promise that doesn't settle and calls none of its
      // callbacks.
      get: (plugin, name: keyof BluetoothFacility) =>
        trouble.silent?.includes(name) ? () => new Promise(() => {}) : plugin[name],
    }),
    controls,
    /** Calls the watcher when the adapter is switched, which the app can do too. */
    onChange: (watcher: () => void) => void watchers.add(watcher),
    // A snapshot, to be asked for again after a change. The links counted include those still
    // being made.
    getState: () => ({
      isOn,
      isLocationOn,
      ...hall,
      isScanning: scan !== undefined,
      links: links.size,
      bonds: bonds.size,
    }),
  };
}

export type SimulatedBluetooth = ReturnType<typeof createBluetooth>;
