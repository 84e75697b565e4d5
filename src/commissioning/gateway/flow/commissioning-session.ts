import type { BrandConfig } from '#src/brand/brand-config';
import type { NetworkInterface } from '#src/model/wire-records';
import type { BluetoothDevice } from '#src/platform/bluetooth-facility';
import {
  automaticEthernetConfig,
  type EthernetConfig,
  type NetworkConnectivityInterfaces,
  type WifiNetwork,
} from '../protocol/gateway-protocol';
import type { Registration } from '../unfinished-registrations';

export type GatewayCommissioningState =
  // Finding a gateway
  | 'INIT'
  | 'UNAVAILABLE'
  | 'SCAN'
  | 'SCAN_IDLE'
  // Registering it
  | 'CONNECT'
  | 'READ_CSR'
  | 'READ_PHYSICAL_ID'
  | 'READ_DEVICE_PUBKEY'
  | 'READ_CSR_SIGNATURE'
  | 'CREATE_GATEWAY'
  | 'READ_INTERFACES'
  | 'CHOOSE_NETWORK_TYPE'
  // Wi-Fi
  | 'READ_NETWORKS'
  | 'SELECT_NETWORK'
  | 'AUTH_NETWORK'
  | 'CONNECT_NETWORK'
  | 'POLL_NETWORK'
  // Ethernet
  | 'SELECT_ETHERNET_CONFIG'
  | 'CONNECT_ETHERNET'
  | 'POLL_ETHERNET'
  | 'CONFIGURE_ETHERNET'
  | 'CONNECT_ETHERNET_STATIC'
  | 'POLL_ETHERNET_STATIC'
  // Commissioning it
  | 'COMMISSION'
  | 'POLL_COMMISSION'
  | 'FINALIZE'
  | 'DONE'
  | 'ERROR';

export type ConnectivityMode = 'WIFI' | 'ETHERNET';

export interface ScannedGateway extends BluetoothDevice {
  /** When it was last heard. */
  lastSeen: number;
}

export interface WifiCredentials {
  /** The name of a hidden network. */
  manualSSID: string;
  networkUsername: string;
  networkKey: string;
}

/** What the session needs of the program around it. */
export interface CommissioningSetting {
  locationId: string;
  brandConfig: Pick<BrandConfig, 'availableGatewayModels' | 'gatewayNamePrefixText'>;
  /** Shows the gateway's error reports on the screen too. */
  showsGatewayLogs: boolean;
}

/**
 * All that is known on the way to one working gateway. Each report of the adapter starts a new one, so that a late
 * answer can only reach the session that asked.
 */
export interface GatewayCommissioningSession extends CommissioningSetting {
  /** By Bluetooth address. */
  scannedGateways: Map<string, ScannedGateway>;
  /** Those on offer, the strongest first. */
  gateways: ScannedGateway[];

  selectedGateway?: ScannedGateway;
  /** The session holds a link to the gateway while this is set. */
  link?: { address: string; interest: AbortController };
  canProvideLogs?: boolean;
  csrData?: Uint8Array;
  csrSignature?: Uint8Array;
  authenticityPubKey?: Uint8Array;
  physicalID?: string;
  networkInterfaces: NetworkInterface[];
  isMacAddressUnresolved?: boolean;

  /** Settles with what the service has confirmed, if it has. */
  registration?: Promise<Registration | undefined>;
  commissioningData?: { Certificate: string; Endpoint: string; ThingName: string; DeviceGroupId?: string };

  networkConnectivityInterfaces?: NetworkConnectivityInterfaces;
  isEthernetFlow: boolean;
  ethernetConfig: EthernetConfig;
  /** Those with a name, each once, the strongest first. */
  networks: WifiNetwork[];
  selectedNetwork?: WifiNetwork;
  credentials?: WifiCredentials & { encryptedNetworkUsername?: Uint8Array; encryptedNetworkKey?: Uint8Array };
  /** How often the gateway has fallen off the network since the user chose it. */
  networkRetries: number;
  /** How often the cable has been found still connecting. */
  connectingAttempts: number;
  errorCode?: 'connection_failed';
}

export function createSession(setting: CommissioningSetting): GatewayCommissioningSession {
  return {
    ...setting,
    scannedGateways: new Map(),
    gateways: [],
    networkInterfaces: [],
    isEthernetFlow: false,
    ethernetConfig: automaticEthernetConfig,
    networks: [],
    networkRetries: 0,
    connectingAttempts: 0,
  };
}

/** The name under which the gateway is registered. */
export function defaultGatewayName({ brandConfig, physicalID = '' }: GatewayCommissioningSession): string {
  return brandConfig.gatewayNamePrefixText + physicalID;
}
