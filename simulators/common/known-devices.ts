export interface GatewayModel {
  model: string;
  physicalId: string;
  rssi: number;
  /** Added up: 1 for Wi-Fi, 2 for Ethernet, 4 for Wi-Fi with a user name. */
  abilities: number;
  /** Keeps no logs and knows no device group. */
  isLegacy?: boolean;
}

/** Those that lie around the phone. The service knows them from the factory. */
export const newGateways: GatewayModel[] = [
  { model: 'QG1B011', physicalId: 'QG5C0A31E47B10', rssi: -46, abilities: 7 },
  { model: 'QG1B012', physicalId: 'QG5C0A31E49D42', rssi: -61, abilities: 2 },
  { model: 'QG2A001-BB1', physicalId: 'QG5C0A2207C8A6', rssi: -74, abilities: 1, isLegacy: true },
  // Another partner sells this model: the app must not offer it.
  { model: 'QG1B090', physicalId: 'QG5C0A31E5F01C', rssi: -52, abilities: 3 },
];

/** Every plant has it at its first position, so that a phone can find one. */
export const mountedSensorId = '5E4507A0F1D0';
