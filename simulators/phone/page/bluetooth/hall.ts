import type { GatewaySignIn } from '../../../common/gateway-sign-in';

/** What is around the phone and its gateways. */
export interface Hall {
  /** Whether the gateways can be heard from where the phone is. */
  isInRange: boolean;
  isCablePluggedIn: boolean;
  /** Tells whether the service has let the gateway in. */
  signIn(endpoint: string, credentials: GatewaySignIn): Promise<boolean>;
}

export interface AccessPoint {
  ssid: string;
  rssi: number;
  mode: number;
  username?: string;
  key?: string;
  isHidden?: boolean;
  /** Gone by the time the phone asks for it. */
  isFleeting?: boolean;
}

export const accessPoints: AccessPoint[] = [
  { ssid: 'Plant', rssi: -72, mode: 3, key: 'turbine-7' },
  { ssid: 'Guests', rssi: -83, mode: 0 },
  { ssid: 'Forklift', rssi: -88, mode: 3, key: 'unknown', isFleeting: true },
  { ssid: 'Plant', rssi: -48, mode: 3, key: 'turbine-7' },
  { ssid: 'Control room', rssi: -55, mode: 7, key: 'governor', isHidden: true },
  { ssid: 'Offices', rssi: -64, mode: 5, username: 'gateway', key: 'flywheel' },
];

/** A fixed address reaches the service only through this router, from its network. */
export const wiredNetwork = { prefix: '10.20.', router: '10.20.0.1' };
