/*
 * Simulates a gateway whose characteristics are read and written by the last byte of their
 * identifiers. `read` and `write` look that byte up in two tables; a write handler returns the
 * fields to change, `write` merges them into `memory`, and later reads answer from there.
 * Credentials or an IP configuration come first, then a request to join, then the one to
 * commission, which fails without a connection. A request leaves a list of states, through which
 * successive reads step.
 */
import {
  bytesToHex,
  bytesToText,
  concatBytes,
  decodeUint16,
  encodeUint16,
  textToBytes,
} from '#src/shared/bytes';
import type { GatewayModel } from '../../../common/known-devices';
import { createDeviceKey, decrypt } from '../ecies';
import { accessPoints, type Hall, wiredNetwork } from './hall';

export type SimulatedGateway = ReturnType<typeof createGateway>;

/** The characteristics, by the last byte of their identifiers. */
const at = {
  physicalId: '0F',
  publicKey: '14',
  csrSignature: '16',
  csr: '0D',
  interfaces: '13',
  networkCount: '03',
  network: '05',
  wifiState: '0B',
  ethernetState: '19',
  commissioningState: '0C',
  lastError: '02',
  trace: '1C',
  csrOffset: '0E',
  networkIndex: '04',
  ssid: '08',
  networkKey: '09',
  username: '17',
  ipConfig: '1A',
  certificate: '11',
  endpoint: '06',
  thingName: '10',
  request: '0A',
  deviceGroupId: '12',
  traceOffset: '1D',
};

// What the gateway says of its way into the network and into the project.
const wifi = { off: 0, joining: 1, joined: 2 };
const ethernet = { off: 0, connecting: 1, connected: 2, hasAddress: 3 };
const commissioning = { idle: 0, connecting: 2, connected: 3, waiting: 4, done: 5, failed: 6 };
const errors = { none: 0, refusedByNetwork: 0x0f, noCable: 0x21, refusedByService: 0x40 };

/**
 * A gateway's firmware, by the last byte of each characteristic. It shares no table with the program, and refuses
 * (by throwing) whatever is out of order or of the wrong size.
 */
