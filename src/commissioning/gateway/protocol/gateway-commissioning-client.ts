/*
 * Turns what commissioning needs from a gateway into reads and writes of Bluetooth
 * characteristics, all within one service. The public methods choose the characteristics and their
 * order, the protocol module encodes and parses the bytes, and the small helpers at the end carry
 * out the exchanges. Larger values are fetched piece by piece through an offset that is written
 * first. Settings are written before the request code that puts them to use. Nothing is remembered
 * between calls, so the caller has to connect first and to keep exchanges that depend on each
 * other from mixing.
 */
import type { BluetoothDevice } from '#src/platform/bluetooth-facility';
import { bytesToText, concatBytes, hexToBytes, textToBytes } from '#src/shared/bytes';
import { bleClient } from '../../bluetooth/ble-client';
import type { BleConnectResult } from '../../bluetooth/ble-link';
import {
  type Characteristic,
  characteristics,
  type EthernetConfig,
  encodeCertificateFrames,
  encodeCredential,
  encodeIpConfig,
  encodeOffset,
  parseNetworkInterfaces,
  parseResponse,
  parseWifiNetwork,
  requestCodes,
  services,
  type WifiNetwork,
} from './gateway-protocol';

const service = services.GATEWAY_COMMISSIONING;

/**
 * The exchanges with a gateway, each named by its Bluetooth address. None is tried twice: a read that fails gives
 * nothing, a write false.
 */
export const gatewayCommissioningClient = {
  scanForGateways: (onResult: (device: BluetoothDevice) => void) => bleClient.startScan(service, onResult),
  stopScan: () => bleClient.stopScan(),

  connectToGateway(
    address: string,
    callback: (result: BleConnectResult, canProvideLogs: boolean) => void,
    signal: AbortSignal,
  ) {
    const logs = [
      characteristics.LAST_ERROR,
      characteristics.STACK_TRACE,
      characteristics.STACK_TRACE_OFFSET,
    ];
    // All three characteristics must turn up in the same list of `found`; spread over several
    // lists they don't count. Without any list the answer is false.
    const offersLogs = (uuids: string[]) => logs.every((uuid) => uuids.includes(uuid));
    void bleClient.connect(address, (result, found = []) => callback(result, found.some(offersLogs)), signal);
  },
  disconnectFromGateway: (address: string) => bleClient.disconnect(address),

  readCSR: (address: string) => readChunks(address, 'CSR_OFFSET', 'CSR_DATA'),
  readCsrSignature: (address: string) => read(address, 'CSR_SIGNATURE'),
  readDevicePubKey: (address: string) => read(address, 'DEVICE_PUBKEY'),

  async readPhysicalID(address: string) {
    const bytes = await read(address, 'PHYSICAL_ID');
    return bytes && bytesToText(bytes);
  },

  async readNetworkConnectivityInterfaces(address: string) {
    const bytes = await read(address, 'NET_INTERFACES');
    // A failed read is passed on as undefined. A wrong length is different: `onlyByte` then hands
    // undefined to the parser, which falls back to WiFi alone.
    if (!bytes) console.error('Failed to read network interfaces. This probably is a legacy gateway.');
    return (
      bytes &&
      parseNetworkInterfaces(onlyByte(bytes, 'Invalid network interfaces response, returning fallback!'))
    );
  },

  /** Reports one network after the other, until `signal` is aborted. One that can't be read is left out. */
  async readNetworks(address: string, onNetwork: (network: WifiNetwork) => void, signal: AbortSignal) {
    const bytes = await read(address, 'NETWORK_COUNT');
    if (!bytes) return false;
    // A count of the wrong length is taken as 0, so the listing succeeds without any network. A
    // valid count is one byte, at most 255, so each index fits into one byte as well.
    const count = onlyByte(bytes, 'Unexpected network count data') ?? 0;
    for (let index = 0; index < count && !signal.aborted; index++) {
      // The index selects what `NETWORK_INFO` answers next. If it can't be set, the next read
      // could return another network's data, so the listing fails as a whole.
      if (!(await write(address, 'NETWORK_INDEX', Uint8Array.of(index)))) {
        console.error('Failed to set network index:', index);
        return false;
      }
      // Saves an exchange when the listing was called off during the write.
      if (signal.aborted) break;
      const info = await read(address, 'NETWORK_INFO');
      if (!info) console.error('Failed to read network info:', index);
      const network = info && parseWifiNetwork(info);
      // Checked once more, as the abort may have come during the read. Being called off is no
      // failure: the method still answers true.
      if (network && !signal.aborted) onNetwork(network);
    }
    return true;
  },

  /** Takes what was encrypted with the gateway's public key. */
  connectToWiFi(
    address: string,
    ssid: Uint8Array,
    username: Uint8Array | undefined,
    key: Uint8Array | undefined,
    supportsWpa2Enterprise: boolean,
  ) {
    if (!supportsWpa2Enterprise)
      console.info("Gateway doesn't support WPA2 Enterprise - not writing username.");
    // A gateway without support gets no write to this characteristic at all. With support it is
    // always written, a missing name as a single zero byte.
    const user: Write[] = supportsWpa2Enterprise ? [['WIFI_USER', encodeCredential(username)]] : [];
    // The request goes last, and `writeInTurn` stops at the first failure, so the gateway isn't
    // told to connect with only part of the settings.
    return writeInTurn(address, [
      ['WIFI_SSID', ssid],
      ...user,
      ['WIFI_KEY', encodeCredential(key)],
      ['REQUEST', Uint8Array.of(requestCodes.CONNECT_TO_WIFI)],
    ]);
  },
  readWiFiStatus: (address: string) => readStatus(address, 'WIFI_STATE', 'WiFi'),

  connectToEthernet(address: string, config: EthernetConfig) {
    const settings = Object.entries(config).map(([name, value]) => `${name}=${value}`);
    console.info(`Connect to Ethernet: ${settings.join(', ')}`);
    return writeInTurn(address, [
      ['IP_CONFIG', encodeIpConfig(config)],
      ['REQUEST', Uint8Array.of(requestCodes.CONNECT_TO_ETHERNET)],
    ]);
  },
  readEthernetStatus: (address: string) => readStatus(address, 'ETHERNET_STATE', 'ethernet'),

  async commission(
    address: string,
    certificate: string,
    endpoint: string,
    thingName: string,
    deviceGroupId?: string,
  ) {
    // The frames go out in order, each carrying its own offset into the certificate.
    const isWritten = await writeInTurn(address, [
      ...encodeCertificateFrames(certificate).map((frame): Write => ['CERTIFICATE', frame]),
      ['ENDPOINT', textToBytes(endpoint)],
      ['THING_NAME', textToBytes(thingName)],
    ]);
    if (!isWritten) return false;
    // The one write here that may fail: the group is left out and commissioning goes on.
    if (deviceGroupId && !(await write(address, 'DEVICE_GROUP_ID', hexToBytes(deviceGroupId)))) {
      console.error('Failed to write device group ID. This probably is a legacy gateway.');
    }
    return write(address, 'REQUEST', Uint8Array.of(requestCodes.COMMISSION));
  },

  /** In place of the code, an answer of the wrong length comes with its bytes, for the log. */
  async readCommissionStatus(address: string): Promise<{ code?: number; context?: string }> {
    const bytes = await read(address, 'COMM_STATE');
    // A failed read leaves both fields undefined. Two bytes 1 and 2 come as the context
    // `{"0":1,"1":2}`, the way JSON renders a typed array.
    return bytes?.length === 1 ? { code: bytes[0] } : { context: bytes && JSON.stringify(bytes) };
  },

  readExtendedErrorCode: (address: string) => read(address, 'LAST_ERROR'),
  readStackTrace: (address: string) => readChunks(address, 'STACK_TRACE_OFFSET', 'STACK_TRACE'),
};

