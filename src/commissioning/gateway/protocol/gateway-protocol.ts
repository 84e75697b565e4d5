import { bytesToText, concatBytes, decodeUint16, encodeUint16, textToBytes } from '#src/shared/bytes';

/** What a gateway in commissioning mode offers over Bluetooth LE, and how each value is laid out. */
export const services = { GATEWAY_COMMISSIONING: uuid('00') };

export const characteristics = {
  // Who the gateway is
  PHYSICAL_ID: uuid('0F'),
  DEVICE_PUBKEY: uuid('14'),
  DEVICE_PUBKEY_HASH: uuid('15'),
  CSR_OFFSET: uuid('0E'),
  CSR_DATA: uuid('0D'),
  CSR_SIGNATURE: uuid('16'),

  // Its way into the plant's network
  NET_INTERFACES: uuid('13'),
  NETWORK_COUNT: uuid('03'),
  NETWORK_INDEX: uuid('04'),
  NETWORK_INFO: uuid('05'),
  WIFI_SSID: uuid('08'),
  WIFI_USER: uuid('17'),
  WIFI_KEY: uuid('09'),
  IP_CONFIG: uuid('1A'),

  // What makes it a device of the project
  CERTIFICATE: uuid('11'),
  ENDPOINT: uuid('06'),
  THING_NAME: uuid('10'),
  DEVICE_GROUP_ID: uuid('12'),

  // What it is to do, and how far it has come
  REQUEST: uuid('0A'),
  STATE: uuid('01'),
  WIFI_STATE: uuid('0B'),
  ETHERNET_STATE: uuid('19'),
  COMM_STATE: uuid('0C'),

  // Its logs, which older gateways don't offer
  LAST_ERROR: uuid('02'),
  STACK_TRACE_OFFSET: uuid('1D'),
  STACK_TRACE: uuid('1C'),
};

export type Characteristic = keyof typeof characteristics;

export const requestCodes = { NONE: 0, CONNECT_TO_WIFI: 1, COMMISSION: 2, CONNECT_TO_ETHERNET: 3 };
export const wifiStateCodes = { DISCONNECTED: 0, CONNECTING: 1, CONNECTED: 2 };
export const ethernetStateCodes = { DISCONNECTED: 0, CONNECTING: 1, CONNECTED: 2, GOT_IP: 3 };
export const commStateCodes = {
  UNKNOWN: 0,
  DISCONNECTED: 1,
  CONNECTING: 2,
  CONNECTED: 3,
  WAITING: 4,
  DONE: 5,
  FAILED: 6,
};

const NetworkInterfaceFlags = { WIFI: 1, ETHERNET: 2, WIFI_WPA2_ENTERPRISE: 4 };

export const WifiAuthenticationMode = {
  OPEN: 0,
  WEP: 1,
  WPA_PSK: 2,
  WPA2_PSK: 3,
  WPA_WPA2_PSK: 4,
  WPA2_ENTERPRISE: 5,
  UNKNOWN: 6,
  WPA3_PSK: 7,
  WPA2_WPA3_PSK: 8,
  WAPI_PSK: 9,
};

export interface NetworkConnectivityInterfaces {
  wifi: boolean;
  ethernet: boolean;
  wpa2Enterprise: boolean;
}

export function parseNetworkInterfaces(
  flags: number = NetworkInterfaceFlags.WIFI,
): NetworkConnectivityInterfaces {
  return {
    wifi: Boolean(flags & NetworkInterfaceFlags.WIFI),
    ethernet: Boolean(flags & NetworkInterfaceFlags.ETHERNET),
    wpa2Enterprise: Boolean(flags & NetworkInterfaceFlags.WIFI_WPA2_ENTERPRISE),
  };
}

export interface WifiNetwork {
  /** Empty for a hidden network. */
  ssid: string;
  /** In dBm. */
  rssi: number;
  authenticationMode?: number;
}

/** A network is told in one byte for the signal plus 128, one for the authentication mode, and the name. */
export function parseWifiNetwork(bytes: Uint8Array): WifiNetwork | undefined {
  const [signal, authenticationMode] = bytes;
  if (signal === undefined || authenticationMode === undefined) return undefined;
  return { rssi: signal - 128, authenticationMode, ssid: bytesToText(bytes.subarray(2)) };
}

/** Every authentication mode but the open one counts, also those that came after this table. */
export function isSecured({ authenticationMode = WifiAuthenticationMode.OPEN }: WifiNetwork): boolean {
  return authenticationMode !== WifiAuthenticationMode.OPEN;
}

/** A characteristic can't be written empty: one zero byte stands for no user name or no key. */
export function encodeCredential(cipherText?: Uint8Array): Uint8Array {
  return cipherText?.length ? cipherText : Uint8Array.of(0);
}

/** Addresses are dotted texts; an empty one stands for none. */
export interface EthernetConfig {
  isStaticIp: boolean;
  ipAddress: string;
  mask: string;
  router: string;
  preferredDNS: string;
  alternateDNS: string;
}

export const automaticEthernetConfig: EthernetConfig = {
  isStaticIp: false,
  ipAddress: '',
  mask: '',
  router: '',
  preferredDNS: '',
  alternateDNS: '',
};

/** 25 bytes: 1 for a fixed address, the five addresses, and four bytes in reserve. */
export function encodeIpConfig(config: EthernetConfig): Uint8Array {
  const addresses = [config.ipAddress, config.mask, config.router, config.preferredDNS, config.alternateDNS];
  return concatBytes([Number(config.isStaticIp)], ...addresses.map(encodeIpAddress), new Uint8Array(4));
}

/** An address is written with its last number first. */
function encodeIpAddress(address: string): Uint8Array {
  const numbers = address.split('.').map((part) => Number.parseInt(part, 10) || 0);
  const isAddress = numbers.length === 4 && numbers.every((number) => number >= 0 && number <= 255);
  return isAddress ? Uint8Array.from(numbers).reverse() : new Uint8Array(4);
}

export function encodeOffset(offset: number): Uint8Array {
  return encodeUint16(offset, 'big-endian');
}

/** A piece of something too long for one read: the size of the whole, then the bytes from the offset last written. */
export function parseResponse(bytes: Uint8Array): { totalSize: number; chunk: Uint8Array } | undefined {
  if (bytes.length < 2) return undefined;
  return { totalSize: decodeUint16(bytes, 'big-endian'), chunk: bytes.subarray(2) };
}

const CERTIFICATE_CHUNK_SIZE = 192;

/** The PEM text as it is, in pieces that each begin with their offset. */
export function encodeCertificateFrames(certificate: string): Uint8Array[] {
  const bytes = textToBytes(certificate);
  const count = Math.max(1, Math.ceil(bytes.length / CERTIFICATE_CHUNK_SIZE));
  return Array.from({ length: count }, (_, index) => {
    const offset = index * CERTIFICATE_CHUNK_SIZE;
    return concatBytes(encodeOffset(offset), bytes.subarray(offset, offset + CERTIFICATE_CHUNK_SIZE));
  });
}

function uuid(lastByte: string): string {
  return `A07E2A27-42BE-4042-33CF-55AF38AEFF${lastByte}`;
}