export function createGateway({ model, physicalId, rssi, abilities, isLegacy }: GatewayModel, hall: Hall) {
  // The header announces a DER sequence of 0x01a0 = 416 bytes, the number of random bytes that
  // follow, so the whole is 420 bytes long.
  const csr = concatBytes([0x30, 0x82, 0x01, 0xa0], crypto.getRandomValues(new Uint8Array(416)));
  const trace = textToBytes(`boot ${physicalId}\n${'radio idle\n'.repeat(24)}`);
  let key: ReturnType<typeof createDeviceKey> | undefined;
  // Keeps the promise rather than its result, so that overlapping calls share one key pair. The
  // key outlives `pressButton`.
  const getKey = () => (key ??= createDeviceKey());
  const open = async (bytes: Uint8Array) => bytesToText(await decrypt((await getKey()).privateKey, bytes));
  // A single zero byte clears the value; anything else has to decrypt, or the write rejects.
  const openOptional = async (bytes: Uint8Array) => (bytesToHex(bytes) === '00' ? undefined : open(bytes));

  let memory = blankMemory();

  const reads: Record<string, () => ArrayLike<number> | Promise<Uint8Array>> = {
    [at.physicalId]: () => textToBytes(physicalId),
    [at.publicKey]: async () => (await getKey()).publicKey,
    [at.csrSignature]: async () => (await getKey()).sign(csr),
    [at.csr]: () => chunkOf(csr, memory.csrOffset),
    [at.interfaces]: () => [abilities],
    [at.networkCount]: () => [accessPoints.length],
    // The count includes fleeting points, so a phone that goes through all six indexes gets an
    // error at index 2 and has to carry on.
    [at.network]: () => {
      const point = accessPoints[memory.networkIndex];
      if (!point || point.isFleeting) throw new Error('No such network');
      // Adding 128 fits the negative signal strength into an unsigned byte: -72 becomes 56. A
      // hidden network sends these two bytes and no name.
      return concatBytes([point.rssi + 128, point.mode], textToBytes(point.isHidden ? '' : point.ssid));
    },
    [at.wifiState]: () => advance(memory.wifiStates),
    [at.ethernetState]: () => advance(memory.ethernetStates),
    [at.commissioningState]: () => advance(memory.commissioningStates),
    ...(!isLegacy && {
      [at.lastError]: () => [0, memory.lastError],
      [at.trace]: () => chunkOf(trace, memory.traceOffset),
    }),
  };

  // A handler that throws leaves `memory` as it was, because the merge comes after it.
  const writes: Record<string, (bytes: Uint8Array) => Partial<Memory> | Promise<Partial<Memory>>> = {
    [at.csrOffset]: (bytes) => ({ csrOffset: offsetIn(sized(bytes, 2)) }),
    [at.networkIndex]: (bytes) => ({ networkIndex: sized(bytes, 1)[0] }),
    [at.ssid]: async (bytes) => ({ ssid: await open(bytes) }),
    [at.networkKey]: async (bytes) => ({ key: await openOptional(bytes) }),
    ...(abilities & 4 && { [at.username]: async (bytes) => ({ username: await openOptional(bytes) }) }),
    [at.ipConfig]: (bytes) => ({ ipConfig: readIpConfig(sized(bytes, 25)) }),
    // A frame is a two-byte offset and at most 192 bytes of text. Offset 0 starts over; any other
    // must equal the length stored so far, so after a full first frame of ASCII the next offset is
    // 192, and a gap throws.
    [at.certificate]: (frame) => {
      const offset = offsetIn(frame);
      const before = offset === 0 ? '' : memory.certificate;
      if (frame.length > 194 || offset !== before.length) throw new Error('The frame does not fit');
      return { certificate: before + bytesToText(frame.subarray(2)) };
    },
    [at.endpoint]: (bytes) => ({ endpoint: bytesToText(bytes) }),
    [at.thingName]: (bytes) => ({ thingName: bytesToText(bytes) }),
    [at.request]: (bytes) => {
      const request = { '01': joinWifi, '02': commission, '03': joinEthernet }[bytesToHex(bytes)];
      if (!request) throw new Error('Unknown request');
      return request();
    },
    ...(!isLegacy && {
      [at.deviceGroupId]: (bytes) => ({ deviceGroupId: bytesToHex(sized(bytes, 16)) }),
      [at.traceOffset]: (bytes) => ({ traceOffset: offsetIn(sized(bytes, 2)) }),
    }),
  };

  // Name, username and key must all match the same access point, with undefined for what it
  // doesn't ask for. A username left from an earlier attempt therefore spoils a join to Plant
  // until a zero byte clears it. A refusal also drops the connection that was there.
  function joinWifi(): Partial<Memory> {
    const isAdmitted = accessPoints.some(
      ({ ssid, username, key }) => ssid === memory.ssid && username === memory.username && key === memory.key,
    );
    return isAdmitted && abilities & 1
      ? { wifiStates: [wifi.joining, wifi.joining, wifi.joined], connection: 'WIFI', lastError: errors.none }
      : { wifiStates: [wifi.joining, wifi.off], connection: undefined, lastError: errors.refusedByNetwork };
  }

  function joinEthernet(): Partial<Memory> {
    const { ipConfig } = memory;
    if (!ipConfig) throw new Error('No IP configuration');
    if (!hall.isCablePluggedIn || !(abilities & 2))
      return { ethernetStates: [ethernet.off], connection: undefined, lastError: errors.noCable };
    const { isStatic, address, router } = ipConfig;
    // With a wrong address it goes on trying for ever.
    return !isStatic || (address.startsWith(wiredNetwork.prefix) && router === wiredNetwork.router)
      ? {
          ethernetStates: [ethernet.connecting, ethernet.connected, ethernet.hasAddress],
          connection: 'ETHERNET',
          lastError: errors.none,
        }
      : { ethernetStates: [ethernet.connecting], connection: undefined };
  }

  async function commission(): Promise<Partial<Memory>> {
    const { connection, endpoint, thingName, certificate, deviceGroupId, ipConfig } = memory;
    // An address is passed on just for a static configuration in use over Ethernet; one written
    // before a switch to Wi-Fi is ignored.
    const ipAddress = connection === 'ETHERNET' && ipConfig?.isStatic ? ipConfig.address : undefined;
    const credentials = {
      ThingName: thingName,
      Certificate: certificate,
      DeviceGroupId: deviceGroupId,
      ipAddress,
    };
    // The service is asked while the write is still pending, so the outcome is settled before the
    // first state is read. Without a connection it isn't asked.
    const isIn = connection !== undefined && (await hall.signIn(endpoint, { ...credentials, connection }));
    const { connecting, connected, waiting, done, failed } = commissioning;
    return isIn
      ? { commissioningStates: [connecting, connected, waiting, done], lastError: errors.none }
      : { commissioningStates: [connecting, failed], lastError: errors.refusedByService };
  }

  // The address drops the first two characters of the identifier and puts colons between the pairs
  // that remain: AB112233 gives 11:22:33.
  return {
    address: physicalId.slice(2).replace(/..(?!$)/g, '$&:'),
    name: `${model}-${physicalId}`,
    physicalId,
    rssi,
    characteristics: [...Object.keys(reads), ...Object.keys(writes)],
    /** It falls silent once it has told a phone that it is commissioned. */
    isAdvertising: () => memory.commissioningStates[0] !== commissioning.done,
    /** Back into commissioning mode, with nothing remembered. */
    pressButton() {
      memory = blankMemory();
    },
    async read(lastByte: string): Promise<ArrayLike<number>> {
      const read = reads[lastByte];
      if (!read) throw new Error('Not readable');
      return read();
    },
    async write(lastByte: string, bytes: Uint8Array): Promise<void> {
      const write = writes[lastByte];
      if (!write) throw new Error('Not writable');
      // `memory` is evaluated before the wait, so a write still pending when the button is pressed
      // changes the discarded object, not the blank one.
      Object.assign(memory, await write(bytes));
    },
  };
}

