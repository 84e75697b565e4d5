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

/**
 * A gateway's firmware, by the last byte of each characteristic. It shares no table with the program, and refuses
 * (by throwing) whatever is out of order or of the wrong size.
 */
export function createGateway({ model, physicalId, rssi, abilities, isLegacy }: GatewayModel, hall: Hall) {
  const csr = concatBytes([0x30, 0x82, 0x01, 0xa0], crypto.getRandomValues(new Uint8Array(416)));
  const trace = textToBytes(`boot ${physicalId}\n${'radio idle\n'.repeat(24)}`);
  let key: ReturnType<typeof createDeviceKey> | undefined;
  const getKey = () => (key ??= createDeviceKey());
  const open = async (bytes: Uint8Array) => bytesToText(await decrypt((await getKey()).privateKey, bytes));
  const openOptional = async (bytes: Uint8Array) => (bytesToHex(bytes) === '00' ? undefined : open(bytes));

  let memory = blankMemory();

  const reads: Record<string, () => ArrayLike<number> | Promise<Uint8Array>> = {
    '0F': () => textToBytes(physicalId),
    '14': async () => (await getKey()).publicKey,
    '16': async () => (await getKey()).sign(csr),
    '0D': () => chunkOf(csr, memory.csrOffset),
    '13': () => [abilities],
    '03': () => [accessPoints.length],
    '05': () => {
      const point = accessPoints[memory.networkIndex];
      if (!point || point.isFleeting) throw new Error('No such network');
      return concatBytes([point.rssi + 128, point.mode], textToBytes(point.isHidden ? '' : point.ssid));
    },
    '0B': () => advance(memory.wifiStates),
    '19': () => advance(memory.ethernetStates),
    '0C': () => advance(memory.commissioningStates),
    ...(!isLegacy && { '02': () => [0, memory.lastError], '1C': () => chunkOf(trace, memory.traceOffset) }),
  };

  const writes: Record<string, (bytes: Uint8Array) => Partial<Memory> | Promise<Partial<Memory>>> = {
    '0E': (bytes) => ({ csrOffset: offsetIn(sized(bytes, 2)) }),
    '04': (bytes) => ({ networkIndex: sized(bytes, 1)[0] }),
    '08': async (bytes) => ({ ssid: await open(bytes) }),
    '09': async (bytes) => ({ key: await openOptional(bytes) }),
    ...(abilities & 4 && { '17': async (bytes) => ({ username: await openOptional(bytes) }) }),
    '1A': (bytes) => ({ ipConfig: readIpConfig(sized(bytes, 25)) }),
    '11': (frame) => {
      const offset = offsetIn(frame);
      const before = offset === 0 ? '' : memory.certificate;
      if (frame.length > 194 || offset !== before.length) throw new Error('The frame does not fit');
      return { certificate: before + bytesToText(frame.subarray(2)) };
    },
    '06': (bytes) => ({ endpoint: bytesToText(bytes) }),
    '10': (bytes) => ({ thingName: bytesToText(bytes) }),
    '0A': (bytes) => {
      const request = { '01': joinWifi, '02': commission, '03': joinEthernet }[bytesToHex(bytes)];
      if (!request) throw new Error('Unknown request');
      return request();
    },
    ...(!isLegacy && {
      '12': (bytes) => ({ deviceGroupId: bytesToHex(sized(bytes, 16)) }),
      '1D': (bytes) => ({ traceOffset: offsetIn(sized(bytes, 2)) }),
    }),
  };

  function joinWifi(): Partial<Memory> {
    const isAdmitted = accessPoints.some(
      ({ ssid, username, key }) => ssid === memory.ssid && username === memory.username && key === memory.key,
    );
    return isAdmitted && abilities & 1
      ? { wifiStates: [1, 1, 2], connection: 'WIFI', lastError: 0 }
      : { wifiStates: [1, 0], connection: undefined, lastError: 0x0f };
  }

  function joinEthernet(): Partial<Memory> {
    const { ipConfig } = memory;
    if (!ipConfig) throw new Error('No IP configuration');
    if (!hall.isCablePluggedIn || !(abilities & 2))
      return { ethernetStates: [0], connection: undefined, lastError: 0x21 };
    const { isStatic, address, router } = ipConfig;
    // With a wrong address it goes on trying for ever.
    return !isStatic || (address.startsWith(wiredNetwork.prefix) && router === wiredNetwork.router)
      ? { ethernetStates: [1, 2, 3], connection: 'ETHERNET', lastError: 0 }
      : { ethernetStates: [1], connection: undefined };
  }

  async function commission(): Promise<Partial<Memory>> {
    const { connection, endpoint, thingName, certificate, deviceGroupId, ipConfig } = memory;
    const ipAddress = connection === 'ETHERNET' && ipConfig?.isStatic ? ipConfig.address : undefined;
    const credentials = {
      ThingName: thingName,
      Certificate: certificate,
      DeviceGroupId: deviceGroupId,
      ipAddress,
    };
    const isIn = connection !== undefined && (await hall.signIn(endpoint, { ...credentials, connection }));
    return { commissioningStates: isIn ? [2, 3, 4, 5] : [2, 6], lastError: isIn ? 0 : 0x40 };
  }

  return {
    address: physicalId.slice(2).replace(/..(?!$)/g, '$&:'),
    name: `${model}-${physicalId}`,
    physicalId,
    rssi,
    characteristics: [...Object.keys(reads), ...Object.keys(writes)],
    /** It falls silent once it has told a phone that it is commissioned. */
    isAdvertising: () => memory.commissioningStates[0] !== 5,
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

function blankMemory(): Memory {
  return {
    csrOffset: 0,
    traceOffset: 0,
    networkIndex: 0,
    lastError: 0,
    certificate: '',
    endpoint: '',
    thingName: '',
    wifiStates: [0],
    ethernetStates: [0],
    commissioningStates: [0],
  };
}

function advance(states: number[]): number[] {
  return states.length > 1 ? states.splice(0, 1) : states;
}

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
  if (!/^0[01].{40}0{8}$/.test(bytesToHex(bytes))) throw new Error('Invalid IP configuration');
  const addressAt = (offset: number) =>
    bytes
      .slice(offset, offset + 4)
      .reverse()
      .join('.');
  return { isStatic: bytes[0] === 1, address: addressAt(1), router: addressAt(9) };
}