type Write = [Characteristic, Uint8Array];

function read(address: string, name: Characteristic) {
  return bleClient.read(address, service, characteristics[name]);
}

function write(address: string, name: Characteristic, bytes: Uint8Array) {
  return bleClient.write(address, service, characteristics[name], bytes);
}

async function writeInTurn(address: string, writes: Write[]): Promise<boolean> {
  // One write is awaited before the next begins, as the order matters to the callers.
  for (const [name, bytes] of writes) if (!(await write(address, name, bytes))) return false;
  return true;
}

/**
 * Collects a long value, using the number of bytes received so far as the next offset. With a
 * total of 3 and chunks of 2, it writes offset 0, then 2, and stops at 4 bytes; the surplus isn't
 * cut off.
 */
async function readChunks(address: string, offsetName: Characteristic, dataName: Characteristic) {
  let received = new Uint8Array();
  while (await write(address, offsetName, encodeOffset(received.length))) {
    const bytes = await read(address, dataName);
    const response = bytes && parseResponse(bytes);
    if (!response) return undefined;
    received = concatBytes(received, response.chunk);
    // Comes before the check for an empty chunk, so a response with a total of 0 yields an empty
    // array and not a failure.
    if (received.length >= response.totalSize) return received;
    // An empty chunk doesn't move the offset on, and the same question would be asked for ever.
    if (response.chunk.length === 0) return undefined;
  }
  console.error('Failed to set stack trace offset', offsetName);
  return undefined;
}

async function readStatus(address: string, name: Characteristic, network: string) {
  const bytes = await read(address, name);
  if (!bytes) console.error(`Failed to read ${network} state!`);
  // `bytes` is an array and therefore truthy, so a state code of 0 gets through. Undefined stands
  // for a failed read as well as a wrong length.
  return bytes && onlyByte(bytes, `Unexpected ${network} state data`);
}

function onlyByte(bytes: Uint8Array, complaint: string): number | undefined {
  if (bytes.length === 1) return bytes[0];
  console.error(complaint, bytes);
  return undefined;
}
