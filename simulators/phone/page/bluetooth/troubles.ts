import type { BluetoothFacility } from '#src/platform/bluetooth-facility';

/** What goes wrong between the phone and the gateways, until it is chosen otherwise. */
export interface BluetoothTrouble {
  cannotScan?: boolean;
  /** The gateway turns down every bond. */
  refusesBond?: boolean;
  /** iOS: the phone remembers a pairing, the gateway doesn't. */
  hasForgottenPhone?: boolean;
  /** How often the phone finds no services on a new link. */
  emptyDiscoveries?: number;
  /** Answers in place of the gateway's, by the last byte of the characteristic. An empty one refuses the read. */
  reads?: Record<string, number[]>;
  /** What the phone's plugin is asked for and never answers. */
  silent?: (keyof BluetoothFacility)[];
}

export const bluetoothTroubles: Record<string, BluetoothTrouble> = {
  None: {},
  'The phone can’t scan': { cannotScan: true },
  'Pairing is refused': { refusesBond: true },
  'Pairing is forgotten (iOS)': { hasForgottenPhone: true },
  'Services come late': { emptyDiscoveries: 2 },
  'No services': { emptyDiscoveries: Number.POSITIVE_INFINITY },
  'Forged signature': { reads: { '16': Array(64).fill(1) } },
  'Abilities in two bytes': { reads: { '13': [7, 0] } },
  'Abilities kept secret': { reads: { '13': [] } },
  'No Wi-Fi in reach': { reads: { '03': [0] } },
  'Service turns it away': { reads: { '0C': [6] } },
  'Disconnecting never ends': { silent: ['disconnect'] },
  'The phone falls silent': { silent: ['connect', 'discover', 'read', 'write', 'disconnect', 'close'] },
};