interface Memory {
  csrOffset: number;
  traceOffset: number;
  networkIndex: number;
  lastError: number;
  ssid?: string;
  username?: string;
  key?: string;
  ipConfig?: ReturnType<typeof readIpConfig>;
  connection?: 'WIFI' | 'ETHERNET';
  certificate: string;
  endpoint: string;
  thingName: string;
  deviceGroupId?: string;
  // What the next reads will answer. The last state stays.
  wifiStates: number[];
  ethernetStates: number[];
  commissioningStates: number[];
}

/**
 * The arrays must be new on each call, since `advance` shortens them in place.
 */
function blankMemory(): Memory {
  return {
    csrOffset: 0,
    traceOffset: 0,
    networkIndex: 0,
    lastError: errors.none,
    certificate: '',
    endpoint: '',
    thingName: '',
    wifiStates: [wifi.off],
    ethernetStates: [ethernet.off],
    commissioningStates: [commissioning.idle],
  };
}

/**
 * Takes the first state off the list but leaves the last: [2, 3, 4, 5] answers 2, 3, 4 and then 5
 * on every further read.
 */
function advance(states: number[]): number[] {
  return states.length > 1 ? states.splice(0, 1) : states;
}

/**
 * The total length goes first, so the reader knows when it has everything. The 420 bytes of `csr`
 * take offsets 0, 180 and 360, the last giving 60 bytes; an offset at the end gives the length
 * alone.
 */
function chunkOf(whole: Uint8Array, offset: number): Uint8Array {
  return concatBytes(encodeUint16(whole.length, 'big-endian'), whole.subarray(offset, offset + 180));
}

function offsetIn(bytes: Uint8Array): number {
  return decodeUint16(bytes, 'big-endian');
}

function sized(bytes: Uint8Array, length: number): Uint8Array {
  if (bytes.length !== length) throw new Error('Invalid attribute length');
  return bytes;
}

function readIpConfig(bytes: Uint8Array) {
  // In bytes: a flag of 0 or 1, twenty of any value and four zeros, 25 in all.
  if (!/^0[01].{40}0{8}$/.test(bytesToHex(bytes))) throw new Error('Invalid IP configuration');
  // Addresses arrive with their last part first: 01 00 14 0a reads 10.20.0.1. `slice` copies, so
  // reversing leaves the frame intact.
  const addressAt = (offset: number) =>
    bytes
      .slice(offset, offset + 4)
      .reverse()
      .join('.');
  return { isStatic: bytes[0] === 1, address: addressAt(1), router: addressAt(9) };
}
